#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <array>
#include <string>

struct s2c_exquisite_my_info;

// The tower in which heroes practise by themselves. A higher floor costs and gives more, and lets them stay longer.
class LingLongData final : public StoreSubject {
public:
    enum class Space { Free, Practising, Finished };
    static constexpr std::size_t mostSpaces = 5;

    explicit LingLongData(Store& store);

    void OnInitData() override;
    void setServerData(const s2c_exquisite_my_info& info);
    // Brings the state of a position up to date, and says it. Positions are counted from 1.
    std::string getSpaceState(std::int32_t index);

    std::int32_t getFloorSell() const; // what three hours give, and cost in units of 10000 spirit stones
    static std::int32_t getUpFloorSell(std::int32_t floor);
    static std::int32_t getUpFloorRote(std::int32_t floor); // percent
    static std::int32_t getMaxTime(std::int32_t floor);     // hours
    std::int32_t getXianShiToExpand() const { return space * 1000; }
    std::int32_t getQiYunToExpand() const { return space * 20000; }

    std::int32_t space = 0;
    std::int32_t floor = 0;
    std::array<std::int32_t, mostSpaces> heros{}; // 0: the position is free
    std::array<std::int32_t, mostSpaces> start{};
    std::array<std::int32_t, mostSpaces> time{}; // 1 to 4, in steps of three hours
    std::array<Space, mostSpaces> SpaceState{};
};
