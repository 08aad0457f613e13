/*
 * Answers what players ask for in the war, and the orders of the master account. Deeds on the
 * field first pass fighterOf, which turns away who isn't there, and then use the same functions as
 * the people do. A fight between a player and one of the people starts in meet, whoever attacks,
 * and comes back through endFight, which settles it by defeat. The ranks are computed from the
 * fighters at each request, so nothing has to be kept in step with the scores.
 */
#include "base/src/records/Json.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/WanXianData.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Rankings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/WarDeeds.h"
#include "practice/src/game/WarTeams.h"

#include <algorithm>
#include <cmath>

namespace practice {

namespace {

// Null while the player isn't on the field.
WarFighter* fighterOf(Player& player)
{
    War& war = player.world.war;
    const auto found = war.fighters.find(player.role.role_id);
    if (!war.isRunning() || found == war.fighters.end() || found->second.isGone)
        return nullptr;
    // Each deed marks him as present: isMet looks back 20 seconds at this, attackInWar 60. find
    // leaves it alone, so being looked up by others doesn't count.
    found->second.lastSeen = player.now();
    return &found->second;
}

WarFighter* find(Player& player, std::int32_t role_id)
{
    const auto found = player.world.war.fighters.find(role_id);
    return found == player.world.war.fighters.end() ? nullptr : &found->second;
}

void enter(Player& player, const c2s_club_battle_get_info&)
{
    War& war = player.world.war;
    s2c_club_battle_init state{.posX = 10,
                               .posY = 10,
                               .hpPercent = 100,
                               .mark_form = 2,
                               .shrink_type = war.shrink_type,
                               .score_multi = 100,
                               .range_x = war.range_x,
                               .range_y = war.range_y};
    // Without a war he gets the range and the defaults above, and isn't entered among the
    // fighters.
    if (!war.isRunning())
        return player.send(state);
    const Sect* sect = membershipOf(player.world, player.role.role_id).sect;
    if (!sect)
        return player.refuse("您还没有加入仙门");
    if (std::ranges::count(warMembers(*sect), player.role.role_id) == 0)
        return player.refuse("您的仙门没有指定您参加本期大战");
    // The state is filled after this, because enterWar may just have placed him in his corner and
    // has worked out his power anew.
    WarFighter& own = enterWar(player.world, *sect, player.role.role_id);
    own.lastSeen = player.now();
    state.posX = own.x;
    state.posY = own.y;
    state.score = own.score;
    state.lifes = own.lifes;
    state.bonus = own.orbs;
    state.super_hero_atk = superHeroAttack;
    state.battle_times = own.battle_times;
    state.team_power = own.role.team_power;
    state.atk_power = own.role.atk_power;
    state.score_multi = own.isHalved ? 50 : 100;
    state.perfabs = perfabsOf(war);
    state.soulFlags = records::toJson(war.flags);
    state.status = 1;
    player.send(state);
    // Those who are gone are in it too; the reports of moves name a fighter only by role_id.
    std::vector<SectWarRoleRecord> roles;
    for (const auto& [role_id, fighter] : war.fighters)
        roles.push_back(fighter.role);
    player.send(roles);
}

// Only the border ahead stops him: from outside he can come back.
std::int32_t stepWithin(const std::array<std::int32_t, 2>& range, std::int32_t from, std::int32_t by)
{
    // The border gives way to where he stands: with a range of 20 to 80 and from 15, a step
    // outwards leaves him at 15 and one inwards takes him to 16. At 80 a step further stays 80.
    return std::clamp(from + by, std::min(from, range[0]), std::max(from, range[1]));
}

void walk(Player& player, const c2s_club_battle_move& request)
{
    static constexpr struct {
        std::int32_t x, y;
    } ways[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    WarFighter* own = fighterOf(player);
    // The direction is an index into ways, so 1 to 4 are steps; 0 and all beyond are dropped
    // without an answer.
    if (!own || request.direction < 1 || request.direction >= std::ssize(ways))
        return;
    const auto& way = ways[request.direction];
    const War& war = player.world.war;
    moveTo(player.world, *own, stepWithin(war.range_x, own->x, way.x), stepWithin(war.range_y, own->y, way.y));
}

// The stars are the player's own, and one or more mean that he won. Both are looked up by find,
// which also gives those who have left the field. If the war ended meanwhile, he gets the plain
// result and nobody loses a life.
void endFight(Player& player, std::int32_t rival, std::int32_t stars)
{
    World& world = player.world;
    WarFighter *own = find(player, player.role.role_id), *other = find(player, rival);
    s2c_battle_end end{.star = stars};
    if (own && other && world.war.isRunning()) {
        // Freed before defeat, whose report of the loser's way home would otherwise still show him
        // fighting.
        own->busyUntil = other->busyUntil = 0;
        if (stars > 0) {
            // flush_time carries the gain, without its fraction: 17.5 becomes 17. The stars get
            // ten more for each victory of the streak, which defeat has already raised, so 3 stars
            // in the second victory make 23.
            end.flush_time = static_cast<std::int32_t>(defeat(world, *own, *other));
            end.star += 10 * own->streak;
        } else {
            defeat(world, *other, *own);
            // By this the player learns that he gains half.
            if (const WarFighter* holder = carrierOf(world.war, other->role.club_id, SectWarFlagRecord::YellowRiver))
                end.reward = {{.num = holder->role.role_id}};
        }
    }
    player.send(end);
}

// Orbs strengthen his heroes, and so does the chart that one of his sect has, but not while he carries something.
fight::LineUp strengthened(World& world, const WarFighter& fighter)
{
    constexpr double chart = 50;
    fight::LineUp lineUp = warLineUp(world, fighter.role.role_id);
    if (flagOf(world.war, fighter))
        return lineUp;
    // The share counts as per cent, and on top as thousandths of superHeroAttack: 10 gives 200
    // more. With the chart, an attack of 1000 then becomes 1000 * 1.6 + 200 = 1800.
    const double orbs = OrbShare(fighter.orbs), more = superHeroAttack * orbs / 1000;
    const bool hasChart = carrierOf(world.war, fighter.role.club_id, SectWarFlagRecord::Zhuxian);
    const double times = 1 + (orbs + (hasChart ? chart : 0)) / 100;
    // warLineUp made this line-up for one fight, so the raise doesn't add up from fight to fight.
    for (std::optional<fight::Fighter>& hero : lineUp)
        if (hero)
            for (double* attack : {&hero->attributes.atkP, &hero->attributes.atkM})
                *attack = std::floor(*attack * times + more);
    return lineUp;
}

// The other one must be of the people, as findPerson is used without a check; challenge and
// actInWar see to that.
void meet(Player& player, WarFighter& own, WarFighter& other, fight::Side side)
{
    constexpr std::int32_t longest = 600;
    const Person& person = *findPerson(other.role.role_id);
    // The longest that a fight can hold them. endFight frees them sooner, and if it doesn't come
    // the time runs out by itself.
    own.busyUntil = other.busyUntil = player.now() + longest;
    const fight::LineUp mine = strengthened(player.world, own), his = strengthened(player.world, other);
    const bool attacks = side == fight::Side::Attacker;
    // The callback keeps the rival's id and not the references, so endFight looks both up again.
    // The outcome is read from the player's side, also when he defends.
    launch(player, {.type = WanXianData::battleType,
                    .sides = {.attackers = attacks ? mine : his, .defenders = {attacks ? his : mine}, .own = side},
                    .opponent = person.nickname,
                    .end = [side, rival = person.role_id](Player& fighter, const fight::Outcome& outcome) {
                        endFight(fighter, rival, outcome.stars(side));
                    }});
}

void challenge(Player& player, const c2s_club_battle_challenge& request)
{
    constexpr std::int32_t price = 10;
    WarFighter *own = fighterOf(player), *other = find(player, request.role_id);
    // All of this is checked before a free challenge or any payment is used up. findPerson leaves
    // out other players, whom meet couldn't handle.
    if (!own || !other || !findPerson(request.role_id) || !mayFight(player.world, *own, *other))
        return player.refuse("现在不能挑战他");
    // The free challenges go first; after them each costs 10, and if he can't pay no fight begins.
    if (own->battle_times > 0)
        --own->battle_times;
    else if (!player.pay(ENUM::OPEARTTYPE::XIANSHI, price))
        return;
    meet(player, *own, *other, fight::Side::Attacker);
}

void sendRanks(Player& player, const c2s_club_battle_get_rank&)
{
    // Places count from 1; 0 means that the id isn't in the list.
    const auto placeOf = [&player](std::int32_t type, std::int32_t id) {
        const std::vector<Standing> all = warStandings(player.world, type);
        const auto own = std::ranges::find(all, id, &Standing::role_id);
        return own == all.end() ? std::pair(0, 0.0) : std::pair(static_cast<int>(own - all.begin()) + 1, own->value);
    };
    // find and not fighterOf, so he sees his place also after he has left the field or the war has
    // ended.
    const WarFighter* own = find(player, player.role.role_id);
    const auto [sect, score] = placeOf(ENUM::RANKTYPE::XIANMENRank2, own ? own->role.club_id : 0);
    player.send(s2c_club_battle_get_rank{.role_rank = placeOf(ENUM::RANKTYPE::XIANMENRank1, player.role.role_id).first,
                                         .club_rank = sect,
                                         .club_score = score});
}

void order(Player& player, const c2s_club_battle_manage& request)
{
    static constexpr void (*orders[])(World&) = {beginWar,      shrinkField,   callToScorePoints,
                                                 releaseBanner, releaseBanner, endWar};
    if (player.role.account_id != Account::master)
        return player.refuse("你没有这个权限");
    // Types count from 1 and the array from 0. Both 4 and 5 release a banner, and other numbers do
    // nothing.
    if (request.type >= 1 && request.type <= std::ssize(orders))
        orders[request.type - 1](player.world);
}

} // namespace

// The other way into meet, taken when one of the people picks a player. The player must be among
// the fighters, or at() throws. He is left alone if he isn't here, has done nothing for more than
// 60 seconds or has a battle already; false then means that nothing was changed.
bool attackInWar(Player& player, WarFighter& attacker)
{
    constexpr std::int32_t away = 60;
    WarFighter& own = player.world.war.fighters.at(player.role.role_id);
    if (!player.isHere() || player.now() - own.lastSeen > away || player.world.battles.contains(player.role.role_id))
        return false;
    meet(player, own, attacker, fight::Side::Defender);
    return true;
}

std::vector<Standing> warStandings(const World& world, std::int32_t type)
{
    std::vector<Standing> all;
    for (const auto& [role_id, fighter] : world.war.fighters) {
        const bool isOfSects = type == ENUM::RANKTYPE::XIANMENRank2;
        const Standing own{isOfSects ? fighter.role.club_id : role_id,
                           isOfSects ? fighter.role.club_name : fighter.role.nickname, fighter.score};
        // For sects the scores of their fighters add up under one club_id: 120 and 80 make 200.
        // For roles each id comes once, so nothing is found here.
        const auto known = std::ranges::find(all, own.role_id, &Standing::role_id);
        known == all.end() ? all.push_back(own) : void(known->value += own.value);
    }
    // The sect that still held this chart at the end has a fifth more.
    if (type == ENUM::RANKTYPE::XIANMENRank2 && !world.war.isRunning())
        for (Standing& sect : all)
            if (carrierOf(world.war, sect.role_id, SectWarFlagRecord::Wanxian))
                sect.value *= 1.2;
    // Who has gained nothing has no place, and sendRanks then tells him 0.
    std::erase_if(all, [](const Standing& each) { return each.value <= 0; });
    // The sort is stable, so equal values keep the order in which the map gave them.
    std::ranges::stable_sort(all, std::greater(), &Standing::value);
    return all;
}

void answerWars(Requests& requests)
{
    requests.eachSecond(passWar);
    requests.on(enter);
    requests.on(walk);
    requests.on(challenge);
    requests.on(sendRanks);
    requests.on(order);
    // The message type is written out because a generic lambda doesn't reveal it.
    requests.on<c2s_club_battle_pick_up_prefab>([](Player& player, const auto& request) {
        WarFighter* own = fighterOf(player);
        if (own && pickUp(player.world, *own, request.perfab_id))
            return;
        const War& war = player.world.war;
        // The text about a chart he already has goes out only if the object still lies there;
        // otherwise he gets the plain one.
        const bool hasOne = own && flagOf(war, *own) && war.objects.contains(request.perfab_id);
        player.refuse(hasOne ? "拾取失败，您已拥有阵图" : "拾取失败");
    });
    requests.on<c2s_club_battle_transfer_flag>([](Player& player, const auto& request) {
        const WarFighter *own = fighterOf(player), *other = find(player, request.role_id);
        if (!own || !other || !handOn(player.world, *own, *other))
            player.refuse("转移失败");
    });
}

} // namespace practice
