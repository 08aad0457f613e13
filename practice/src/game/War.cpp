#include "practice/src/game/War.h"

#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/WeekWindow.h"
#include "practice/src/Random.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/WarDeeds.h"
#include "practice/src/game/WarTeams.h"

#include <algorithm>
#include <ranges>

namespace practice {

namespace {

constexpr std::int32_t minute = 60;

// The moments of the war, in seconds from its beginning.
struct Moments {
    std::int64_t before, now;

    bool strikes(std::int32_t period, std::int32_t first = 0) const
    {
        return now >= first && (before < first || (before - first) / period != (now - first) / period);
    }
};

void scatter(World& world, std::int32_t type, int count)
{
    War& war = world.war;
    for (int each = 0; each < count; ++each)
        addObject(world, {.type = type,
                          .x = static_cast<std::int32_t>(randomNumber(war.range_x[0], war.range_x[1])),
                          .y = static_cast<std::int32_t>(randomNumber(war.range_y[0], war.range_y[1])),
                          .score = 20});
}

// The sects of all players take part, and others against them.
void addPeople(World& world)
{
    constexpr std::ptrdiff_t least = 3;
    std::vector<const Sect*> sects;
    for (const Sect& sect : allSects(world))
        sects.push_back(&sect);
    const auto others = std::ranges::stable_partition(
        sects, [](const Sect* sect) { return !std::ranges::all_of(sect->members, findPerson, &SectMember::role_id); });
    const std::ptrdiff_t ofPlayers = others.begin() - sects.begin();
    for (const Sect* sect : sects | std::views::take(std::max(ofPlayers, least)))
        for (const std::int32_t role_id : warMembers(*sect))
            if (findPerson(role_id))
                enterWar(world, *sect, role_id);
}

// Whoever stands at such a point gains by it.
void payScorePoints(World& world)
{
    for (const auto& [id, object] : world.war.objects)
        for (auto& [role_id, fighter] : world.war.fighters)
            if (object.type == SectWarObjectRecord::ScorePoint && isNear(fighter, object.x, object.y))
                addScore(world, fighter, object.score);
}

// So do all who are there of a sect that holds this chart.
void payChart(World& world)
{
    for (auto& [role_id, fighter] : world.war.fighters)
        if (!fighter.isGone && carrierOf(world.war, fighter.role.club_id, SectWarFlagRecord::Wanxian))
            addScore(world, fighter, 5);
}

} // namespace

void beginWar(World& world)
{
    if (world.war.isRunning())
        endWar(world); // who is on the field enters the new one
    War& war = world.war = {.began = world.now(), .night = yl::getCurDayID({world.clock.wall(), world.clock})};
    war.shrink_type = static_cast<std::int32_t>(randomNumber(1, 5));
    addPeople(world);
    static constexpr std::pair<std::int32_t, std::int32_t> points[] = {
        {50, 50}, {10, 50}, {50, 10}, {89, 50}, {50, 89}};
    for (const auto& [x, y] : points)
        addObject(world, {.type = SectWarObjectRecord::ScorePoint, .x = x, .y = y, .score = 30});
    for (const std::int32_t chart :
         {SectWarObjectRecord::YellowRiver, SectWarObjectRecord::Zhuxian, SectWarObjectRecord::Wanxian})
        scatter(world, chart, 1);
    scatter(world, SectWarObjectRecord::Orb, 150);
    for (Player& player : world.players())
        player.send(s2c_club_battle_notify{.type = s2c_club_battle_notify::Begins});
}

void endWar(World& world)
{
    tellField(world, s2c_club_battle_notify{.type = s2c_club_battle_notify::Over});
    world.war.began = 0; // what was won there stays in the rankings
}

void shrinkField(World& world)
{
    constexpr std::int32_t least = 20, by = 10;
    // Towards the middle, or one of the corners.
    static constexpr struct {
        std::int32_t left, right, bottom, top;
    } ways[] = {{by / 2, by / 2, by / 2, by / 2}, {0, by, 0, by}, {by, 0, 0, by}, {by, 0, by, 0}, {0, by, by, 0}};
    War& war = world.war;
    const auto& way = ways[war.shrink_type - 1];
    if (war.range_x[1] - war.range_x[0] < least)
        return;
    war.range_x = {war.range_x[0] + way.left, war.range_x[1] - way.right};
    war.range_y = {war.range_y[0] + way.bottom, war.range_y[1] - way.top};
    std::erase_if(war.objects, [&war](const auto& each) {
        const auto isOutside = [](const auto& range, std::int32_t at) { return at < range[0] || range[1] < at; };
        return isOutside(war.range_x, each.second.x) || isOutside(war.range_y, each.second.y);
    });
    tellField(world,
              s2c_club_battle_range_update{.range_x = war.range_x, .range_y = war.range_y, .perfabs = perfabsOf(war)});
}

void callToScorePoints(World& world)
{
    tellField(world, s2c_club_battle_notify{.type = s2c_club_battle_notify::Scoring});
}

void passWar(World& world)
{
    War& war = world.war;
    const yl::ServerTime time{world.clock.wall(), world.clock};
    const auto isNight = [&time](std::int32_t day) { return yl::IsWithin(time, {day, 22}, {day, 22, 45}); };
    if (!war.isRunning()) {
        if (war.night != yl::getCurDayID(time) && (isNight(2) || isNight(4) || isNight(6)))
            beginWar(world);
        return;
    }
    constexpr std::int32_t round = 5 * minute, length = 45 * minute;
    const Moments moments{world.lastStep - war.began, world.step - war.began};
    if (moments.now >= length)
        return endWar(world);
    if (moments.strikes(round, minute))
        callToScorePoints(world);
    for (const std::int32_t paid : {150, 210, 270})
        if (moments.strikes(round, paid))
            payScorePoints(world);
    if (moments.strikes(round, 271))
        tellField(world, s2c_club_battle_notify{.type = s2c_club_battle_notify::Scored});
    if (moments.strikes(2 * minute, 2 * minute)) {
        payChart(world);
        scatter(world, SectWarObjectRecord::Orb, 15);
    }
    if (moments.strikes(2 * round, 2 * round))
        shrinkField(world);
    if (moments.strikes(round, 100))
        releaseBanner(world);
    judgeBanner(world);
    actInWar(world);
}

} // namespace practice
