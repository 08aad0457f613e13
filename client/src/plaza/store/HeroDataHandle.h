#pragma once

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/rules/HeroAttributes.h"
#include "client/src/plaza/rules/HeroRecord.h"
#include "client/src/plaza/store/StoreSubject.h"
#include "client/src/prop_data/prop_hero.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

struct HeroChange;

// Heroes of the arena are all of one level, and nothing from outside strengthens them.
enum class HeroKind { Own, Destiny };

// The player's heroes, and how the tables make a hero of the server's row.
class HeroDataHandle final : public StoreSubject {
public:
    explicit HeroDataHandle(Store& store);

    void OnInitData() override;
    void Refresh(std::span<const HeroChange> changes);

    const HeroRecord* GetHeroByID(std::int32_t hero_id) const;
    std::vector<std::int32_t> HeroIDs() const; // the strongest first
    std::span<const s2c_role_hero> Rows() const { return UpdateHeroData; }
    const MagicWeaponEntry* GetFaBaoByID(std::int32_t hero_id, std::int32_t fabao_id) const;
    double GetTopTeamPower() const; // of the five strongest, a whole number

    // Nothing for a row that does not fit the tables, which the log tells.
    std::optional<HeroRecord> onCreateHero(const s2c_role_hero& row, HeroKind kind = HeroKind::Own) const;
    std::array<HeroSkillEntry, 3> onSaveHeroSkillData(const prop_data::HeroRow::Skills& skills,
                                                      std::span<const std::int32_t> levels) const;
    // Completes an entry that has its id, levels and spirit.
    MagicWeaponEntry onSaveFaBaoData(MagicWeaponEntry weapon) const;

    void OnShuXingAdd();                     // what strengthens all heroes has changed
    void OnShuXingAdd(std::int32_t hero_id); // one hero's runes have changed: the player can hear what it made of him

    // How the power of the hero who changed last has changed. It is told once.
    void SpeakHeroPowerChange();
    std::string TakeHeroPowerChange();
    void ForgetHeroPowerChange() { HeroPowerChange.reset(); } // so that he hears only of what he does now

    std::vector<HeroRecord> HeroList; // the strongest first, as they were when the last of them changed

private:
    struct HeroEquipment {
        std::array<HeroEquipmentEntry, 6> entries;
        std::array<AttributeSet, 6> bonuses;
    };

    void Load(std::span<const s2c_role_hero> rows);
    bool Merge(const HeroChange& change);
    void Keep(s2c_role_hero row, HeroRecord hero);
    std::optional<HeroEquipment> onSaveHeroEquipmentData(const prop_data::HeroRow& config,
                                                         const std::array<std::int32_t, 6>& equip_lv) const;
    HeroAttributes::OutsideAdd forAllHeroes() const;
    void Strengthen(HeroRecord& hero, HeroAttributes::OutsideAdd outside) const;
    void onGeHeroPowerChange(double oldPower, double newPower);

    std::vector<s2c_role_hero> UpdateHeroData; // the last row of every hero, with all changes since
    std::optional<double> HeroPowerChange;
};
