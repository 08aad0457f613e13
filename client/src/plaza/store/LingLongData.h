#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <algorithm>
#include <array>
#include <optional>
#include <string>

struct s2c_exquisite_my_info;

// The tower in which heroes practise by themselves. A higher floor costs and gives more, and lets them stay longer.
class LingLongData final : public StoreSubject {
public:
    enum class Space { Free, Practising, Finished };
    static constexpr std::int32_t firstLevel = 20; // of the player
    static constexpr std::int32_t topFloor = 9;
    static constexpr std::int32_t mostSpaces = 5;
    static constexpr std::int32_t hoursOfStep = 3;   // practice goes by these
    static constexpr std::int64_t sellUnit = 10'000; // spirit stones, in which its prices are told

    explicit LingLongData(Store& store);

    void OnInitData() override;
    void setServerData(const s2c_exquisite_my_info& info);

    // Positions are counted from 1.
    bool Holds(std::int32_t hero_id) const { return std::ranges::find(heros, hero_id) != heros.end(); }
    std::int32_t HeroAt(std::int32_t index) const { return heros.at(static_cast<std::size_t>(index - 1)); }
    std::string HeroName(std::int32_t index) const;
    std::int64_t TimeLeft(std::int32_t index) const; // 0 or less once he has finished
    Space SpaceState(std::int32_t index) const;
    std::string getSpaceState(std::int32_t index) const; // as the player hears it
    void Leave(std::int32_t index) { heros.at(static_cast<std::size_t>(index - 1)) = 0; }

    static std::int32_t getFloorSell(std::int32_t floor); // what a step gives, and costs
    static std::int32_t getUpFloorSell(std::int32_t floor);
    static std::int32_t getUpFloorRote(std::int32_t floor); // percent
    static std::int32_t getMaxTime(std::int32_t floor);     // hours
    static std::int64_t getQuitSell(std::int64_t seconds);  // immortal stones for what is left of a practice
    // For one position more than there are.
    static std::int64_t getXianShiToExpand(std::int32_t space) { return space * 1000; }
    static std::int64_t getQiYunToExpand(std::int32_t space) { return space * 20000; }
    static std::int32_t getLeverToExpand(std::int32_t space) { return (space + 1) * 10; }

    std::int32_t space = 0;
    std::int32_t floor = 0;

private:
    using Positions = std::array<std::int32_t, mostSpaces>;
    static std::optional<Positions> readPositions(const std::string& text);

    Positions heros{}; // 0: the position is free
    Positions start{};
    Positions time{}; // in steps
};
