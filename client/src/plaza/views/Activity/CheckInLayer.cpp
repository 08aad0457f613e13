#include "client/src/plaza/views/Activity/CheckInLayer.h"

#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"

namespace {

constexpr RewardGoal signedDays{
    .type = ENUM::REWARDTYPE::LEIJIQIANDAO,
    .header = "累计签到奖励，每月刷新，当前已累计签到%d天",
    .claim = "上滑领取累计签到%d天奖励",
    .step = "累计签到%d天可获得：%s",
    .wait = "正在领取累计签到奖励，请稍后...",
    .success = [](const RewardTier& step) { return FormatText("领取成功，你获得了%s", step.RewardString); },
};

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

void CheckInLayer::onEnter()
{
    PlazaViewBase::onEnter();
    if (reminder)
        ShowGoal(signedDays);
    else
        ShowLayer();
}

void CheckInLayer::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        MenuEntry today{"今日已签到"};
        if (!Today().state)
            today = {"今日未签到，上滑签到", [this] { TouchCheckIn(); }};
        const std::string days =
            FormatText("本月您已签到%d天，上滑查看详细%s", Month().CheckSum, hasMissedDay(Month()) ? ",可补签" : "");
        return Menu{
            {},
            today,
            {days, [this] { TouchFillCheck(); }},
            {"累计签到奖励", [this] { ShowGoal(signedDays); }},
        };
    });
}

void CheckInLayer::TouchCheckIn()
{
    Request<s2c_check_state>(c2s_check_in{.dailiy_id = Month().DayId}, "正在签到，请稍后...", [this] {
        return Today().state ? FormatText("今日签到成功！你获得了%s", Today().RewardString) : "";
    });
}

void CheckInLayer::TouchFillCheck()
{
    ShowSubMenu({.Num_W = 3, .Num_H = 11}, [this] {
        Menu days;
        for (const auto& [id, day] : Month().MonthData) {
            if (id > Month().DayId)
                days.push_back({FormatText("%d号，签到后可获得%s", id, day.RewardString)});
            else if (day.state)
                days.push_back({FormatText("%d号，已签，获得%s", id, day.RewardString)});
            else
                days.push_back({FormatText("%d号，可补签，补签后获得%s，上滑补签", id, day.RewardString),
                                [this, id = id] { TouchAskFillCheck(id); }});
        }
        return days;
    });
}

void CheckInLayer::TouchAskFillCheck(std::int32_t day)
{
    const std::int64_t price = FillPrice(Month().FillTimes);
    const std::string question =
        FormatText("您选择了补签，本月您是第%d次补签，需要消耗%d仙石补签？", Month().FillTimes + 1, price);
    const auto asked = std::pair(Month().MonthId, Month().FillTimes);
    AskToSpend(*this, question, {ENUM::OPEARTTYPE::XIANSHI, price}, [this, day, asked] {
        if (asked != std::pair(Month().MonthId, Month().FillTimes)) // neither the day nor the price is what he heard
            return TellEntry();
        Request<s2c_check_state>(c2s_check_in{.dailiy_id = day}, "正在补签，请稍后...", [this, day] {
            const CheckInDay& filled = Month().Day(day);
            return filled.state ? FormatText("补签成功！你获得了%s", filled.RewardString) : "";
        });
    });
}
