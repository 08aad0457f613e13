#pragma once

#include "base/src/Game.h"
#include "client/src/prop_data/prop_white_list.h"
#include "client/src/prop_data/szCurList.h"

#include <cstdint>
#include <map>
#include <string>

// The player's role, as the game server last told it.
struct RoleValues {
    struct Limited {
        std::int64_t cur = 0;
        std::int64_t max = 0;
    };

    std::string nickname;
    std::string sex;
    std::int32_t sexID = 0; // 1 male
    std::int32_t id = 0;    // by which other players know him
    std::int32_t vip = 0;
    std::int32_t RecommendId = 0;
    std::int32_t GuideId = 0;
    std::int32_t Lever = 0;
    Limited Exp;
    double Power = 0;
    Limited TiLi;
    std::int64_t vitality_time = 0;
    std::int64_t QiYun = 0;
    std::int64_t XianShi = 0;
    double LingShi = 0;
    std::int64_t YuanBao = 0;
    std::int64_t yuanbao_locked = 0;
    std::int64_t jjjf = 0;
    std::int64_t lbsp = 0;
    std::int64_t ChargeSum = 0;
    std::int64_t ChargeSumR = 0;
    std::int64_t ChargeSumR1 = 0;
    std::map<std::int32_t, std::int32_t> ChargeText; // prepaid orders by goods id
    std::int32_t ChargeRewardProgress = 0;
    std::int32_t BattleAutoStatus = 0;
    std::int32_t SkipTimes = 0;
    std::int32_t ClearTimes = 0;
};

// What the game knows of the player who is logged in: his account and server, his role, and the rules that he plays by.
// The login flows write the account, the store writes the role, and every screen reads both.
class GlobalUserItem : public RoleValues {
public:
    struct WhiteLists {
        prop_data::WhiteListTable prop_white_list;
    };

    explicit GlobalUserItem(Game& game);

    void reLoad(); // makes the server current that was chosen last
    void setServerData(std::int32_t id);
    void SetAccountsToken(std::int32_t accountId, const std::string& accountToken, std::int32_t roleId);
    bool IsAutoLogin() const { return account_id != 0 && !account_token.empty() && role_id != 0; }
    std::int64_t GetYuanBao() const { return YuanBao - yuanbao_locked; } // what can be spent
    void reSetData() { static_cast<RoleValues&>(*this) = {}; }
    void onLoadPropData() { szCurList.Renew(); }
    std::int32_t getAge() const;
    bool canPlay() const; // tells a minor why not
    bool canPay(double amount) const;

    // Ids that are 0 and texts that are empty have not been set.
    std::int32_t account_id = 0;
    std::string account_token;
    std::int32_t role_id = 0;
    std::int32_t server_id = 0;
    std::string server_name;
    std::int32_t server_state = 0;
    std::int32_t Plant = 0; // 1 when the account is a phone number, else 2
    std::string birthday;
    std::int64_t start_time_code = 0;

    ::szCurList szCurList;
    WhiteLists szCurListwhite;

private:
    Game& game;
};
