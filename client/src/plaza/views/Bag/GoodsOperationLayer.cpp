/*
 * Offers what can be done with one item and carries it out with the server. A touched entry leads
 * to a question or an amount, then to a request; these requests pass through Ask, which sorts out
 * refusals before anything else runs. Operate and Compose handle the answers for an item, Welcome
 * those for a summoned hero, and Finish announces a success and goes back to the list. The item is
 * looked up by id at each step, since the bag may change between them. `found` holds what a chest
 * contained until it can be told.
 */
#include "client/src/plaza/views/Bag/GoodsOperationLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/store/TipDataHandle.h"
#include "client/src/plaza/views/Bag/ItemMaking.h"
#include "client/src/plaza/views/Bag/ItemResult.h"
#include "client/src/plaza/views/Heroes/YingjieOperationLayer.h"

using namespace ENUM::OPEARTTYPE;

namespace {

constexpr const char* successCue = "sound/operation/Bag/OperatSuc.ogg";

// A card can be summoned if its hero is not there yet or stands in a lower realm. With the hero in
// realm 3, a card of realm 4 will do, one of realm 3 will not.
bool canSummon(const Game& game, const BagItemRecord& item)
{
    if (!item.IsCards || !item.MyYingJieID)
        return false;
    const HeroRecord* hero = game.DataCoreHandle.Heroes.GetHeroByID(*item.MyYingJieID);
    return !hero || hero->boundry < item.JingJie;
}

std::string heroText(const HeroRecord& hero)
{
    const std::string realm = yl::transferBoundry(hero.boundry);
    if (hero.Lever >= ENUM::MAX_VALUE::HEROLEVER)
        return FormatText("%s,%s，等级：%d，已满级", hero.name, realm, hero.Lever);
    // What is still lacking is the difference: 300 of 1000 gives 700.
    return FormatText("%s,%s，等级：%d，升级所需经验：%d", hero.name, realm, hero.Lever, hero.Exp.max - hero.Exp.cur);
}

// A long choice stands in three columns.
BindOptions gridFor(std::size_t entries, const char* prompt)
{
    constexpr int shortest = 10;
    const int all = static_cast<int>(entries);
    // Rounds up: 30 entries make 10 rows, which is not yet long, so they stand in one column of
    // 30. With 31 there are 11 rows, and the grid becomes 3 by 11. Short choices still get a
    // height of 10.
    const int rows = (all + 2) / 3;
    const bool isLong = rows > shortest;
    return {.Num_W = isLong ? 3 : 1, .Num_H = isLong ? rows : std::max(all, shortest), .prompt = prompt};
}

} // namespace

// Making something else of an item. If it can become several things, the player chooses.
struct GoodsOperationLayer::Transformation {
    const char* name;
    // An empty result means that the item cannot be transformed in this way, and the entry is then
    // not offered.
    std::vector<ItemMaking> (*makings)(const BagItemRecord& item);
    const char* choice;
    const char* amount;
    const char* wait;
    // Composing has a reply of its own, which is why the method that sends the request is part of
    // the table.
    void (GoodsOperationLayer::*make)(const c2s_use_item& operation, std::string_view wait);
};

const GoodsOperationLayer::Transformation GoodsOperationLayer::transformations[] = {
    {"转换", Conversions, "请选择要转换的物品", "转换数量", "正在转换，请稍后...", &GoodsOperationLayer::Operate},
    {"分解", Decompositions, "请选择要分解的物品", "分解数量", "正在分解，请稍后...", &GoodsOperationLayer::Operate},
    {"合成", Compositions, "请选择要合成的物品", "合成数量", "正在合成，请稍后...", &GoodsOperationLayer::Compose},
};

const BagItemRecord* GoodsOperationLayer::Item() const
{
    return game.DataCoreHandle.Bag.GetBagItemByID(item_id);
}

void GoodsOperationLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.DataCoreHandle.Tips.onOpenCard(item_id);
    // The contents of a chest come as a message of their own. Listening from the start catches
    // them even if they arrive before the reply to the request.
    Hear<s2c_baoxiang_result>(
        [this](const Received<s2c_baoxiang_result>& contents) { found.emplace(contents.begin(), contents.end()); });
    ShowMenu({.Num_W = 2, .Num_H = 7, .whenEmpty = "没有物品"}, [this] { return Operations(); });
}

Menu GoodsOperationLayer::Operations()
{
    const BagItemRecord* item = Item();
    if (!item)
        return {};
    Menu menu{{}, // the first row stays empty
              {},
              When(item->IsGoods && item->Effect, {"使用", [this] { TouchUse(); }}),
              When(canSummon(game, *item), {"召唤", [this] { TouchSummon(); }})};
    // `each` may be captured by reference because the table is static.
    for (const Transformation& each : transformations)
        menu.push_back(When(!each.makings(*item).empty(), {each.name, [this, &each] { TouchTransform(each); }}));
    menu.push_back({"出售", [this] { TouchSell(); }});
    menu.push_back(When(item->IsCards && !item->CanResolve.empty(),
                        {FormatText("分解全部%s卡牌", item->Name), [this] { TouchDecomposeAll(); }}));
    return menu;
}

void GoodsOperationLayer::TouchUse()
{
    const BagItemRecord& item = *Item();
    // The effect is copied, so confirming does not depend on the record still being there. It has
    // a value here, as the entry is offered only for items with one.
    AskAmount(*this, FormatText("你选择了使用%s，上滑确认，下滑取消。", item.Name), "使用数量", item.Num,
              [this, effect = *item.Effect](std::int32_t num) { Use(effect, num); });
}

void GoodsOperationLayer::Use(std::int32_t effect, std::int32_t num)
{
    // Experience for a hero needs a hero first; Feed sends the request once he is chosen.
    if (effect == ADDHEROEXP)
        return ChooseHero(num);
    // Only a player at the highest level is turned away, and only for his own experience; the item
    // is then not spent.
    if (effect != ADDUSEREXP || game.GlobalUserItem.Lever < ENUM::MAX_VALUE::USERLEVER)
        return Operate({item_id, effect, num, nobody}, "正在使用，请稍后...");
    showToast(game, "已满级");
    ReturnToOpener();
}

void GoodsOperationLayer::ChooseHero(std::int32_t num)
{
    ShowSubMenu({.Num_H = 10, .whenEmpty = "没有英杰"}, [this, num] {
        Menu heroes;
        for (const HeroRecord& hero : game.DataCoreHandle.Heroes.HeroList)
            heroes.push_back({heroText(hero), [this, num, id = hero.ID] { Feed(id, num); }, hero.ID});
        return heroes;
    });
}

void GoodsOperationLayer::Feed(std::int32_t hero_id, std::int32_t num)
{
    const HeroRecord& hero = *game.DataCoreHandle.Heroes.GetHeroByID(hero_id);
    // Heroes at the highest level are listed too, so they are refused here, before an item is
    // spent on them. The choice stays open.
    if (hero.Lever >= ENUM::MAX_VALUE::HEROLEVER)
        return showToast(game, hero.name + "已满级");
    Operate({item_id, ADDHEROEXP, num, hero_id}, "加载中，请稍后...");
}

void GoodsOperationLayer::TouchSummon()
{
    const BagItemRecord& item = *Item();
    const std::string question =
        FormatText("确认要召唤%s为你的英杰吗？%s的当前境界是（%s）注，若该英杰以存在，召唤后现有境界会被替换",
                   item.Name, item.Name, yl::transferBoundry(item.JingJie));
    // The hero's id is copied now, because the card that names him may be gone from the bag when
    // the reply comes.
    AskToSpend(*this, question, {item_id, 1}, [this, hero = *item.MyYingJieID] {
        Ask<s2c_bag_operate_result>(c2s_use_item{item_id, CALLHERO, 1, nobody}, "正在召唤，请稍后...",
                                    [this, hero](const auto&) { Welcome(hero); });
    });
}

void GoodsOperationLayer::TouchTransform(const Transformation& transformation)
{
    const std::vector<ItemMaking> makings = transformation.makings(*Item());
    // With a single product there is nothing to choose, so the question follows at once.
    if (makings.size() == 1)
        return AskToMake(makings.front(), transformation);
    ShowSubMenu(gridFor(makings.size(), transformation.choice), [this, &transformation] {
        Menu products;
        const BagItemRecord* item = Item();
        // The products are worked out anew for the submenu, and none are listed if the item has
        // gone meanwhile.
        for (const ItemMaking& making : item ? transformation.makings(*item) : std::vector<ItemMaking>{})
            products.push_back(
                {making.Name, [this, making, &transformation] { AskToMake(making, transformation); }, making.ID});
        return products;
    });
}

void GoodsOperationLayer::AskToMake(const ItemMaking& making, const Transformation& transformation)
{
    // `making` is copied, since it may come from a vector that ends with the caller. The
    // transformation is static and can be referred to.
    AskAmount(*this, making.question, transformation.amount, making.most, [=, this, &transformation](std::int32_t num) {
        (this->*transformation.make)({item_id, making.effect, num, making.target}, transformation.wait);
    });
}

void GoodsOperationLayer::TouchSell()
{
    if (!game.GuideHandle.EndShop())
        return showToast(game, "需要完成商城引导才能出售");
    const BagItemRecord& item = *Item();
    // The price is that of one piece; how many are sold is asked afterwards.
    const std::string question =
        FormatText("你选择了卖出%d%s%s，卖出后获得：%d灵石", 1, item.Quantifier, item.Name, item.SellAndGet);
    AskAmount(*this, question, "卖出数量", item.Num, [this](std::int32_t num) {
        Operate({item_id, SELLOUT, num, nobody}, "正在出售，请稍后...");
    });
}

void GoodsOperationLayer::TouchDecomposeAll()
{
    const BagItemRecord& item = *Item();
    const std::string question =
        FormatText("分解所有含有%s的不同境界的卡牌成为%s星魂，上滑确认，下滑取消。", item.Name, item.Name);
    const c2s_use_all_item operation{item_id, DECOMPOSE, item.CanResolve.front().ID};
    AskToSpend(*this, question, {item_id, 1}, [this, operation] {
        const BagDataHandle& bag = game.DataCoreHandle.Bag;
        // The bag is counted while the request is being prepared, before it is sent. The gain is
        // the difference from this count, so counting later would miss what had already arrived.
        Ask<s2c_bag_operate_result>(operation, "正在分解，请稍后...",
                                    [this, &bag, before = bag.CountAll()](const auto&) {
                                        Finish("分解成功，获得：" + GetRewardInfo(game, bag.GainedSince(before)));
                                    });
    });
}

template <class Reply, class Message, class Done>
void GoodsOperationLayer::Ask(const Message& operation, std::string_view wait, Done done)
{
    // Clears what earlier actions changed in the heroes' power, so that Finish speaks only of
    // changes since this request.
    game.DataCoreHandle.Heroes.ForgetHeroPowerChange();
    Request<Reply>(operation, wait, [this, done = std::move(done)](const Reply& answer) {
        // A result of 0 is a refusal: `done` is not called, and the layer stays open.
        if (answer.result == 0)
            showToast(game, "操作异常");
        else
            done(answer);
    });
}

void GoodsOperationLayer::Operate(const c2s_use_item& operation, std::string_view wait)
{
    const std::vector<RuneRecord>& runes = game.DataCoreHandle.Runes.FuWenItems;
    // Must precede the request, or the contents of an earlier chest would be told as those of this
    // one.
    found.reset();
    Ask<s2c_bag_operate_result>(operation, wait, [=, this, &runes, before = runes.size()](const auto&) {
        if (operation.effect != BOX)
            return Finish(ItemResult(game, operation));
        game.SoundEngine.playEffect(successCue); // it is open
        const auto tell = [=, this, &runes] {
            std::string contents;
            // Runes from `before` on are the new ones: with 4 before and 6 now, those at 4 and 5
            // are named. This needs new runes to be appended at the end.
            for (std::size_t index = before; index < runes.size(); ++index)
                contents += "1颗" + runes[index].Name + ","; // they are no items, and come by themselves
            for (const ItemAmount& item : *found)
                contents += GetRewardInfoByID(game, item.item_id, item.num) + ",";
            Finish(ItemResult(game, operation, contents));
        };
        // The contents may have come before or after the reply. `tell` reads `found`, so it must
        // not run until they are there.
        if (found)
            tell();
        else
            Await<s2c_baoxiang_result>(wait, tell);
    });
}

void GoodsOperationLayer::Compose(const c2s_use_item& operation, std::string_view wait)
{
    Ask<s2c_combine_result>(operation, wait, [this](const s2c_combine_result& answer) {
        // The server may accept the request and the composition still fail; then no products are
        // counted, and the player goes back without the success cue.
        if (answer.num > 0)
            return Finish("合成成功，获得：" + GetRewardInfoByID(game, answer.item_id, answer.num));
        showToast(game, "合成失败");
        ReturnToOpener();
    });
}

void GoodsOperationLayer::Finish(const std::string& result)
{
    game.SoundEngine.playEffect(successCue);
    showToast(game, result, 3);
    game.DataCoreHandle.Heroes.SpeakHeroPowerChange();
    ReturnToOpener();
}

void GoodsOperationLayer::Welcome(std::int32_t hero_id)
{
    game.DataCoreHandle.Tips.AskAgain(ENUM::REQ_TYPE::TASK); // some want so many heroes
    game.SoundEngine.playEffect(successCue);
    if (!game.DataCoreHandle.Heroes.GetHeroByID(hero_id)) // he is still on his way
        return ReturnToOpener();
    // The parent is still needed to open the hero's screen, so this layer removes itself only
    // afterwards.
    dynamic_cast<ViewBase&>(*parent()).Open<YingjieOperationLayer>(hero_id); // his menu leads back to the list
    removeFromParent();
}
