#include "practice/src/game/Duels.h"

#include "practice/src/game/fight/Muster.h"

#include <algorithm>

namespace practice {

namespace {

Duel meet(const Player& player, const Person& rival, std::int32_t lineUp, std::int32_t type)
{
    Duel duel{.fight = {.role_id = rival.role_id, .name = rival.nickname, .type = type}, .level = rival.level};
    if (const s2c_battle_team* team = prop_data::find(player.own.lineUps, lineUp))
        duel.hero_ids = team->hero_ids;
    const auto takesPart = [&duel](const auto& row) { return std::ranges::count(duel.hero_ids, row.hero_id) > 0; };
    std::ranges::copy_if(player.own.heroes, std::back_inserter(duel.heroes), takesPart);
    std::ranges::copy_if(player.own.runes, std::back_inserter(duel.runes), takesPart);
    return duel;
}

fight::Sides sides(const Tables& tables, const Duel& duel)
{
    fight::LineUp own = fight::muster(tables, duel.hero_ids, duel.heroes, duel.runes);
    fight::LineUp other = fight::musterRival(tables, duel.fight.role_id, duel.level);
    if (duel.fight.type == FoughtBattle::Attacked)
        return {.attackers = std::move(own), .defenders = {std::move(other)}};
    return {.attackers = std::move(other), .defenders = {std::move(own)}, .own = fight::Side::Defender};
}

void keep(Player& player, Duel duel, const fight::Course& course, std::vector<Duel>& kept)
{
    constexpr std::size_t most = 10;
    duel.fight.record_id = kept.empty() ? 1 : kept.back().fight.record_id + 1;
    duel.fight.create_at = player.now();
    duel.course = course;
    kept.push_back(std::move(duel));
    if (kept.size() > most)
        kept.erase(kept.begin());
}

} // namespace

void attack(Player& player, const Person& rival, std::int32_t lineUp, std::vector<Duel> Progress::*kept,
            std::function<void(Player&, std::int32_t stars)> end)
{
    const Duel duel = meet(player, rival, lineUp, FoughtBattle::Attacked);
    const auto finish = [duel, kept, end = std::move(end)](Player& attacker, const fight::Outcome& outcome) {
        keep(attacker, duel, outcome.course, attacker.own.*kept);
        end(attacker, outcome.stars(fight::Side::Attacker));
    };
    launch(player, {.sides = sides(player.tables, duel), .opponent = rival.nickname, .end = finish});
}

bool defend(Player& player, const Person& rival, std::int32_t lineUp, std::vector<Duel> Progress::*kept)
{
    const Duel duel = meet(player, rival, lineUp, FoughtBattle::Defended);
    if (duel.heroes.empty())
        return false;
    fight::Fight fight(sides(player.tables, duel), static_cast<std::uint32_t>(player.now()));
    fight.setAutomatic(true);
    while (fight.next()) {
    }
    keep(player, duel, fight.outcome().course, player.own.*kept);
    return !fight.outcome().attackersWon;
}

void replay(Player& player, const std::vector<Duel>& duels, std::int32_t record_id)
{
    const auto isAsked = [record_id](const Duel& duel) { return duel.fight.record_id == record_id; };
    const auto duel = std::ranges::find_if(duels, isAsked);
    if (duel == duels.end())
        return player.refuse("战斗记录已失效");
    const auto end = [](Player& listener, const fight::Outcome& outcome) {
        listener.send(s2c_battle_end{.star = outcome.stars(fight::Side::Attacker), .flush_time = listener.now()});
    };
    launch(player,
           {.sides = sides(player.tables, *duel), .opponent = duel->fight.name, .end = end, .before = duel->course});
}

} // namespace practice
