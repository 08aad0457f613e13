#include "client/src/plaza/store/ZuDuiData.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/SocialDataHandle.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace {

struct MatchedTeam {
    std::int32_t team_id = 0;
    std::string nickname;
    FIELDS(team_id, nickname)
};

} // namespace

ZuDuiData::ZuDuiData(Store& store) : StoreSubject(store)
{
    Pushes& pushes = store.Pushes;
    pushes.Keep<s2c_arena_t_my_info>([this](const s2c_arena_t_my_info& info) {
        setServerData(info);
        if (std::exchange(isStarting, false) && team_id > 0)
            game.DataCoreHandle.SocialData.queryMissed(ChatChannel::Team, team_id);
    });
    pushes.Keep<s2c_arena_t_message>([this](const s2c_arena_t_message& message) { hearMessage(message); });
    pushes.Keep<s2c_arena_t_enter_battle>([this](const s2c_arena_t_enter_battle& reply) {
        if (reply.state < 0)
            state = Idle;
    });
    pushes.Keep<s2c_arena_t_action>(
        [this](const s2c_arena_t_action& order) { isOwnTurn = order.action == ENUM::ArenaTActionType::PickHero; });
    pushes.Keep<s2c_arena_t_hero_pos>([this](const Received<s2c_arena_t_hero_pos>& places) { setBoard(places); });
    pushes.Keep<s2c_arena_t_hero_point>([this](const s2c_arena_t_hero_point& info) { setPoints(info); });
}

void ZuDuiData::OnInitData()
{
    setServerData({.team_id = -1});
    opponent_nickname.clear();
    Board = {};
    isOwnTurn = false;
    heros.clear();
    Points = {};
}

void ZuDuiData::askServer()
{
    isStarting = true;
    game.NetMgr.send(c2s_arena_t_my_info{});
}

void ZuDuiData::setServerData(const s2c_arena_t_my_info& info)
{
    team_id = info.team_id;
    leader = info.leader;
    state = info.state;
    BattleCount = info.battle_count;
    BattleState = info.battle_state;
    Score = info.score;
    members = info.members;
    applylist = info.applylist;
}

void ZuDuiData::hearMessage(const s2c_arena_t_message& message)
{
    switch (message.action) {
    case s2c_arena_t_message::SignedUp:
        state = SignedUp;
        break;
    case s2c_arena_t_message::Matched: {
        const auto teams = readJsonText<std::vector<MatchedTeam>>(message.data);
        if (!teams)
            return game.platform.log("the teams of a match can't be read");
        const auto opponent =
            std::ranges::find_if(*teams, [this](const auto& team) { return team.team_id != team_id; });
        opponent_nickname = opponent == teams->end() ? "" : opponent->nickname;
        break;
    }
    case s2c_arena_t_message::PicksHeroes:
        Board = {};
        break;
    default:
        game.platform.log(fmt::format("s2c_arena_t_message: unknown action {}", message.action));
    }
}

void ZuDuiData::setBoard(std::span<const s2c_arena_t_hero_pos> places)
{
    isOwnTurn = false;
    std::ranges::copy(places.first(std::min(places.size(), Board.size())), Board.begin());
}

bool ZuDuiData::IsOnOwnSide(std::int32_t hero_id) const
{
    return std::ranges::count(Board.begin() + ownPlaces, Board.end(), hero_id, &s2c_arena_t_hero_pos::hero_id) > 0;
}

void ZuDuiData::setPoints(const s2c_arena_t_hero_point& info)
{
    const std::int32_t stage = info.point.progress;
    if (stage > 0 && (stage < HeroPoints::firstStage || stage > HeroPoints::lastStage))
        return game.platform.log(fmt::format("s2c_arena_t_hero_point: no stage {}", stage));
    heros = info.heros;
    HeroPoints told{.CurProgress = stage};
    for (const ContestHeroPointRow& hero : heros)
        if (hero.role_id == game.GlobalUserItem.role_id)
            told.heroes.push_back(PointsOf(hero));
    if (told.IsSpreading()) {
        const bool isLast = stage == HeroPoints::lastStage;
        const std::int32_t left = isLast ? info.point.fabao_grade : info.point.skill_lv * told.Stage().step;
        told.budget = left + told.Spread();
    }
    Points.Renew(std::move(told));
}

bool ZuDuiData::progressAddPointAdd() const
{
    const auto own = [this](const ContestHeroPointRow& hero) { return hero.role_id == game.GlobalUserItem.role_id; };
    const auto hasSkills = [](const ContestHeroPointRow& hero) { return hero.skill_lv_1 > 0 || hero.skill_lv_2 > 0; };
    const auto isRaised = [](const ContestHeroPointRow& hero) { return hero.fabao_grade > 1; };
    const auto isDone = [](const ContestHeroPointRow& hero) { return hero.point == 0; };
    std::vector<ContestHeroPointRow> his;
    std::ranges::copy_if(heros, std::back_inserter(his), own);
    if (his.empty() || Points.CurProgress == HeroPoints::firstStage)
        return std::ranges::all_of(his, isDone);
    return std::ranges::any_of(his, Points.CurProgress == HeroPoints::lastStage ? +isRaised : +hasSkills);
}

HeroPointConfig PointsOf(const ContestHeroPointRow& hero)
{
    constexpr std::int32_t skillStep = 10;
    return {.ID = hero.hero_id,
            .values = {std::clamp(hero.horse_lv, 40, 60), std::clamp(hero.fabao_lv, 40, 60),
                       std::clamp(hero.skill_lv_1, 0, 10) * skillStep, std::clamp(hero.skill_lv_2, 0, 10) * skillStep,
                       std::clamp(hero.fabao_grade, 1, 6)}};
}
