/*
 * Runs the rune slot of one piece of equipment, as a menu that depends on whether the store holds
 * a rune for this hero and type. An empty slot opens a list of fitting runes; a filled one offers
 * details, strengthening by stone, holy strengthening and removal. Ordinary strengthening goes
 * straight to a question at levels without a protection, and otherwise through FuWenBanLayer,
 * which hands back the finished step; both end in Strengthen. After a rune is set in or taken off,
 * the menu is shown again only once the store has caught up.
 */
#include "client/src/plaza/views/Runes/FuWenQiangHuaMainLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Runes.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/views/Runes/FuWenBanLayer.h"
#include "client/src/plaza/views/Runes/FuWenOpMainLayer.h"
#include "client/src/plaza/views/Runes/RuneModes.h"

#include <algorithm>

using namespace FangShiData;

namespace {

// The levels, items and amounts in this text are written by hand and not taken from FangShiData. A
// change to those tables has to be repeated here.
constexpr const char* rules =
    "1、每件装备可以镶嵌一颗对应的符文：武器镶嵌日曜符文，护手镶嵌月曜符文，鞋子镶嵌星曜符文，腰带镶嵌辰曜符文，头盔镶"
    "嵌阴曜符文，衣服镶嵌阳曜符文。"
    "2、日曜、月曜、星曜符文增加物理攻击、法术攻击和速度，辰曜、阴曜、阳曜符文增加物理防御、法术防御和生命。"
    "3、符文每强化成功一次，就随机附加一条属性加成，最高可强化到50级。"
    "4、符文达到50级，并且有单条属性附加过20次以上，可以开启圣文强化。圣文等级越高，所有属性加成提高得越多，1级提高百分"
    "之"
    "5。开启以后符文仍可强化和掉级，圣文不会关闭。"
    "5、强化需要残缺道纹或法则道纹，残缺道纹便宜，成功率也低。"
    "6、不使用保护道具，强化失败后符文等级归零。"
    "7、20到29级使用1颗星魂精魄，失败后只掉落0到1级。"
    "8、1缕虚空道纹可以清除一条属性加成，这条属性附加过多少次，符文就掉落多少级，建议30级以后使用。"
    "9、30到39级使用1颗星魂结晶，失败后只掉落0到2级。"
    "10、40到49级使用星魂精魄和星魂结晶各1颗，失败后只掉落0到2级。"
    "11、40到49级强化失败时，5到10份同种精粹可以防止掉级。精粹从背包里的符文萃取，每颗符文萃取10份，每种符文萃取各自的"
    "精粹。";

std::int32_t typeFor(std::int32_t piece)
{
    // Indexed by piece and giving the rune type: piece 2 takes type 5, piece 5 takes type 3. A
    // piece outside 0 to 5 makes at() throw.
    static constexpr std::array types{1, 2, 5, 6, 4, 3};
    return types.at(static_cast<std::size_t>(piece));
}

} // namespace

FuWenQiangHuaMainLayer::FuWenQiangHuaMainLayer(Game& game, std::int32_t hero_id, std::int32_t piece)
    : FuWenViewBase(game), hero_id(hero_id), piece(piece), type(typeFor(piece))
{
}

const RuneRecord* FuWenQiangHuaMainLayer::FuWenItem() const
{
    return game.DataCoreHandle.Runes.GetHeroIsOnFuWen(hero_id, type);
}

std::string FuWenQiangHuaMainLayer::PieceName() const
{
    // The hero must be in the store, as the pointer is followed without a test.
    const HeroRecord& hero = *game.DataCoreHandle.Heroes.GetHeroByID(hero_id);
    return FormatText("%s的%s，%s", hero.name, yl::getEquipType(piece),
                      hero.EquipmentList.at(static_cast<std::size_t>(piece)).name);
}

void FuWenQiangHuaMainLayer::onEnter()
{
    FuWenViewBase::onEnter();
    ShowLayer();
}

void FuWenQiangHuaMainLayer::ShowLayer()
{
    ShowMenu({.Num_H = 8, .Is_Speek = Speak::Append}, [this] {
        // The slot is looked up when the menu is built, so the same call serves after setting a
        // rune in and after taking it off.
        const RuneRecord* rune = FuWenItem();
        Menu menu = rune ? TakenSlot(*rune) : EmptySlot();
        menu.push_back(CopyEntry(game, "装备符文说明，上滑复制：", rules));
        return menu;
    });
}

Menu FuWenQiangHuaMainLayer::EmptySlot()
{
    const auto inlay = [this] { TouchInlay(); };
    return {{PieceName() + "还没有镶嵌符文石，上划镶嵌符文", inlay}, {"镶嵌符文", inlay}};
}

// While he goes on strengthening, the player stays with the stone that he uses.
Menu FuWenQiangHuaMainLayer::TakenSlot(const RuneRecord& rune)
{
    constexpr std::int64_t sanctify = 1; // the keys of the others are the items that they take
    const std::int32_t level = rune.TrueLever;
    const std::string name = FormatText("%s已镶嵌%d级%s", PieceName(), level, rune.Name);
    Menu menu;
    // A rune at level 0 has no lines to look at, so its entry only tells what to do and has no
    // action.
    if (level > 0)
        menu.push_back({name + "，上华查看详细", [this, id = rune.ID] { Open<FuWenOpMainLayer>(id); }});
    else
        menu.push_back({name + ",请先强化"});
    menu.push_back(
        When(level >= essenceLevel, {FormatText("当前有%d份%s", NumOfEssence(game, type), EssenceName(type))}));
    // A negative holy level means that the rune isn't holy yet. Level 0 is already holy and gets
    // the entry for raising it.
    if (rune.level_holy >= 0)
        menu.push_back(HolyEntry(rune));
    else
        menu.push_back(When(level >= holyLevel,
                            {"开启圣文强化，需要单条属性强化成功超过20次", [this] { TouchSanctify(); }, sanctify}));
    // A stone is offered while the level is below both its own limit and the top of the grade.
    // With a limit of 20 and a top of 50, the last offer comes at level 19. The lambda's reference
    // is to the entry in the table, not to a copy in the loop.
    for (const Stone& stone : stones)
        menu.push_back(When(level < std::min(stone.below, mostLevels(rune.grade)),
                            {FormatText("%s强化，成功率%d%%", stone.name, stone.chance(level)),
                             [this, &stone] { TouchStrengthen(stone); }, stone.item}));
    menu.push_back(When(level > 11, {"物法加成等级转换", [this] { TouchTransform(*FuWenItem()); }}));
    menu.push_back({"取下符文", [this] { TouchTakeOff(); }});
    return menu;
}

void FuWenQiangHuaMainLayer::TouchInlay()
{
    const std::vector<RuneRecord>& runes = game.DataCoreHandle.Runes.FuWenItems;
    // Two refusals, so the player learns whether he has no runes at all or just none that is free
    // and of this type.
    if (runes.empty())
        return showToast(game, "没有符文");
    if (std::ranges::none_of(runes, [this](const RuneRecord& rune) { return rune.type == type && rune.IsFree(); }))
        return showToast(game, "没有合适的符文");
    Open<GoodsItemsLayer>(
        RunesToInlay(type, [this](GoodsItemsLayer& list, std::int32_t rune_id) { Inlay(list, rune_id); }));
    game.SoundEngine.playEffect("sound/operation/Bag/EnterMaterial.ogg");
}

void FuWenQiangHuaMainLayer::Inlay(GoodsItemsLayer& list, std::int32_t rune_id)
{
    // The request belongs to the list, which is still open when the answer comes. It's closed
    // first, and then the slot is shown as soon as the store has the rune in it.
    const auto done = [this, &list] {
        showToast(game, "镶嵌成功");
        list.removeFromParent();
        OnceChanged(FuWenItem(), [this] { ShowLayer(); });
    };
    list.Request(c2s_rune_equip{hero_id, rune_id, type}, runeWait, {{ENUM::MESSAGECODE::EquipSuccess, done}});
}

void FuWenQiangHuaMainLayer::TouchTakeOff()
{
    // Taking off is the same message as setting in, with nobody as the hero, and it succeeds with
    // the same code. The name is copied now because the slot may be empty by the time of the
    // answer, and here the change to wait for is that it is empty.
    const auto done = [this, name = FuWenItem()->Name] {
        showToast(game, "你已取下" + name + "可在背包查看");
        OnceChanged(!FuWenItem(), [this] { ShowLayer(); });
    };
    Request(c2s_rune_equip{nobody, FuWenItem()->ID, type}, runeWait, {{ENUM::MESSAGECODE::EquipSuccess, done}});
}

void FuWenQiangHuaMainLayer::TouchStrengthen(const Stone& stone)
{
    // Tested before any question, so a player without the stone isn't led through the menus for
    // nothing.
    if (!HasEnough(game, {stone.item, 1}))
        return;
    const RuneRecord& rune = *FuWenItem();
    // No protection at this level means there is nothing to choose, so one question about the
    // stone is enough.
    if (!ProtectionAt(rune.TrueLever))
        return AskToSpend(*this, StrengthenQuestion(stone, rune.TrueLever), {stone.item, 1},
                          [this, &stone, id = rune.ID] { Strengthen({.type = stone.type, .rune_id = id}); });
    // The lambda may run after a further question, so it keeps the rune's id and not a reference
    // to the record.
    const auto choose = [this, &stone, id = rune.ID] {
        Open<FuWenBanLayer>(id, stone, [this](const c2s_rune_strengthen& step) { Strengthen(step); });
    };
    if (!IsShortOfEssence(game, rune))
        return choose();
    AskToConfirm(*this, FormatText("你的%s不足10份，强化失败有几率掉落符文等级，确认继续强化吗？", EssenceName(type)),
                 choose);
}

void FuWenQiangHuaMainLayer::Strengthen(const c2s_rune_strengthen& step)
{
    // The rune is looked up by id when the result arrives, so the text is made from the record as
    // it is then. The string returned here is the answer's text.
    const auto answer = [this, id = step.rune_id](const s2c_rune_strengthen_result& result) {
        return TellStrengthened(game.DataCoreHandle.Runes.GetRuneByID(id), result);
    };
    Request<s2c_rune_strengthen_result>(step, runeWait, answer);
}

std::string FuWenQiangHuaMainLayer::TellStrengthened(const RuneRecord& rune, const s2c_rune_strengthen_result& result)
{
    // The sign of the type tells what happened. Above 0 it is the number of the line added; below
    // 0 it is, negated, the count of essence portions used up; 0 is a plain fall. If a portion
    // were 5 essences, -2 would read as 2 * 5 = 10. The last two both sound as failures.
    PlaySound(result.type > 0 ? "ZhengTuoSuc.ogg" : "ZhengTuoFail.ogg");
    if (result.type > 0)
        return "恭喜强化成功，本次附加属性为" + LineName(type, result.type);
    if (result.type < 0)
        return FormatText("很遗憾，本次强化失败，你消耗了%d份%s，你当前的符文等级是%d",
                          -result.type * s2c_rune_strengthen_result::essencesForLevel, EssenceName(type), result.level);
    return FormatText("很遗憾，本次强化失败，你的%s的符文强化等级掉落到%d级。", rune.Name, result.level);
}

void FuWenQiangHuaMainLayer::TouchSanctify()
{
    const RuneRecord& rune = *FuWenItem();
    // The best single line decides, not the sum of them. This check spares the server a request
    // that would not meet the condition told in the menu.
    if (std::ranges::max(rune.level) < holyLine)
        return showToast(game, "很遗憾，必须某条属性强化成功超过20次才能开启圣文强化。");
    const auto done = [this, name = rune.Name] {
        PlaySound("UpStarSuc.ogg");
        showToast(game, "恭喜掌控者，你的" + name + "开启了圣文强化！");
    };
    Request(c2s_rune_sanctified{rune.ID}, runeWait, {{ENUM::MESSAGECODE::OpenShengWenSucces, done}});
}

MenuEntry FuWenQiangHuaMainLayer::HolyEntry(const RuneRecord& rune)
{
    const std::int32_t next = rune.level_holy + 1;
    const std::optional<double> nextAdd = HolyAdd(next, rune.grade);
    // No HolyAdd for the next level means the rune is at the top, and the condition is false. The
    // arguments are still evaluated then, so the text uses value_or instead of reading an empty
    // optional.
    return When(nextAdd.has_value(),
                {FormatText("当前圣文等级%d，所有符文属性增加百分之%s，强化到%d级所有符文属性增加百分之%s "
                            "，成功率百分之%d，上滑强化",
                            rune.level_holy, HolyAdd(rune.level_holy, rune.grade).value_or(0), next,
                            nextAdd.value_or(0), HolyChance(next)),
                 [this] { TouchStrengthenHoly(); }, holyMark});
}

void FuWenQiangHuaMainLayer::TouchStrengthenHoly()
{
    const RuneRecord& rune = *FuWenItem();
    const std::int32_t before = rune.level_holy;
    // The cost and the fall go by the level that the rune has now, while the chance shown in
    // HolyEntry is that of the level aimed at.
    const Price price{holyMark, HolyCost(before, rune.grade)};
    if (!HasEnough(game, price))
        return;
    const std::string question =
        FormatText("是否使用%d缕法则圣痕强化圣纹等级，本次若强化失败圣文等级掉落到%d", price.num, HolyFall(before));
    AskToSpend(*this, question, price, [this, before, id = rune.ID, name = rune.Name] {
        const auto answer = [this, before, name](const s2c_rune_strengthen_holy_result& result) {
            // Success is judged against the level from before the request, kept by value because
            // the store may already hold the new one. An unchanged level counts as a failure.
            const bool isHigher = result.level > before;
            PlaySound(isHigher ? "ZhengTuoSuc.ogg" : "ZhengTuoFail.ogg");
            return isHigher ? FormatText("恭喜强化成功，当前圣文等级%d", result.level)
                            : FormatText("很遗憾，本次强化失败，你的%s的圣文强化等级掉落到%d级。", name, result.level);
        };
        Request<s2c_rune_strengthen_holy_result>(c2s_rune_strengthen_holy{.rune_id = id}, runeWait, answer);
    });
}
