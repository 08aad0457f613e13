#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/PersonDataHandle.h"
#include "practice/src/game/Requests.h"

namespace practice {

namespace {

void giveStamina(Player& player, const c2s_get_free_vita&)
{
    s2c_daily_vita_state& today = player.own.gifts;
    const std::array claimed{&today.vita_1, &today.vita_2, &today.vita_3};
    const std::int32_t number = TiLiGiftAt(yl::getCurHour(player.time()));
    const auto gift = static_cast<std::size_t>(number - 1);
    if (number == 0 || *claimed[gift] != 0)
        return player.send(s2c_daily_vita_result{});
    *claimed[gift] = 1;
    player.gain(ENUM::OPEARTTYPE::ADDTILI, TiLiGifts[gift].amount);
    player.send(s2c_daily_vita_result{.result = 1, .refresh = player.refresh()});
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

// Who came in by another name than a phone number gets his role onto his phone. The number needs an account first.
void sendBindingCode(Player& player, const c2s_acc_wechat_bind_phone_apply& request)
{
    if (!player.world.accounts.find(request.phone))
        return player.send(s2c_error{.code = ENUM::MESSAGECODE::WXapplyDF});
    player.world.codes.send(request.phone);
    player.send(s2c_error{.code = ENUM::MESSAGECODE::WXapplySC});
}

void bindPhone(Player& player, const c2s_acc_wechat_bind_phone& request)
{
    World& world = player.world;
    const Account* account = world.accounts.find(request.phone);
    const bool isFree = account && !world.accounts.findRole(account->account_id, player.role.server_id);
    if (!isFree || !world.codes.isRight(request.phone, request.smscode))
        return player.send(s2c_error{.code = ENUM::MESSAGECODE::WXBindDF});
    world.codes.forget(request.phone);
    player.role.account_id = account->account_id;
    player.send(s2c_error{.code = ENUM::MESSAGECODE::WXBindSC});
}

} // namespace

void answerProfile(Requests& requests)
{
    requests.eachDay([](Player& player) { player.own.gifts = {}; });
    requests.on(giveStamina);
    requests.on(changeName);
    requests.on(swapGender);
    requests.on(sendBindingCode);
    requests.on(bindPhone);
}

} // namespace practice
