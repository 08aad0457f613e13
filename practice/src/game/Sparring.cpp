#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/fight/Muster.h"

namespace practice {

namespace {

using Result = s2c_query_qiecuo_result;

// Who invites attacks.
void fightWith(Player& player, const Person& neighbour, fight::Side side)
{
    constexpr std::int32_t sparring = 4;
    fight::LineUp own = lineUp(player, ENUM::ARRAYTYPE::JUQING);
    if (!fight::isSet(own))
        return player.refuse("请选择出战英杰");
    fight::LineUp other = fight::musterRival(player.tables, neighbour.role_id, neighbour.level);
    if (side == fight::Side::Defender)
        std::swap(own, other);
    launch(player, {.type = sparring,
                    .sides = {.attackers = std::move(own), .defenders = {std::move(other)}, .own = side},
                    .opponent = neighbour.nickname,
                    .end = [side](Player& sparrer, const fight::Outcome& outcome) {
                        sparrer.send(s2c_battle_end{.star = outcome.stars(side), .flush_time = sparrer.now()});
                    }});
}

void spar(Player& player, const c2s_query_qiecuo& request)
{
    World& world = player.world;
    world.invited.erase(player.role.role_id);
    const bool asks = request.type == c2s_query_qiecuo::Ask;
    if (!asks && request.type != c2s_query_qiecuo::Accept)
        return;
    const Person* neighbour = findPerson(request.target_id);
    if (!neighbour) // another player
        return player.send(Result{Result::notYet});
    if (asks && !neighbour->isHere)
        return player.send(Result{Result::offline});
    if (world.battles.contains(player.role.role_id))
        return player.send(Result{Result::expired});
    if (asks)
        world.invited[player.role.role_id] = {neighbour->role_id, world.now()};
    else
        fightWith(player, *neighbour, fight::Side::Defender);
}

// The player hears first that he has to wait for them.
void answerThem(World& world)
{
    constexpr std::int32_t seconds = 5;
    for (Player& player : world.players()) {
        const auto invited = world.invited.find(player.role.role_id);
        if (invited == world.invited.end() || world.now() - invited->second.since < seconds)
            continue;
        const Person& neighbour = *findPerson(invited->second.role_id);
        world.invited.erase(invited);
        if (neighbour.likes(player.own.info.level))
            fightWith(player, neighbour, fight::Side::Attacker);
        else
            player.send(Result{Result::declined});
    }
}

} // namespace

void answerSparring(Requests& requests)
{
    requests.on(spar);
    requests.eachSecond(answerThem);
}

} // namespace practice
