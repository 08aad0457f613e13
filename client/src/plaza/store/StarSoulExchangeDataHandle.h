#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <cstdint>
#include <map>
#include <string>

struct s2c_switch_starsoul_info;

using StarSouls = std::map<std::int32_t, std::int32_t>; // how many, by item id

// What one player exchanges a day.
struct StarSoulExchangeData {
    std::int32_t ExchangedNum() const;
    std::int32_t RestNum() const { return TotalNum - ExchangedNum(); }
    std::int32_t MostOfOneKind() const;

    StarSouls DailySSItems; // exchanged today
    StarSouls WannaStarSoulItems;
    StarSouls StarSoulShelvesItems; // given for them
    std::int32_t TotalNum = 3;
};

// The star souls that the player wants and those that he gives for them, and the same of the friend whom he visited
// last. The server does not say whose lists it sends: who has asked for them hands them over.
class StarSoulExchangeDataHandle final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;

    void OnInitData() override { Own = Friend = {}; }
    void BeginDay() override;
    void StarSoulDataHandle(const s2c_switch_starsoul_info& info);
    void FriendStarSoulDataHandle(const s2c_switch_starsoul_info& info);

    StarSoulExchangeData Own;
    StarSoulExchangeData Friend;

private:
    void keep(const s2c_switch_starsoul_info& info, StarSoulExchangeData& data) const;
    StarSouls read(const std::string& text, const StarSouls& before) const;
    StarSouls readKnown(const std::string& text, const StarSouls& before) const;
};
