#include "client/src/plaza/models/ENUM.h"
#include "practice/src/game/Requests.h"

namespace practice {

namespace {

constexpr std::int32_t renameCard = 3996;
constexpr std::int32_t genderPill = 3995;

struct Gift {
    std::int32_t hour; // the first of two
    std::int32_t stamina;
    std::uint8_t s2c_daily_vita_state::*claimed;
};

constexpr Gift gifts[] = {{12, 120, &s2c_daily_vita_state::vita_1},
                          {18, 60, &s2c_daily_vita_state::vita_2},
                          {21, 60, &s2c_daily_vita_state::vita_3}};

void giveStamina(Player& player, const c2s_get_free_vita&)
{
    const std::int32_t hour = yl::getCurHour(player.time());
    for (const Gift& gift : gifts) {
        if ((hour != gift.hour && hour != gift.hour + 1) || player.own.gifts.*gift.claimed)
            continue;
        player.own.gifts.*gift.claimed = 1;
        player.gain(ENUM::OPEARTTYPE::ADDTILI, gift.stamina);
        return player.send(s2c_daily_vita_result{.result = 1, .refresh = player.refresh()});
    }
    player.send(s2c_daily_vita_result{});
}

void changeName(Player& player, const c2s_modify_nickname& request)
{
    if (request.nickname.empty())
        return player.refuse("昵称不能为空");
    if (player.world.accounts.findRole(request.nickname))
        return player.refuse("昵称已被使用");
    if (!player.pay(renameCard, 1))
        return;
    player.role.nickname = request.nickname;
    player.send(s2c_error{.code = ENUM::MESSAGECODE::ChangeNickeNameSuccess});
}

void swapGender(Player& player, const c2s_modify_gender&)
{
    if (!player.pay(genderPill, 1))
        return;
    player.role.gender = player.role.gender == 1 ? 2 : 1;
    player.send(s2c_error{.code = ENUM::MESSAGECODE::ModiyFly});
}

} // namespace

void answerProfile(Requests& requests)
{
    requests.on(giveStamina);
    requests.on(changeName);
    requests.on(swapGender);
}

} // namespace practice
