#pragma once

#include "client/src/plaza/rules/HeroAttributes.h"
#include "client/src/plaza/rules/RuneRecord.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <map>
#include <span>
#include <vector>

struct s2c_role_rune;
struct s2c_rune_status;

// The player's runes. Those in a hero's slots strengthen him.
class RuneDataHandle final : public StoreSubject {
public:
    explicit RuneDataHandle(Store& store);

    void OnInitData() override;
    const HeroAttributes::FuWenAdd& getFuWenAdd(std::int32_t hero_id);

    // One without an id when the player no longer has it.
    const RuneRecord& GetRuneByID(std::int32_t rune_id) const;
    // The one in this slot of a hero; null if it is empty.
    const RuneRecord* GetHeroIsOnFuWen(std::int32_t heroID, std::int32_t pos) const;
    void Remove(std::int32_t rune_id); // it has been used up

    std::vector<RuneRecord> FuWenItems;

private:
    void Update(std::span<const s2c_role_rune> rows);
    RuneRecord& RecordOf(std::int32_t rune_id);
    void UpdateStatus(const s2c_rune_status& row);

    std::map<std::int32_t, HeroAttributes::FuWenAdd> addsByHero; // summed up when first asked for
    bool areAddsCurrent = false;
};
