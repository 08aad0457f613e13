#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <array>

struct RoleChange;
struct s2c_daily_vita_state;
struct s2c_role_info;

// The player himself: it keeps the role's values in his account record current, and knows today's gifts of stamina.
class PersonDataHandle final : public StoreSubject {
public:
    explicit PersonDataHandle(Store& store);

    void OnInitData() override { TiLiItems = {}; }
    void Refresh(const RoleChange& change);

    void setNickname(const std::string& nickname);

    std::int32_t JudgeTiLi() const; // the gift that is open now, 1 to 3; 0 for none
    void ClaimTiLi(std::int32_t gift) { TiLiItems.at(static_cast<std::size_t>(gift - 1)) = 1; }

    std::array<std::uint8_t, 3> TiLiItems{}; // 1 once it is claimed

private:
    void onLoadData(const s2c_role_info& info);
    void TiLiDataHandle(const s2c_daily_vita_state& state);
    void setGender(std::int32_t gender);
    void setChargeText(const std::string& text);
    void tellLevel(const RoleChange& change);
};
