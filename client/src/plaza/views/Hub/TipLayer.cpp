#include "client/src/plaza/views/Hub/TipLayer.h"

#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/TipDataHandle.h"
#include "client/src/plaza/views/Activity/ActiveLayer.h"
#include "client/src/plaza/views/Activity/ActivityLayer.h"
#include "client/src/plaza/views/Activity/CheckInLayer.h"
#include "client/src/plaza/views/Activity/TaskLayer.h"
#include "client/src/plaza/views/Bag/BagModes.h"
#include "client/src/plaza/views/Caves/DongTianLayer.h"
#include "client/src/plaza/views/Friends/FriendLists.h"
#include "client/src/plaza/views/Heroes/YingjieCultureLayer.h"
#include "client/src/plaza/views/Heroes/YingjieEquipmentLayer.h"
#include "client/src/plaza/views/Homeland/XianCaoGeEventLayer.h"
#include "client/src/plaza/views/Hub/BattleFieldEventLayer.h"
#include "client/src/plaza/views/Mail/MailPagesLayer.h"
#include "client/src/plaza/views/Profile/PersonLayer.h"
#include "client/src/plaza/views/Recruiting/FindGodLayer.h"
#include "client/src/plaza/views/Shop/ChongZhiRewardLayer.h"
#include "client/src/plaza/views/Tower/LingLongLayer.h"

#include <algorithm>

using namespace ENUM::TIPTYPE;
using ENUM::REQ_TYPE::Null;
using ENUM::REQ_TYPE::TASK;
using ENUM::REQ_TYPE::TASK_AND_ACTIVE;

// Where the player settles a reminder, and what is asked for again afterwards.
struct TipLayer::Goal {
    std::int32_t type;
    void (*open)(TipLayer& list, const TipItem& tip);
    std::int32_t changes = Null;
};

namespace {

template <class Screen, auto... arguments>
void open(TipLayer& list, const TipItem&)
{
    list.Open<Screen>(arguments...);
}

void openPlot(TipLayer& list, const TipItem& tip)
{
    list.Request<s2c_homeland_my_info>(
        c2s_homeland_my_info{list.game.GlobalUserItem.role_id}, "正在进入，请稍后...",
        [&list, place = LandPlace{tip.ID}, plot = tip.EquipIndex] {
            list.Open<XianCaoGeEventLayer>(place, plot).PlayMusic("sound/bmg/HomeLandBg.mp3");
        });
}

void openTower(TipLayer& list, const TipItem& tip)
{
    EnterLingLong(list, tip.ID);
}

} // namespace

const TipLayer::Goal TipLayer::goals[] = {
    {TILI, open<PersonLayer, PersonLayer::staminaEntry>},
    {VISIT, open<FindGodLayer>, TASK_AND_ACTIVE},
    {DRAWCARD, open<FindGodLayer, FindGodLayer::drawEntry>, TASK_AND_ACTIVE},
    {ENTERBATTLE, open<BattleFieldEventLayer>, TASK_AND_ACTIVE},
    {ENTER_DT,
     [](TipLayer& list, const TipItem&) {
         // He may have to fight there with his line-up.
         list.Request<s2c_battle_team>(c2s_battle_get_team{ENUM::ARRAYTYPE::ALL}, "正在获取洞天信息，请稍后...",
                                       [&list] { list.Open<DongTianLayer>(); });
     },
     TASK_AND_ACTIVE},
    {UPHEROSTAR,
     [](TipLayer& list, const TipItem& tip) {
         list.Open<YingjieCultureLayer>(tip.ID, YingjieCultureLayer::Rank::Stars);
     },
     TASK},
    {UPHEROBOUNDRY, [](TipLayer& list, const TipItem& tip) { list.Open<YingjieCultureLayer>(tip.ID); }, TASK},
    {UPEQUIPLEVER, [](TipLayer& list, const TipItem& tip) { list.Open<YingjieEquipmentLayer>(tip.ID, tip.EquipIndex); },
     TASK},
    {CALLCARD,
     [](TipLayer& list, const TipItem& tip) {
         list.Open<GoodsItemsLayer>(OwnItems(&BagDataHandle::CardsItems, "没有卡牌"), tip.ID);
     }},
    {DAILYCHARGE, open<ActivityLayer, ENUM::REWARDTYPE::DAILYCHARGE>},
    {DAILYCOST, open<ActivityLayer, ENUM::REWARDTYPE::DAILYXSCOST>},
    {CHARGE_SUM, open<ChongZhiRewardLayer>},
    {CHECKIN, open<CheckInLayer>},
    {CHECKINREWARD, open<CheckInLayer, ENUM::REWARDTYPE::LEIJIQIANDAO>},
    {ENUM::TIPTYPE::ACTIVE, open<ActiveLayer>},
    {TASKREWARD, [](TipLayer& list, const TipItem& tip) { list.Open<TaskLayer>(tip.ID); }},
    {MAIL, open<MailPagesLayer, &MailDataHandle::UnReadMailItems>},
    {FRIEND,
     [](TipLayer& list, const TipItem&) {
         PeopleKind applicants = FriendLists::Applicants(list.game);
         applicants.whenEmpty.clear(); // the reminder is settled
         list.Open<PeopleLayer>(applicants);
     }},
    {SOW, openPlot},
    {MATURE, openPlot},
    {LINGLONGEND, openTower},
    {LINGLONGFREE, openTower},
};

void TipLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 10, .whenEmpty = "没有提醒"}, [this] {
        Menu menu;
        for (const TipItem& tip : game.DataCoreHandle.Tips.TipItems())
            menu.push_back({tip.TipString, [this, tip] { TouchEnterLayerEvent(tip); }, tip.key()});
        return menu;
    });
}

void TipLayer::onExit()
{
    PlazaViewBase::onExit();
    game.DataCoreHandle.Tips.AskAgain(changed);
}

void TipLayer::TouchEnterLayerEvent(const TipItem& tip)
{
    const Goal* goal = std::ranges::find(goals, tip.type, &Goal::type);
    if (goal == std::end(goals))
        return;
    changed = goal->changes;
    goal->open(*this, tip);
}
