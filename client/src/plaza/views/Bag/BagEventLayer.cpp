/*
 * Shows the menu of the bag, with a row for each kind of thing, and opens the list behind the one
 * that is touched. What differs between the kinds stands in one table, from which both the menu
 * and TouchCategory work. `opened` remembers the kind whose list lies over the menu, so that
 * SetItemSel can tell whether it has been emptied meanwhile.
 */
#include "client/src/plaza/views/Bag/BagEventLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Bag/BagModes.h"
#include "client/src/plaza/views/Runes/RuneModes.h"

struct BagEventLayer::Category {
    const char* name;
    // A pointer to member names the list without holding it; it is applied to the bag at each use,
    // and so finds what is there at that moment.
    BagDataHandle::List BagDataHandle::*items;
    const char* whenEmpty;
    const char* cue;
};

// In the order in which the player hears them.
const BagEventLayer::Category BagEventLayer::categories[] = {
    {"物品", &BagDataHandle::GoodsItemsList, "没有物品", "sound/operation/Bag/EnterGood.ogg"},
    {"材料", &BagDataHandle::MaterialItems, "没有材料", "sound/operation/Bag/EnterMaterial.ogg"},
    {"卡牌", &BagDataHandle::CardsItems, "没有卡牌", "sound/operation/Bag/EnterCard.ogg"},
    {"星魂", &BagDataHandle::SoulStartItems, "没有星魂", "sound/operation/Bag/EnterStarSoul.ogg"},
    {"家园物品", &BagDataHandle::HomeLandItems, "没有家园物品", "sound/operation/Bag/EnterMaterial.ogg"},
};

void BagEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/Bag/Enter.ogg");
    ShowMenu({.Num_W = 2, .Num_H = 7}, [this] {
        Menu menu(2); // the first row stays empty
        // Capturing by reference holds up because the table is static and outlives the menu.
        for (const Category& category : categories)
            menu.push_back({category.name, [this, &category] { TouchCategory(category); }});
        menu.push_back(
            When(game.GlobalUserItem.Lever >= FangShiData::firstLevel, {"装备符文", [this] { OpenOwnRunes(*this); }}));
        const auto showDebts = [this] {
            Open<GoodsItemsLayer>(Debts());
            game.SoundEngine.playEffect("sound/operation/Bag/EnterStarSoul.ogg");
        };
        menu.push_back(When(!game.DataCoreHandle.Bag.NegativePropItems.empty(), {"查询负数道具", showDebts}));
        return menu;
    });
}

void BagEventLayer::TouchCategory(const Category& category)
{
    // An empty kind is only announced, and `opened` stays as it was.
    if ((game.DataCoreHandle.Bag.*category.items).empty())
        return showToast(game, category.whenEmpty);
    opened = &category;
    Open<GoodsItemsLayer>(OwnItems(category.items, category.whenEmpty));
    game.SoundEngine.playEffect(category.cue);
}

// Who has used up the last thing of a kind begins again with the first kind.
void BagEventLayer::SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek)
{
    // `opened` is null until a list has been opened and again after onActive, and then the
    // requested selection passes through unchanged.
    const bool isUsedUp = opened && (game.DataCoreHandle.Bag.*opened->items).empty();
    PlazaViewBase::SetItemSel(isUsedUp ? GetItemSelByID(1) : ItemSel, Is_Speek);
}
