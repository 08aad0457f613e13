#include "client/src/plaza/views/Battle/PushedBattles.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/JsonText.h"
#include "client/src/plaza/store/Invitations.h"
#include "client/src/plaza/views/Arena/TimeCues.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"

#include <algorithm>

namespace {

enum When { Never, AtStart, AtReturn, Always };

struct PushedKind {
    std::int32_t battle_type;
    BattleType type;
    When beginSound;
    When tellsOpponent;
};

constexpr PushedKind kinds[] = {
    {4, BattleType::QieCuo, Never, Never},
    {7, BattleType::Destiny, Always, Always},
    {8, BattleType::WanXian, Never, AtStart},
    {9, BattleType::ZhenMing, Always, Always},
    {10, BattleType::ZhenMing, Always, Always}, // the teams' contest
    {12, BattleType::TeamMapBattle, AtReturn, Always},
};

const PushedKind* find(const s2c_battle_start& start)
{
    const auto* kind = std::ranges::find(kinds, start.battle_type, &PushedKind::battle_type);
    return kind == std::end(kinds) ? nullptr : kind;
}

bool applies(When when, bool isReturn)
{
    return when == Always || when == (isReturn ? AtReturn : AtStart);
}

void tellOpponent(Game& game, const s2c_battle_start& start, bool isAttacker)
{
    const BattleTeamsInfo teams = readJsonText<BattleTeamsInfo>(start.heros_info).value_or(BattleTeamsInfo{});
    showToast(game, "掌控者您本次的对手是，" + (isAttacker ? teams.nickname_d : teams.nickname_a));
}

// The player is in one battle of a kind at a time. Of an earlier one nothing more would come.
void leaveUnfinished(const Game& game, BattleType type)
{
    for (ViewBase* view : game.appdf.GetAllBaseView()) {
        const auto* battle = dynamic_cast<const BattleLayer*>(view);
        if (battle && battle->isFighting(type))
            view->removeFromParent();
    }
}

} // namespace

bool isPushed(const s2c_battle_start& start)
{
    return find(start) != nullptr;
}

bool isPushed(BattleType type)
{
    return std::ranges::find(kinds, type, &PushedKind::type) != std::end(kinds);
}

void OpenPushedBattle(ViewBase& hub, const s2c_battle_start& start, std::optional<std::int32_t> rejoinedAt)
{
    const PushedKind* kind = find(start);
    if (!kind)
        return; // it answers a screen
    Game& game = hub.game;
    if (kind->type == BattleType::QieCuo)
        game.appdf.stopTimer(sparringTimer);
    const auto open = [&hub, &game, kind, start, rejoinedAt] {
        const bool isAttacker = start.view == 1;
        leaveUnfinished(game, kind->type);
        hub.Open<BattleLayer>(BattleOpening{.type = kind->type, .ZhuDongChallengeFlag = isAttacker}, start,
                              rejoinedAt.value_or(1));
        if (applies(kind->tellsOpponent, rejoinedAt.has_value()))
            tellOpponent(game, start, isAttacker);
    };
    endPlaying(game); // what it holds up comes first
    if (!applies(kind->beginSound, rejoinedAt.has_value()))
        return open();
    PlayCue(hub, "sound/destiny/BeginBattle.ogg", open, rejoinedAt ? Abort::No : CanSkipCues(game));
}
