#include "client/src/plaza/views/Battle/BattleResultLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/network/messages/Destiny.h"
#include "client/src/network/messages/Ladder.h"
#include "client/src/network/messages/ZhenMing.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/Battle/AskToSweep.h"

#include <fmt/ranges.h>

#include <utility>

namespace {

constexpr std::string_view refreshing = "正在刷新数据，请稍后...";

} // namespace

BattleResultLayer::BattleResultLayer(Game& game, BattleResult result, std::function<void()> close)
    : PlazaViewBase(game), result(std::move(result)), kind(kindOf(this->result.opening.type)), close(std::move(close))
{
}

void BattleResultLayer::onEnter()
{
    PlazaViewBase::onEnter();
    onPlayBattleEndEffect();
    ShowLayer();
    switch (kind.asks) {
    case BattleKind::Nothing:
        return;
    case BattleKind::Ladder:
        return AskForRank();
    case BattleKind::Cave:
        return Request<s2c_single_dongtian_state>(c2s_get_my_dongtian{}, refreshing, [] {});
    case BattleKind::Destiny:
        return AskForArena<s2c_arena_my_info>(c2s_arena_my_info{});
    case BattleKind::ZhenMing:
        return AskForArena<s2c_arena_r_my_info>(c2s_arena_r_my_info{});
    }
}

// By the time that he hears the result, the arena below knows of it.
template <class Info, class Ask>
void BattleResultLayer::AskForArena(const Ask& ask)
{
    Request<Info>(
        ask, "正在加载，请稍后。", [this] { TellEntry(); }, [this] { TellEntry(Speak::Append); });
}

// His new rank is part of the result.
void BattleResultLayer::AskForRank()
{
    const auto refused = [this] { TellEntry(Speak::Append); };
    const auto tell = [this](const s2c_battle_rank_info& own) {
        result.rank = own.rank;
        TellEntry();
    };
    const auto ask = [=, this] { Request<s2c_battle_rank_info>(c2s_battle_rank_info{}, refreshing, tell, refused); };
    Request<s2c_battle_rank_list>(c2s_battle_rank_list{}, refreshing, ask, refused);
}

void BattleResultLayer::onPlayBattleEndEffect()
{
    game.SoundEngine.stopMusic();
    const BattleVerdict verdict = Judge(game, result);
    game.SoundEngine.stopEffects(verdictSound); // of the sweep before
    if (!verdict.sound.empty())
        verdictSound = game.SoundEngine.playEffect(verdict.sound);
    words = verdict.words;
    if (result.end.star == s2c_battle_end::swept)
        game.SoundEngine.playEffect("sound/operation/BattleField/SaoDang.ogg");
    if (!result.report.empty() && !verdict.line.empty())
        result.report.push_back(verdict.line);
    if (result.opening.type == BattleType::WanXian && result.end.star == 0)
        for (const ItemAmount& winner : result.end.reward) // named by his role id
            game.DataCoreHandle.WanXianData.Field.LoseTo(winner.num);
    if (kind.isCampaign)
        game.DataCoreHandle.Battles.FlushChapterInfo(result.opening.CheckpointID, result.end.star);
    if (result.opening.saint_type != 0 && result.end.star != s2c_battle_end::notSettled)
        game.DataCoreHandle.XianMenData.saint_type = result.opening.saint_type;
}

// A new level is told before the result of a victory.
void BattleResultLayer::TellLevel(std::function<void()> next)
{
    const std::string text = std::exchange(game.DataCoreHandle.UserLeverChangeDescription, {});
    if (!kind.isCampaign || result.end.star == 0 || text.empty())
        return next();
    speakCallFunc(*this, text, std::move(next), Abort::ByDoubleClick);
}

void BattleResultLayer::ShowLayer()
{
    const auto entries = [this] {
        Menu menu;
        for (const std::string& text : kind.tell(game, result))
            menu.push_back({text});
        const bool isSwept = result.end.star == s2c_battle_end::swept;
        const auto copy = [this] { CopyText(game, fmt::format("{}", fmt::join(result.report, "\n"))); };
        menu.push_back(When(!isSwept, {"查看战报", [this] { ShowReport(); }, 0, copy}));
        menu.push_back(When(result.canSweepAgain, {"继续扫荡", [this] { OnContinueSaoDang(); }}));
        menu.push_back({"确定", [this] { onCloseResultLayer(); }});
        return menu;
    };
    const Speak speaks = !words.empty() ? Speak::Silent : result.isCutShort ? Speak::Append : kind.speaksResult;
    TellLevel([=, this] { ShowMenu({.Num_H = kind.isCampaign ? 5 : 7, .Is_Speek = speaks}, entries); });
    if (!words.empty())
        playEffectCallFunc(
            *this, words, [this] { TellEntry(); }, Abort::ByDoubleClick);
}

void BattleResultLayer::ShowReport()
{
    ShowSubMenu({.Num_H = 7, .isTurnedForwards = true}, [this] {
        Menu lines;
        for (const std::string& line : result.report)
            lines.push_back({line});
        return lines;
    });
}

void BattleResultLayer::OnContinueSaoDang()
{
    AskToSweep(*this, result.opening, [this](const s2c_battle_end& end) {
        result.end = end;
        onPlayBattleEndEffect();
        TellLevel([this] { // he stays where he can sweep on
            game.SpeecherEngine.speak(kind.tell(game, result).front());
            TellEntry(Speak::Append);
        });
    });
}

void BattleResultLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (isInSubMenu())
        return PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
    game.SoundEngine.SoundSlidedDown();
    onCloseResultLayer();
}

void BattleResultLayer::onCloseResultLayer()
{
    if (close)
        return close();
    RemoveSelfEx();
    game.SoundEngine.playMusic("sound/bmg/ChapterAndStageBg.mp3"); // which a sweep has stopped
}
