#include "client/src/plaza/views/Functions/FunctionsEventLayer.h"

#include "client/src/network/messages/Player.h"
#include "client/src/plaza/datas/LingLongData.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/views/Buff/BuffLayer.h"
#include "client/src/plaza/views/Linglong/LingLongLayer.h"

void FunctionsEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        return Menu{
            When(game.GlobalUserItem.Lever >= LingLongData::firstLevel, {"玲珑塔", [this] { EnterLingLong(*this); }}),
            {"战阵光环", [this] { TouchBuffEvent(); }},
        };
    });
}

void FunctionsEventLayer::TouchBuffEvent()
{
    Request<s2c_get_halo>(c2s_get_halo{}, "正在获取数据，请稍后...", [this] { Open<BuffLayer>(); });
}
