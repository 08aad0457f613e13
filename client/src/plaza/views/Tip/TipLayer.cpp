#include "client/src/plaza/views/Tip/TipLayer.h"

#include "client/src/plaza/datas/TipDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/views/Activity/ActiveLayer.h"
#include "client/src/plaza/views/Activity/ActivityLayer.h"
#include "client/src/plaza/views/Activity/CheckInLayer.h"
#include "client/src/plaza/views/Activity/TaskLayer.h"
#include "client/src/plaza/views/Bag/BagModes.h"
#include "client/src/plaza/views/BattleField/BattleFieldEventLayer.h"
#include "client/src/plaza/views/Person/PersonLayer.h"
#include "client/src/plaza/views/Shop/ChongZhiRewardLayer.h"
#include "client/src/plaza/views/System/MailPagesLayer.h"
#include "client/src/plaza/views/Yingjie/YingjieCultureLayer.h"
#include "client/src/plaza/views/Yingjie/YingjieEquipmentLayer.h"

using namespace ENUM::TIPTYPE;

void TipLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 10}, [this] {
        Menu menu;
        for (const TipItem& tip : game.DataCoreHandle.Tips.TipItems())
            menu.push_back({tip.TipString, [this, tip] { TouchEnterLayerEvent(tip); }, tip.key()});
        return menu;
    });
}

void TipLayer::onActive()
{
    if (game.DataCoreHandle.Tips.onGetTipNum() == 0)
        removeFromParent();
    else
        RenewMenu();
}

void TipLayer::TouchEnterLayerEvent(const TipItem& tip)
{
    constexpr int staminaEntry = 8;
    switch (tip.type) {
    case TILI:
        return void(Open<PersonLayer>(staminaEntry));
    case ENTERBATTLE:
        return void(Open<BattleFieldEventLayer>());
    case UPHEROSTAR:
        return void(Open<YingjieCultureLayer>(tip.ID, YingjieCultureLayer::Rank::Stars));
    case UPHEROBOUNDRY:
        return void(Open<YingjieCultureLayer>(tip.ID));
    case UPEQUIPLEVER:
        return void(Open<YingjieEquipmentLayer>(tip.ID, tip.EquipIndex));
    case CALLCARD:
        return void(Open<GoodsItemsLayer>(OwnItems(&BagDataHandle::CardsItems, "没有卡牌"), tip.ID));
    case DAILYCHARGE:
        return void(Open<ActivityLayer>(ENUM::REWARDTYPE::DAILYCHARGE));
    case DAILYCOST:
        return void(Open<ActivityLayer>(ENUM::REWARDTYPE::DAILYXSCOST));
    case CHARGE_SUM:
        return void(Open<ChongZhiRewardLayer>());
    case CHECKIN:
        return void(Open<CheckInLayer>());
    case CHECKINREWARD:
        return void(Open<CheckInLayer>(ENUM::REWARDTYPE::LEIJIQIANDAO));
    case ACTIVE:
        return void(Open<ActiveLayer>());
    case TASKREWARD:
        return void(Open<TaskLayer>(tip.ID));
    case MAIL:
        return void(Open<MailPagesLayer>(&MailDataHandle::UnReadMailItems));
    }
}
