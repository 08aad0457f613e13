#pragma once

#include "client/src/plaza/datas/HeroAttributes.h"
#include "client/src/plaza/datas/RuneRecord.h"
#include "client/src/plaza/models/StoreSubject.h"

#include <map>
#include <vector>

struct s2c_role_rune;
struct s2c_rune_status;

// The player's runes. Those in a hero's slots strengthen him.
class RuneDataHandle final : public StoreSubject {
public:
    explicit RuneDataHandle(Store& store);

    void OnInitData() override;
    const HeroAttributes::FuWenAdd& getFuWenAdd(std::int32_t hero_id);

    std::vector<RuneRecord> FuWenItems;

private:
    void Update(const s2c_role_rune& row);
    void UpdateStatus(const s2c_rune_status& row);

    std::map<std::int32_t, HeroAttributes::FuWenAdd> addsByHero; // summed up when first asked for
    bool areAddsCurrent = false;
};
