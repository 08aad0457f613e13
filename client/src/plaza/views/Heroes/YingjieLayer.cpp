#include "client/src/plaza/views/Heroes/YingjieLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/views/Heroes/YingjieOperationLayer.h"

YingjieLayer::YingjieLayer(Game& game) : PlazaViewBase(game), heroes(ownHeroes.heroes(game)) {}

YingjieLayer::YingjieLayer(Game& game, HeroPicker picker)
    : PlazaViewBase(game), picker(std::move(picker)), heroes(this->picker->heroes)
{
}

void YingjieLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect(std::string(yl::YingjieOperatEffectPath) + "Enter.ogg");
    BindOptions options = heroGrid;
    if (picker)
        options.prompt = picker->prompt;
    ShowMenu(options, [this] {
        return HeroEntries(
            game, heroes, [this](std::int64_t id) { TouchYingjieOperation(id); }, picker ? picker->source : ownHeroes);
    });
}

void YingjieLayer::onExit()
{
    PlazaViewBase::onExit();
    hushArrival();
}

void YingjieLayer::TouchYingjieOperation(std::int64_t id)
{
    if (!picker) {
        hushArrival();
        arrived = HeroOf(id);
        Open<YingjieOperationLayer>(HeroOf(id));
    } else if (picker->isPlaced && picker->isPlaced(id)) {
        AskToConfirm(*this, "该英杰已上阵，上华重新设置位置，下滑取消。", [this, id] { choose(id); });
    } else {
        choose(id);
    }
}

void YingjieLayer::choose(std::int64_t id)
{
    if (picker->goOn)
        return picker->goOn(*this, id);
    removeFromParent();
    picker->choose(id);
}

void YingjieLayer::hushArrival()
{
    if (arrived)
        game.SoundEngine.stopEffect(ArrivalSound(*arrived));
}
