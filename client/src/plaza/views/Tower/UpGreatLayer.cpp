#include "client/src/plaza/views/Tower/UpGreatLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Tower.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/LingLongData.h"
#include "client/src/plaza/store/Reward.h"

// What it can be paid with.
struct UpGreatLayer::Way {
    std::int32_t currency;
    std::string_view name;
    std::int64_t (*price)(std::int32_t space);
};

const UpGreatLayer::Way UpGreatLayer::ways[] = {
    {ENUM::OPEARTTYPE::XIANSHI, "仙石", LingLongData::getXianShiToExpand},
    {ENUM::OPEARTTYPE::QIYUN, "汽运", LingLongData::getQiYunToExpand},
};

void UpGreatLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        const LingLongData& tower = game.DataCoreHandle.LingLongData;
        Menu menu;
        for (const Way& way : ways)
            menu.push_back(
                When(tower.space < LingLongData::mostSpaces,
                     {FormatText("扩充到可容纳%d人，需要消耗%d%s", tower.space + 1, way.price(tower.space), way.name),
                      [this, &way] { TouchButtonEvent(way); }}));
        return menu;
    });
}

void UpGreatLayer::TouchButtonEvent(const Way& way)
{
    const LingLongData& tower = game.DataCoreHandle.LingLongData;
    AskToConfirm(*this,
                 FormatText("是否消耗%d%s将玲珑塔的塔内空间扩充到可容纳%d人修炼。", way.price(tower.space), way.name,
                            tower.space + 1),
                 [this, &way] { Expand(way); });
}

void UpGreatLayer::Expand(const Way& way)
{
    LingLongData& tower = game.DataCoreHandle.LingLongData;
    if (game.GlobalUserItem.Lever < LingLongData::getLeverToExpand(tower.space))
        return showToast(game, "玩家等级不足");
    if (NumOwned(game, way.currency) < way.price(tower.space))
        return showToast(game, FormatText("%s不足", way.name));
    const auto done = [this, &tower, space = tower.space + 1] {
        tower.space = space;
        showToast(game, FormatText("扩充成功，玲珑塔现已可容纳%d人修炼", tower.space));
    };
    Request(c2s_exquisite_expend{.opType = 1, .type = way.currency}, "正在获取数据，请稍后...",
            {{ENUM::MESSAGECODE::expendSuccess, done}});
}
