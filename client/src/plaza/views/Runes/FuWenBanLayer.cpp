/*
 * Collects the player's choices for one strengthening of a rune and hands them, as one filled
 * request, to the callback that came with the screen. Entering leads to the protections, with a
 * menu about essences before them if those run short; a protected try may pass through two more
 * menus that keep a bonus out. The paths that end in a strengthening meet in Ask, which puts the
 * last question, closes the screen and calls the callback. The menus keep only the rune's id and
 * read its record from the store anew.
 */
#include "client/src/plaza/views/Runes/FuWenBanLayer.h"

#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/yl/ShowDialog.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/views/Runes/RuneModes.h"

using namespace FangShiData;

std::string StrengthenQuestion(const Stone& stone, std::int32_t level)
{
    return FormatText("你选择使用%s强化，本次强化成功几率为%d%%确认要强化吗？", stone.name, stone.chance(level));
}

bool IsShortOfEssence(const Game& game, const RuneRecord& rune)
{
    constexpr std::int32_t enough = 10;
    // Below essenceLevel the essences don't matter, however few there are. From there on 9 are too
    // few and 10 are enough.
    return rune.TrueLever >= essenceLevel && NumOfEssence(game, rune.type) < enough;
}

const RuneRecord& FuWenBanLayer::Rune() const
{
    return game.DataCoreHandle.Runes.GetRuneByID(rune_id);
}

void FuWenBanLayer::onEnter()
{
    FuWenViewBase::onEnter();
    if (IsShortOfEssence(game, Rune()))
        ShowEssences();
    else
        ShowProtections(Speak::Now);
}

void FuWenBanLayer::ShowEssences()
{
    ShowMenu({}, [this] {
        return Menu{{"萃取精粹", [this] { OpenOwnRunes(*this); }},
                    {"直接强化", [this] { ShowProtections(Speak::Append); }}};
    });
}

void FuWenBanLayer::ShowProtections(Speak IsSpeak)
{
    ShowMenu({.Is_Speek = IsSpeak, .whenEmpty = "掌控者,该符文已到达强化等级上限。"}, [this] {
        const Protection* protection = ProtectionAt(Rune().TrueLever);
        // An empty menu brings up the whenEmpty text. It covers both a level without a protection
        // and a rune at the top level of its grade.
        if (!protection || Rune().TrueLever >= mostLevels(Rune().grade))
            return Menu{};
        return Menu{
            {FormatText("使用1颗%s强化，使用后若本次失败，强化等级随机掉落0到%d级。", protection->name,
                        protection->worst),
             [this] { TouchProtected(); }},
            {"不增加任何道具强化，若强化失败，符文直接掉落到0级。", [this] { TouchUnprotected(); }},
        };
    });
}

void FuWenBanLayer::TouchProtected()
{
    constexpr std::int32_t firstBan = 30, lastBan = 49;
    const std::int32_t level = Rune().TrueLever;
    // The entry that leads here exists only where ProtectionAt found something, so the pointer is
    // used without a test. A 0 among the items is an unfilled place and costs nothing.
    for (const std::int32_t item : ProtectionAt(level)->items)
        if (item != 0 && !HasEnough(game, {item, 1}))
            return;
    // Both ends belong to the range: level 29 goes straight to the question, while 30 and 49 get
    // the menu of bans first.
    if (level >= firstBan && level <= lastBan)
        ShowBans();
    else
        Ask({.type = c2s_rune_strengthen::Protected});
}

void FuWenBanLayer::TouchUnprotected()
{
    const auto answer = [this](bool confirmed) {
        // The step keeps its defaults, so it names neither a protection nor a ban. Ask then puts
        // its own question, the second that the player must confirm on this path.
        if (confirmed)
            Ask({});
    };
    yl::ShowDialog(*this, "你确认要选择直接强化吗，若强化失败，符文等级归零。", answer,
                   {.queryType = QueryType::Question});
}

void FuWenBanLayer::ShowBans()
{
    ShowSubMenu({}, [this] {
        return Menu{
            {"使用一道断空法则强化，当强化成功时，可屏蔽一种加成属性不随机附加到符文。",
             [this] { ShowBanList(c2s_rune_strengthen::Attribute); }},
            {"使用一道断界法则强化，当强化成功时，可屏蔽一种加成类型不随机附加到符文。",
             [this] { ShowBanList(c2s_rune_strengthen::Way); }},
            {"不使用法则，直接强化。", [this] { Ask({.type = c2s_rune_strengthen::Protected}); }},
        };
    });
}

void FuWenBanLayer::ShowBanList(std::int32_t banType)
{
    ShowSubMenu({}, [this, banType] {
        // These are the names for a ban by way. For a ban by attribute they are overwritten in
        // place with the names of the rune's attributes, and since transform doesn't lengthen the
        // vector, AttributesOf may give no more than three.
        std::vector<std::string> names{"屏蔽属性增加", "屏蔽属性加成", "屏蔽属性百分比"};
        if (banType == c2s_rune_strengthen::Attribute)
            std::ranges::transform(AttributesOf(Rune().type), names.begin(), &RuneAttribute::name);
        Menu bans;
        for (const std::string& name : names) {
            // Ids count from 1 in the order of the names: the menu is still empty at the first
            // name, which gives 0 + 1 = 1, and the third gets 3.
            const auto banId = static_cast<std::int32_t>(bans.size()) + 1;
            bans.push_back({name, [this, banType, banId, name] {
                                Ask({banId, banType, c2s_rune_strengthen::Protected}, name);
                            }});
        }
        return bans;
    });
}

void FuWenBanLayer::Ask(c2s_rune_strengthen step, const std::string& banned)
{
    std::string question = StrengthenQuestion(stone, Rune().TrueLever);
    if (!banned.empty())
        question += ",本次屏蔽的属性为" + banned;
    // The type arrives holding just the choice of protection. Adding the stone's own type makes
    // one number carry both, so this must happen exactly once for each step.
    step.type += stone.type;
    step.rune_id = rune_id;
    AskToConfirm(*this, question, [this, step] {
        // The item for a ban is looked for only after the player confirms. If it's lacking, the
        // screen stays open and the callback isn't called.
        if (step.banType != c2s_rune_strengthen::Nothing && !HasEnough(game, {banItem(step.banType), 1}))
            return;
        removeFromParent();
        choose(step);
    });
}
