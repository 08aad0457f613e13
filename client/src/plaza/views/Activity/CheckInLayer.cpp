#include "client/src/plaza/views/Activity/CheckInLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/datas/ActivityDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/models/HubRefresh.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

// The next missed day costs twice as much as the one before.
std::int64_t fillPrice(const CheckInRecord& month)
{
    constexpr std::int32_t mostDays = 31;
    return std::int64_t{50} << std::clamp(month.FillTimes, 0, mostDays);
}

bool hasMissedDay(const CheckInRecord& month)
{
    const std::int32_t daysBefore = month.DayId - 1;
    const std::int32_t signedBefore = month.CheckSum - (month.Day(month.DayId).state ? 1 : 0);
    return signedBefore < daysBefore;
}

} // namespace

const CheckInRecord& CheckInLayer::Month() const
{
    return game.DataCoreHandle.ActivityData.CheckInItem;
}

const CheckInDay& CheckInLayer::Today() const
{
    return Month().Day(Month().DayId);
}

void CheckInLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Listen(game.DataCoreHandle.CheckInCallBack, &CheckInLayer::OnCheckState);
    ShowLayer();
}

void CheckInLayer::onExit()
{
    PlazaViewBase::onExit();
    game.DataCoreHandle.HubRefresh.SendTipFlush(ENUM::REQ_TYPE::ACTIVE); // signing counts for the activity points
}

void CheckInLayer::ShowLayer(Speak IsSpeak)
{
    redraw = [this] { ShowLayer(Speak::Silent); };
    MenuEntry today{"今日已签到"};
    if (!Today().state)
        today = {"今日未签到，上滑签到", [this] { TouchCheckIn(); }};
    const std::string days =
        fmt::format("本月您已签到{}天，上滑查看详细{}", Month().CheckSum, hasMissedDay(Month()) ? ",可补签" : "");
    BindShouShi({{},
                 today,
                 {days, [this] { setSelectIndex(), TouchFillCheck(); }},
                 {"累计签到奖励", [this] { setSelectIndex(), TouchLeiJiCheck(); }}},
                {.Num_H = 7, .Is_Speek = IsSpeak, .IsSetItem = Remembered()});
}

void CheckInLayer::TouchCheckIn()
{
    asked = Asked::Today;
    Request(c2s_check_in{.dailiy_id = Month().DayId}, "正在签到，请稍后...");
}

void CheckInLayer::TouchFillCheck(Speak IsSpeak)
{
    redraw = [this] { TouchFillCheck(Speak::Silent); };
    std::vector<MenuEntry> days;
    for (const auto& [id, day] : Month().MonthData) {
        if (id > Month().DayId)
            days.push_back({fmt::format("{}号，签到后可获得{}", id, day.RewardString)});
        else if (day.state)
            days.push_back({fmt::format("{}号，已签，获得{}", id, day.RewardString)});
        else
            days.push_back({fmt::format("{}号，可补签，补签后获得{}，上滑补签", id, day.RewardString),
                            [this, id = id] { TouchAskFillCheck(id); }});
    }
    BindShouShi(days,
                {.Num_W = 3, .Num_H = 11, .Is_Speek = IsSpeak, .IsSetItem = SelectionOf(IsSpeak), .wayBack = [this] {
                     ShowLayer(Speak::Silent);
                 }});
}

void CheckInLayer::TouchAskFillCheck(std::int32_t day)
{
    const std::int64_t price = fillPrice(Month());
    const std::string question =
        fmt::format("您选择了补签，本月您是第{}次补签，需要消耗{}仙石补签？", Month().FillTimes + 1, price);
    AskToSpend({question, [this, price] { return game.GlobalUserItem.XianShi >= price; }, "仙石不足"}, [this, day] {
        asked = Asked::MissedDay;
        DayId = day;
        Request(c2s_check_in{.dailiy_id = day}, "正在补签，请稍后...");
    });
}

void CheckInLayer::TouchLeiJiCheck(Speak IsSpeak)
{
    redraw = [this] { TouchLeiJiCheck(Speak::Silent); };
    const std::vector<RewardTier>& tiers = game.DataCoreHandle.ActivityData.CheckInItemJson;
    std::vector<MenuEntry> entries{{fmt::format("累计签到奖励，每月刷新，当前已累计签到{}天", Month().CheckSum)}};
    if (const RewardTier* next = NextTier(tiers, Month().progress); next && next->reach <= Month().CheckSum)
        entries.push_back({fmt::format("上滑领取累计签到{}天奖励", next->reach), [this] { TouchLeiJiReward(); }});
    for (const RewardTier& tier : tiers)
        entries.push_back({fmt::format("累计签到{}天可获得：{}", tier.reach, tier.RewardString)});
    BindShouShi(entries, {.Num_H = std::max(7, static_cast<int>(entries.size())),
                          .Is_Speek = IsSpeak,
                          .IsSetItem = SelectionOf(IsSpeak),
                          .wayBack = [this] { ShowLayer(Speak::Silent); }});
}

void CheckInLayer::TouchLeiJiReward()
{
    asked = Asked::Reward;
    Request(c2s_check_achieved{}, "正在领取累计签到奖励，请稍后...");
}

void CheckInLayer::OnCheckState()
{
    dismissPopWait();
    redraw();
    showToast(game, successOf(std::exchange(asked, Asked::Nothing)));
}

std::string CheckInLayer::successOf(Asked request) const
{
    switch (request) {
    case Asked::Today:
        if (Today().state)
            return fmt::format("今日签到成功！你获得了{}", Today().RewardString);
        break;
    case Asked::MissedDay:
        if (Month().Day(DayId).state)
            return fmt::format("补签成功！你获得了{}", Month().Day(DayId).RewardString);
        break;
    case Asked::Reward:
        if (const RewardTier* tier = ClaimedTier(game.DataCoreHandle.ActivityData.CheckInItemJson, Month().progress))
            return fmt::format("领取成功，你获得了{}", tier->RewardString);
        break;
    case Asked::Nothing:
        break;
    }
    return {};
}
