#include "client/src/plaza/store/PersonDataHandle.h"

#include "client/src/common/Format.h"
#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/store/RefreshRecord.h"
#include "platform/Platform.h"

namespace {

// What a level brings; beyond the table it is that of the top level.
std::int32_t ofLevel(const prop_data::Table<std::int32_t>& table, std::int32_t level)
{
    const std::int32_t* value = level < ENUM::MAX_VALUE::USERLEVER ? table.find(level) : nullptr;
    if (!value)
        value = table.find(ENUM::MAX_VALUE::USERLEVER);
    return value ? *value : 0;
}

template <class Value>
const Value* named(const Value& value)
{
    return &value;
}

template <class Value>
const Value* named(const std::optional<Value>& value)
{
    return value ? &*value : nullptr;
}

void take(auto& value, const auto& told)
{
    if (const auto* now = named(told))
        value = *now;
}

} // namespace

PersonDataHandle::PersonDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_role_info>([this](const s2c_role_info& info) { onLoadData(info); });
    store.Pushes.KeepFromLogin<s2c_daily_vita_state>(
        [this](const s2c_daily_vita_state& state) { TiLiDataHandle(state); });
    store.Pushes.KeepFromLogin<s2c_role_config>(
        [this](const s2c_role_config& config) { game.GlobalUserItem.BattleAutoStatus = config.battle_auto; });
}

void PersonDataHandle::onLoadData(const s2c_role_info& info)
{
    GlobalUserItem& role = game.GlobalUserItem;
    role.role_id = info.role_id;
    role.id = info.game_id;
    role.Power = info.team_power_max;
    role.vitality_time = info.vitality_time;
    Take(info);
    role.Exp.max = ofLevel(role.szCurList.prop_role_level, info.level);
    role.TiLi.max = ofLevel(role.szCurList.prop_vitality_level, info.level);
}

void PersonDataHandle::TiLiDataHandle(const s2c_daily_vita_state& state)
{
    TiLiItems = {state.vita_1, state.vita_2, state.vita_3};
    take(game.GlobalUserItem.SkipTimes, state.skip_times);
    take(game.GlobalUserItem.ClearTimes, state.clear_times);
}

void PersonDataHandle::BeginDay()
{
    TiLiDataHandle({.skip_times = 0, .clear_times = 0});
}

void PersonDataHandle::Refresh(const RoleChange& change)
{
    GlobalUserItem& role = game.GlobalUserItem;
    const auto log = [this](std::string_view name, const auto& value, const auto& now) { // for lost-money reports
        if (now)
            game.platform.log(FormatText("%s %s -> %s", name, value, *now));
    };
    log("仙石", role.XianShi, change.xianshi);
    log("灵石", role.LingShi, change.lingshi);
    log("气运", role.QiYun, change.qiyun);
    if (change.level)
        tellLevel(change);
    take(role.Exp.max, change.max_exp);
    Take(change);
}

template <class Told>
void PersonDataHandle::Take(const Told& told)
{
    GlobalUserItem& role = game.GlobalUserItem;
    if (const std::string* nickname = named(told.nickname))
        setNickname(*nickname);
    if (const std::int32_t* gender = named(told.gender))
        setGender(*gender);
    take(role.Lever, told.level);
    take(role.Exp.cur, told.exp);
    take(role.TiLi.cur, told.vitality);
    take(role.TiLi.max, told.vitality_max);
    take(role.XianShi, told.xianshi);
    take(role.LingShi, told.lingshi);
    take(role.QiYun, told.qiyun);
    take(role.YuanBao, told.yuanbao);
    take(role.yuanbao_locked, told.yuanbao_locked);
    take(role.vip, told.vip_lv);
    take(role.RecommendId, told.recommend_id);
    take(role.GuideId, told.guide_id);
    take(role.ChargeSum, told.charge_sum);
    take(role.ChargeSumR, told.charge_sum_r);
    take(role.ChargeSumR1, told.deposit);
    if (const std::string* orders = named(told.charge_text))
        setChargeText(*orders);
    take(role.ChargeRewardProgress, told.charge_reward_progress);
    take(role.jjjf, told.jjjf);
    take(role.lbsp, told.lbsp);
}

void PersonDataHandle::tellLevel(const RoleChange& change)
{
    const GlobalUserItem::Limited& old = game.GlobalUserItem.TiLi;
    game.DataCoreHandle.UserLeverChangeDescription =
        FormatText("恭喜，你升级了，当前等级：%d，体力加%d，体力上限加%d。", *change.level,
                   change.vitality.value_or(old.cur) - old.cur, change.vitality_max.value_or(old.max) - old.max);
}

void PersonDataHandle::setNickname(const std::string& nickname)
{
    game.GlobalUserItem.nickname = nickname;
    game.DataCoreHandle.Names.Remember(game.GlobalUserItem.role_id, nickname);
}

void PersonDataHandle::setGender(std::int32_t gender)
{
    game.GlobalUserItem.sexID = gender;
    game.GlobalUserItem.sex = gender == 1 ? "男" : "女";
}

void PersonDataHandle::setChargeText(const std::string& text)
{
    if (auto orders = readJsonText<std::map<std::int32_t, std::int32_t>>(text))
        game.GlobalUserItem.ChargeText = *std::move(orders);
    else
        game.platform.log("charge_text is no list of orders: " + text);
}

std::int32_t PersonDataHandle::JudgeTiLi() const
{
    const std::int32_t gift = TiLiGiftAt(yl::getCurHour(game.DataCoreHandle.time()));
    return gift != 0 && TiLiItems.at(static_cast<std::size_t>(gift - 1)) == 0 ? gift : 0;
}
