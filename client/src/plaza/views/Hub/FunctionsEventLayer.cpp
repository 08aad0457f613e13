#include "client/src/plaza/views/Hub/FunctionsEventLayer.h"

#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/LingLongData.h"
#include "client/src/plaza/views/Halos/BuffLayer.h"
#include "client/src/plaza/views/Market/FangShiMainLayer.h"
#include "client/src/plaza/views/Tower/LingLongLayer.h"

void FunctionsEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        return Menu{
            When(game.GlobalUserItem.Lever >= FangShiData::firstLevel, {"坊市", [this] { TouchFangShiEvent(); }}),
            When(game.GlobalUserItem.Lever >= LingLongData::firstLevel, {"玲珑塔", [this] { EnterLingLong(*this); }}),
            {"战阵光环", [this] { TouchBuffEvent(); }},
        };
    });
}

void FunctionsEventLayer::TouchFangShiEvent()
{
    Request<s2c_task_state>(c2s_get_task_state{}, "正在获取信息，请稍后...", [this] { Open<FangShiMainLayer>(); });
}

void FunctionsEventLayer::TouchBuffEvent()
{
    Request<s2c_get_halo>(c2s_get_halo{}, "正在获取数据，请稍后...", [this] { Open<BuffLayer>(); });
}
