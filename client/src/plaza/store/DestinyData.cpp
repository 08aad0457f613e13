#include "client/src/plaza/store/DestinyData.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/prop_data/Table.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

using HeroIds = std::vector<std::int32_t>;

constexpr const char* purchases = "DestinyBuyCount";
constexpr std::int32_t allSkills = 500, allGrades = 12; // that all heroes share

std::int32_t stageOf(const HeroIds& picked, const DestinyTeamRecord& team)
{
    constexpr std::size_t members = 5;
    if (picked.size() < members)
        return static_cast<std::int32_t>(picked.size()) + 1;
    const ArenaHeroPoints* first = prop_data::find(team.rows, picked.front());
    if (first && first->point == ArenaHeroPoints::untouched)
        return HeroPoints::firstStage;
    return team.point.skill_lv > 0 ? 7 : team.point.fabao_grade > 0 ? HeroPoints::lastStage : DestinyData::ready;
}

} // namespace

DestinyTeamRecord NewTeam(const std::vector<std::int32_t>& picked)
{
    DestinyTeamRecord team{.point = {.skill_lv = allSkills, .fabao_grade = allGrades}};
    for (const std::int32_t hero_id : picked)
        team.rows[hero_id].point = ArenaHeroPoints::untouched;
    return team;
}

HeroPoints BeginStage(const std::vector<std::int32_t>& picked, const DestinyTeamRecord& team)
{
    const std::int32_t stage = stageOf(picked, team);
    HeroPoints points{.CurProgress = stage, .budget = stage == HeroPoints::lastStage ? allGrades : allSkills};
    for (const std::int32_t hero_id : picked)
        points.heroes.push_back({.ID = hero_id});
    return points;
}

DestinyData::DestinyData(Store& store) : StoreSubject(store)
{
    Pushes& pushes = store.Pushes;
    pushes.Keep<s2c_arena_my_info>([this](const s2c_arena_my_info& info) { setServerData(info); });
    pushes.Keep<s2c_arena_get_elig_success>([this](const s2c_arena_get_elig_success& entry) { BuyEntry(entry); });
    pushes.Keep<s2c_arena_choose_hero_result>(
        [this](const s2c_arena_choose_hero_result& pick) { SetSelectHero(pick); });
    pushes.Keep<s2c_arena_choose_hero_finish>(
        [this](const s2c_arena_choose_hero_finish& last) { SetSelectHero({.selected = last.selected}); });
    pushes.Keep<s2c_arena_add_point_result>(
        [this](const s2c_arena_add_point_result& reply) { CheckCurState(reply.team); });
    pushes.Keep<s2c_arena_reset_point_result>([this](const s2c_arena_reset_point_result& reply) {
        ++reset_times;
        CheckCurState(reply.team);
    });
    pushes.Keep<s2c_arena_set_team_result>(
        [this](const s2c_arena_set_team_result& lineUp) { SetLineUp(lineUp.hero_ids); });
    pushes.Keep<s2c_error>([this](const s2c_error& result) {
        if (result.code != ENUM::MESSAGECODE::LunKongWin)
            return;
        ++WinCount;
        ++LianWinCount;
    });
}

void DestinyData::OnInitData()
{
    setServerData({});
    ban_list_data.clear();
}

void DestinyData::setServerData(const s2c_arena_my_info& info)
{
    const auto bans = readJsonText<DestinyBans>(info.ban_list);
    const auto votes = readJsonText<HeroIds>(info.vote_list);
    const auto picked = readJsonText<HeroIds>(info.selected);
    const auto offered = readJsonText<HeroIds>(info.state == Choosing ? info.team : "");
    const auto team = readJsonText<DestinyTeamRecord>(info.state == Chosen ? info.team : "");
    if (!bans || !votes || !picked || !offered || !team)
        return game.platform.log("s2c_arena_my_info: one of its texts can't be read");
    state = std::max<std::int32_t>(info.state, NotBought);
    reset_times = info.reset_times;
    init_times = info.reroll_times.value_or(0);
    WinCount = info.win;
    LianWinCount = info.wins;
    Points = info.score;
    LoseCount = info.lose;
    ban_list_data = {{.hero_id = bans->ban.hero_id}, bans->ban2, bans->ban1};
    vote_list = *votes;
    SelectHeroList = *offered;
    UserSetHeroList = *picked;
    SetTeam(state == Chosen ? *team : NewTeam(*picked));
}

void DestinyData::BuyEntry(const s2c_arena_get_elig_success& entry)
{
    platform::UserDefault& settings = game.platform.userDefault();
    settings.setInteger(purchases, settings.getInteger(purchases, 0) + 1);
    settings.flush();
    state = Choosing;
    SetSelectHero({.next_choice = entry.next_choice}); // those whom he picked for his last entry are gone
}

void DestinyData::SetSelectHero(const s2c_arena_choose_hero_result& pick)
{
    const auto offered = readJsonText<HeroIds>(pick.next_choice);
    const auto picked = readJsonText<HeroIds>(pick.selected);
    if (!offered || !picked)
        return game.platform.log("the heroes of a pick can't be read");
    SelectHeroList = *offered;
    UserSetHeroList = *picked;
    SetTeam(NewTeam(*picked));
}

void DestinyData::CheckCurState(std::string_view team)
{
    if (const auto record = readJsonText<DestinyTeamRecord>(team))
        SetTeam(*record);
    else
        game.platform.log(fmt::format("no team: {}", team));
}

void DestinyData::SetTeam(const DestinyTeamRecord& team)
{
    UserSetHeroAddList.Renew(BeginStage(UserSetHeroList, team));
    HeroList.clear();
    for (const std::int32_t hero_id : UserSetHeroList) {
        const ArenaHeroPoints* points = prop_data::find(team.rows, hero_id);
        const s2c_role_hero row = ArenaHero(hero_id, points ? *points : ArenaHeroPoints());
        if (std::optional<HeroRecord> hero = game.DataCoreHandle.Heroes.onCreateHero(row, HeroKind::Destiny))
            HeroList.push_back(*std::move(hero));
    }
    SetLineUp(team.pos);
}

void DestinyData::SetLineUp(const std::array<std::int32_t, 6>& hero_ids)
{
    std::ranges::transform(hero_ids, DestinyAtkArray.begin(),
                           [this](std::int32_t id) { return yl::TableFindByID(HeroList, id) ? id : 0; });
}

std::int32_t DestinyData::VotesLeft() const
{
    constexpr std::int32_t aWeek = 3;
    return std::max(aWeek - static_cast<std::int32_t>(vote_list.size()), 0);
}

bool DestinyData::IsBreak() const
{
    return game.platform.rules() == platform::Rules::Windows ||
           game.platform.userDefault().getInteger(purchases, 0) > 1;
}
