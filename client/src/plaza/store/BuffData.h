#pragma once

#include "client/src/plaza/rules/HaloRules.h"
#include "client/src/plaza/store/StoreSubject.h"

struct s2c_get_halo;

// The halos: groups of heroes whose common progress strengthens all heroes, and four leaders who each do so alone. The
// server says which are active.
class BuffData final : public StoreSubject {
public:
    explicit BuffData(Store& store);

    void OnInitData() override;
    HaloRules Rules() const;
    bool IsOpen(std::int32_t group) const;
    // The halos' own sum, after a hero has changed.
    void SumUp();

    // Fractions: 0.1 is ten per cent.
    double Alladd = 0;
    double ExAlladd = 0;
    std::vector<std::int32_t> BuffArry;          // groups
    std::array<std::int32_t, 4> ExBuffArry = {}; // heroes who lead east, south, west and north; 0 for nobody

private:
    void applyHaloReply(const s2c_get_halo& reply);
};
