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

template <class Value, class Change>
void take(Value& value, const std::optional<Change>& change)
{
    if (change)
        value = *change;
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
    setNickname(info.nickname);
    setGender(info.gender);
    role.Lever = info.level;
    role.Exp = {.cur = info.exp, .max = ofLevel(role.szCurList.prop_role_level, info.level)};
    role.TiLi = {.cur = info.vitality, .max = ofLevel(role.szCurList.prop_vitality_level, info.level)};
    role.vitality_time = info.vitality_time;
    role.vip = info.vip_lv;
    role.RecommendId = info.recommend_id;
    role.GuideId = info.guide_id;
    role.ChargeSum = info.charge_sum;
    role.ChargeSumR = info.charge_sum_r;
    role.ChargeSumR1 = info.deposit;
    setChargeText(info.charge_text);
    role.ChargeRewardProgress = info.charge_reward_progress;
    role.Power = info.team_power_max;
    role.QiYun = info.qiyun;
    role.XianShi = info.xianshi;
    role.LingShi = info.lingshi;
    role.YuanBao = info.yuanbao;
    role.yuanbao_locked = info.yuanbao_locked;
    role.jjjf = info.jjjf;
    role.lbsp = info.lbsp;
}

void PersonDataHandle::TiLiDataHandle(const s2c_daily_vita_state& state)
{
    TiLiItems = {state.vita_1, state.vita_2, state.vita_3};
    take(game.GlobalUserItem.SkipTimes, state.skip_times);
    take(game.GlobalUserItem.ClearTimes, state.clear_times);
}

void PersonDataHandle::Refresh(const RoleChange& change)
{
    GlobalUserItem& role = game.GlobalUserItem;
    const auto takeAndLog = [this](std::string_view name, auto& value, const auto& change) { // for lost-money reports
        if (change)
            game.platform.log(FormatText("%s %s -> %s", name, value, *change));
        take(value, change);
    };
    if (change.level)
        tellLevel(change);
    take(role.Exp.max, change.max_exp);
    if (change.nickname)
        setNickname(*change.nickname);
    if (change.gender)
        setGender(*change.gender);
    take(role.Lever, change.level);
    take(role.Exp.cur, change.exp);
    take(role.TiLi.cur, change.vitality);
    take(role.TiLi.max, change.vitality_max);
    takeAndLog("仙石", role.XianShi, change.xianshi);
    takeAndLog("灵石", role.LingShi, change.lingshi);
    takeAndLog("气运", role.QiYun, change.qiyun);
    take(role.YuanBao, change.yuanbao);
    take(role.yuanbao_locked, change.yuanbao_locked);
    take(role.vip, change.vip_lv);
    take(role.RecommendId, change.recommend_id);
    take(role.GuideId, change.guide_id);
    take(role.ChargeSum, change.charge_sum);
    take(role.ChargeSumR, change.charge_sum_r);
    take(role.ChargeSumR1, change.deposit);
    if (change.charge_text)
        setChargeText(*change.charge_text);
    take(role.ChargeRewardProgress, change.charge_reward_progress);
    take(role.jjjf, change.jjjf);
    take(role.lbsp, change.lbsp);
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
