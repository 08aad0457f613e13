#include "client/src/plaza/views/Activity/ActivityEventLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/external/Services.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Activity/ActiveLayer.h"
#include "client/src/plaza/views/Activity/ActivityLayer.h"
#include "client/src/plaza/views/Activity/CheckInLayer.h"
#include "client/src/plaza/views/Activity/TaskLayer.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"

using ENUM::ActivityConfig::QiXingStartDay;
using ENUM::RANKTYPE::KF_QIXING;

namespace {

bool isQiXingRunning(const yl::ServerTime& time)
{
    constexpr std::int32_t days = 21;
    return yl::isRunning(time, QiXingStartDay, days);
}

} // namespace

void ActivityEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/Activity/Enter.ogg");
    ShowMainMenu();
}

void ActivityEventLayer::ShowMainMenu()
{
    game.DataCoreHandle.ActivityData.ActivityJsonHandle(); // a new week may have new goals
    ShowMenu({.Num_W = 2, .Num_H = 7}, [this] {
        return Menu{
            {},
            {},
            When(isQiXingRunning(game.DataCoreHandle.time()), {"七星排行", [this] { ShowKylin(); }}),
            EntryTo<CheckInLayer, s2c_check_state>("签到", c2s_get_check_state{}, "正在获取签到信息，请稍后..."),
            EntryTo<ActiveLayer, s2c_daily_state>("活跃", c2s_get_daily_state{}, "正在获取活跃信息，请稍后..."),
            EntryTo<TaskLayer, s2c_task_state>("任务", c2s_get_task_state{}, "正在获取任务信息，请稍后..."),
            When(yl::IosPayMent, EntryTo<ActivityLayer, s2c_daily_state>("活动", c2s_get_daily_state{},
                                                                         "正在获取活动信息，请稍后..."))};
    });
}

void ActivityEventLayer::ShowKylin()
{
    const std::string rules = game.appdf.readResource("client/res/words/qixing_rules.txt").value_or("");
    ShowSubMenu({.Num_H = 3}, [this, rules] {
        return Menu{{"查看榜单", [this] { OpenRanking(*this, KF_QIXING); }},
                    CopyEntry(game, "七星榜活动说明，上华复制：", rules)};
    });
}
