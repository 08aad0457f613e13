#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <span>
#include <vector>

struct HeroRecord;
struct s2c_get_halo;

// The halos: groups of heroes whose common progress strengthens all heroes, and four leaders who each do so alone. The
// server says which are active.
class BuffData final : public StoreSubject {
public:
    explicit BuffData(Store& store);

    // What a group of the player's heroes adds; nothing while he lacks one of them.
    double getAllAdd(std::int32_t group) const;
    double getOneHeroAdd(std::int32_t hero_id) const;
    // The halos' own sum, after a hero has changed.
    void SumUp();

    // Fractions: 0.1 is ten per cent.
    double Alladd = 0;
    double ExAlladd = 0;
    std::vector<std::int32_t> BuffArry;   // groups
    std::vector<std::int32_t> ExBuffArry; // heroes who lead east, south, west and north; 0 for nobody

private:
    void applyHaloReply(const s2c_get_halo& reply);
    double bonusOf(std::span<const std::int32_t> heros) const;
};
