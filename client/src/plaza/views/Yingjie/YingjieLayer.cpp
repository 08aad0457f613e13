#include "client/src/plaza/views/Yingjie/YingjieLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/datas/HeroDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/yl/Cultivation.h"
#include "client/src/plaza/views/Yingjie/HeroEntries.h"
#include "client/src/plaza/views/Yingjie/YingjieOperationLayer.h"

YingjieLayer::YingjieLayer(Game& game) : PlazaViewBase(game), heroes(game.DataCoreHandle.Heroes.HeroIDs()) {}

YingjieLayer::YingjieLayer(Game& game, HeroPicker picker)
    : PlazaViewBase(game), picker(std::move(picker)), heroes(this->picker->heroes)
{
}

void YingjieLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect(std::string(yl::YingjieOperatEffectPath) + "Enter.ogg");
    ShowMenu(heroGrid, [this] {
        return HeroEntries(game, heroes, [this](std::int32_t hero_id) { TouchYingjieOperation(hero_id); });
    });
}

void YingjieLayer::onExit()
{
    PlazaViewBase::onExit();
    hushArrival();
}

void YingjieLayer::TouchYingjieOperation(std::int32_t hero_id)
{
    if (!picker) {
        hushArrival();
        arrived = hero_id;
        Open<YingjieOperationLayer>(hero_id);
    } else if (picker->isPlaced && picker->isPlaced(hero_id)) {
        AskToConfirm(*this, "该英杰已上阵，上华重新设置位置，下滑取消。", [this, hero_id] { choose(hero_id); });
    } else {
        choose(hero_id);
    }
}

void YingjieLayer::choose(std::int32_t hero_id)
{
    removeFromParent();
    picker->choose(hero_id);
}

void YingjieLayer::hushArrival()
{
    if (arrived)
        game.SoundEngine.stopEffect(ArrivalSound(*arrived));
}
