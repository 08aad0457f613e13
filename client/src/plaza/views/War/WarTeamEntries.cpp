#include "client/src/plaza/views/War/WarTeamEntries.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskForNames.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/WeekWindow.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/store/WanXianData.h"

#include <algorithm>

void AskForWarTeams(PlazaViewBase& screen, std::function<void()> then, ResultCodes codes)
{
    const auto ask = [&screen, then = std::move(then)] {
        AskForNames(screen, screen.game.DataCoreHandle.WanXianData.Teams.Members(), submitting, then);
    };
    screen.Request<s2c_club_donate_heros_team>(c2s_club_get_donate_heros{}, submitting, ask, std::move(codes));
}

bool IsWarEvening(const Game& game, std::int32_t hour)
{
    constexpr std::int32_t days[] = {2, 4, 6}, end = 23;
    return std::ranges::any_of(days, [&](std::int32_t day) {
        return yl::IsWithin(game.DataCoreHandle.time(), {day, hour}, {day, end});
    });
}

std::string OwnerName(const Game& game, std::int32_t role_id)
{
    return role_id > 0 ? game.DataCoreHandle.Names.FindNameByRoleID(role_id, Nicknames::Form::AsWritten) : "";
}

LineUp WarLineUp(const FormationRecord& heroes, std::int32_t team_id, WarHeroes source, std::function<void()> saved)
{
    const auto save = [team_id, saved = std::move(saved)](SelectArryLayer& editor, const FormationRecord& chosen) {
        const auto tell = [&editor, saved] {
            if (saved)
                saved();
            editor.TellSaved();
        };
        const auto renew = [&editor, tell] {
            showToast(editor.game, "保存成功");
            AskForWarTeams(editor, tell);
        };
        editor.Request(c2s_club_set_team{.role_hero_ids = chosen, .team_id = team_id}, submitting,
                       {{ENUM::MESSAGECODE::SetClubTeamSuccess, renew}});
    };
    static constexpr auto teams = [](const Game& game) -> const WarTeams& {
        return game.DataCoreHandle.WanXianData.Teams;
    };
    HeroSource given{
        .heroes = [](const Game& game) { return teams(game).FreeHeroes(); },
        .find = [](const Game& game, std::int64_t id) { return teams(game).getHeroData1(id); },
        .owner = [](const Game& game, std::int64_t id) { return OwnerName(game, OwnerOf(id)); },
    };
    if (source == WarHeroes::OfOwnTeams)
        given.heroes = [](const Game& game) { return teams(game).HeroesLedBy(game.GlobalUserItem.role_id); };
    return {.heroes = heroes, .save = save, .source = given, .canExchange = source == WarHeroes::Free};
}
