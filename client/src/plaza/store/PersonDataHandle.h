#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <algorithm>
#include <array>

struct RoleChange;
struct s2c_daily_vita_state;
struct s2c_role_info;

inline constexpr std::int32_t genderPill = 3995;
inline constexpr std::int32_t renameCard = 3996;

// A gift of stamina, which is open for two hours.
struct TiLiGift {
    std::int32_t hour;
    std::int32_t amount;
};
inline constexpr std::array<TiLiGift, 3> TiLiGifts{{{12, 120}, {18, 60}, {21, 60}}};

// The gift of this hour, from 1; 0 for none.
constexpr std::int32_t TiLiGiftAt(std::int32_t hour)
{
    const auto isOpen = [hour](const TiLiGift& gift) { return hour == gift.hour || hour == gift.hour + 1; };
    const auto gift = std::ranges::find_if(TiLiGifts, isOpen);
    return gift == TiLiGifts.end() ? 0 : static_cast<std::int32_t>(gift - TiLiGifts.begin()) + 1;
}

// The player himself: it keeps the role's values in his account record current, and knows today's gifts of stamina.
class PersonDataHandle final : public StoreSubject {
public:
    explicit PersonDataHandle(Store& store);

    void OnInitData() override { TiLiItems = {}; }
    void Refresh(const RoleChange& change);
    void BeginDay() override; // the gifts wait for him again, and what is free for a few times a day is free

    void setNickname(const std::string& nickname);

    std::int32_t JudgeTiLi() const; // the gift that is open now, 1 to 3; 0 for none
    void ClaimTiLi(std::int32_t gift) { TiLiItems.at(static_cast<std::size_t>(gift - 1)) = 1; }

    std::array<std::uint8_t, 3> TiLiItems{}; // 1 once it is claimed

private:
    void onLoadData(const s2c_role_info& info);
    // A login tells the whole role, a change some of it, both by the same names.
    template <class Told>
    void Take(const Told& told);
    void TiLiDataHandle(const s2c_daily_vita_state& state);
    void setGender(std::int32_t gender);
    void setChargeText(const std::string& text);
    void tellLevel(const RoleChange& change);
};
