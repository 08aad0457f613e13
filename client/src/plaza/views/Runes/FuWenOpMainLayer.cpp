/*
 * Shows one rune as a menu of its bonuses and of the actions its state allows, built from the
 * store by Entries. An action sends a request, mostly after a question, and the lambda for the
 * success code tells the outcome. Extracting and combining also take the used rune out of the
 * local store and return to the opener. Where the power of a hero may change, the old change is
 * forgotten before the request and the new one spoken after the answer.
 */
#include "client/src/plaza/views/Runes/FuWenOpMainLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Runes.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/views/Runes/RuneLines.h"

#include <algorithm>

using namespace FangShiData;

const RuneRecord& FuWenOpMainLayer::Rune() const
{
    return game.DataCoreHandle.Runes.GetRuneByID(rune_id);
}

void FuWenOpMainLayer::onEnter()
{
    FuWenViewBase::onEnter();
    // The hero pointer becomes a bool: a rune whose hero is found counts as carried. A carried
    // rune offers no locking, extracting or converting, so its menu can be empty until it has a
    // line, and the text then asks to strengthen it first.
    const bool isCarried = game.DataCoreHandle.Heroes.GetHeroByID(Rune().hero_id);
    ShowMenu({.Num_H = 10, .whenEmpty = isCarried ? "请先强化" : "没有符文"}, [this] { return Entries(); });
}

Menu FuWenOpMainLayer::Entries()
{
    // Lines use their own numbers 1 to 9 as keys, so these start above them. Lock and unlock get
    // different keys although they share one action.
    enum Key { Lock = 10, Unlock }; // those below are the lines
    const RuneRecord& rune = Rune();
    // A record with ID 0 stands for no rune. The empty menu lets the text chosen in onEnter take
    // its place.
    if (rune.ID == 0)
        return {};
    const HeroRecord* hero = game.DataCoreHandle.Heroes.GetHeroByID(rune.hero_id);
    const bool isHoly = rune.level_holy >= 0;
    const auto lock = [this] { TouchLock(); };
    Menu menu{
        When(rune.level_holy >= 1, {FormatText("%d级圣文", rune.level_holy)}),
        When(CanCombine(rune), {"圣文合成", [this] { TouchCombine(); }}),
        When(!hero, rune.locked ? MenuEntry{"解锁", lock, Unlock} : MenuEntry{"上锁", lock, Lock}),
        When(!hero && !rune.locked && !isHoly, {"萃取", [this] { TouchExtract(); }}),
        When(!hero, {"物法加成等级转换", [this] { TouchTransform(Rune()); }}),
    };
    // HolyAdd gives a percentage, turned here into a factor: 5 becomes (100 + 5) / 100 = 1.05.
    // Without a value the factor is 1, which leaves the lines as they are.
    const double holy = (100 + HolyAdd(rune.level_holy, rune.grade).value_or(0)) / 100;
    for (const std::int32_t line : spokenLines) {
        const std::int32_t times = rune.level.at(static_cast<std::size_t>(line - 1));
        const bool isAdded = times > 0;
        menu.push_back(When(isAdded, {LineText({rune.type, line, times, holy}, hero)}));
        menu.push_back(When(isAdded, {"上华使用虚空道纹清除本条加成", [this, line] { TouchClean(line); }, line}));
    }
    return menu;
}

void FuWenOpMainLayer::TouchLock()
{
    const auto done = [this] { showToast(game, "操作成功"); };
    // One request serves both directions: it carries the opposite of the present state, and the
    // same code reports success for either.
    Request(c2s_rune_lock{rune_id, Rune().locked == 0}, runeWait, {{ENUM::MESSAGECODE::LockSucces, done}});
}

void FuWenOpMainLayer::TouchExtract()
{
    const std::string name = Rune().Name;
    AskToConfirm(*this, FormatText("确认要消耗1颗%s萃取10点%s精粹吗？", name, name), [this] {
        const auto done = [this] {
            PlaySound("UpSkillLevelSuc.ogg");
            // The rune is used up, so it leaves the store before the opener comes back. Otherwise
            // a list there could still offer it.
            game.DataCoreHandle.Runes.Remove(rune_id);
            showToast(game, "萃取成功");
            ReturnToOpener();
        };
        Request(c2s_rune_extract{rune_id}, runeWait, {{ENUM::MESSAGECODE::ExtaractSucces, done}});
    });
}

void FuWenOpMainLayer::TouchClean(std::int32_t line)
{
    const std::int32_t times = Rune().level.at(static_cast<std::size_t>(line - 1));
    const std::string question =
        FormatText("确认要使用1缕虚空道纹将本条属性清除吗？本条属性已附加过%d次，一旦清除符文将掉"
                   "落%d强化等级。",
                   times, times);
    // Cleaning a line costs as many levels as it was added times. The level to expect is worked
    // out before the request goes out: level 35 with a line added 8 times gives 27. If the store
    // already shows that level at the answer, the power is spoken at once, else after the next
    // rune message.
    AskToSpend(*this, question, {voidMark, 1}, [this, line, times] {
        const auto done = [this, name = Rune().Name, level = Rune().TrueLever - times] {
            PlaySound("UpSkillLevelSuc.ogg");
            showToast(game, FormatText("成功清除，%s已掉落到%d级。", name, level));
            OnceChanged(Rune().TrueLever == level, [this] { game.DataCoreHandle.Heroes.SpeakHeroPowerChange(); });
        };
        game.DataCoreHandle.Heroes.ForgetHeroPowerChange();
        Request(c2s_rune_clean{rune_id, line}, runeWait, {{ENUM::MESSAGECODE::CleanSuccess, done}});
    });
}

// Two holy runes become one of the next grade.
bool FuWenOpMainLayer::CanCombine(const RuneRecord& rune) const
{
    constexpr std::ptrdiff_t enough = 6;
    const auto isLikeIt = [&rune](const RuneRecord& other) {
        return other.type == rune.type && other.grade >= rune.grade;
    };
    // The count takes in runes of higher grades, carried ones and the rune itself if it is in the
    // list. TouchCombine is stricter about the partner, so this entry can appear and its list
    // still be empty.
    return rune.TrueLever == mostLevels(rune.grade) && rune.level_holy >= combineLevel && rune.grade < lastGrade &&
           std::ranges::count_if(game.DataCoreHandle.Runes.FuWenItems, isLikeIt) >= enough;
}

void FuWenOpMainLayer::TouchCombine()
{
    ShowSubMenu({.Num_H = 10, .whenEmpty = "没有可合成的圣文"}, [this] {
        const RuneRecord& rune = Rune();
        Menu candidates;
        for (const RuneRecord& other : game.DataCoreHandle.Runes.FuWenItems) {
            // The partner must be another free rune of the same type, grade and level, and holy
            // enough. A higher grade, which counts in CanCombine, doesn't fit here.
            const bool fits = other.ID != rune.ID && other.IsFree() && other.type == rune.type &&
                              other.grade == rune.grade && other.level_holy >= combineLevel &&
                              other.TrueLever == rune.TrueLever;
            candidates.push_back(When(fits, {FormatText("%s%d级", RuneName(other), other.level_holy),
                                             [this, id = other.ID] { Combine(id); }, other.ID}));
        }
        return candidates;
    });
}

void FuWenOpMainLayer::Combine(std::int32_t rune_id_2)
{
    // The rune of this screen remains and the second one is dropped from the store. The name told
    // is read when the answer arrives, not when the request is sent.
    const auto done = [this, rune_id_2] {
        PlaySound("UpEquipJieDuanSuc.ogg");
        game.DataCoreHandle.Runes.Remove(rune_id_2);
        showToast(game, "天降异象，神器出世，掌控者创下壮举，成功合成一颗" + RuneName(Rune()));
        game.DataCoreHandle.Heroes.SpeakHeroPowerChange();
        ReturnToOpener();
    };
    game.DataCoreHandle.Heroes.ForgetHeroPowerChange();
    Request(c2s_rune_combine{rune_id, rune_id_2}, runeWait, {{ENUM::MESSAGECODE::SHENGWEN_SUC, done}});
}
