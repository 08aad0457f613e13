#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_dongtian.h"
#include "practice/src/game/Duels.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

namespace practice {

namespace {

// Where a place has to be fought for, the number of the rival who holds it or wants the player's.
constexpr std::array<std::size_t, 4> holders{150, 200, 240, 270};
constexpr std::int32_t fullCaves = holders.size(); // the best ones
constexpr std::int32_t secondsBetween = 180;

std::int32_t inside(const Player& player, std::int32_t cave, const prop_data::DongtianRow& row)
{
    if (cave <= fullCaves)
        return row.limit;
    const auto today = static_cast<std::int32_t>(yl::getCurDayID(player.time()));
    return row.limit / 3 + today % (row.limit / 3) + (player.own.cave.dt_id == cave ? 1 : 0);
}

const Person& holder(std::int32_t cave)
{
    return rivals()[holders.at(static_cast<std::size_t>(cave) - 1)];
}

void enter(Player& player, std::int32_t cave)
{
    player.own.cave.dt_id = cave;
    player.own.cave.enter_time = player.now();
}

void sendCaves(Player& player, const c2s_get_dongtian_state&)
{
    std::vector<s2c_dongtian_state> caves;
    for (const auto& [id, row] : player.tables.prop_dongtian.rows())
        caves.push_back({id, inside(player, id, row)});
    player.send(caves);
}

void letIn(Player& player, const c2s_enter_dongtian& request)
{
    const prop_data::DongtianRow* row = player.tables.prop_dongtian.find(request.dt_id);
    s2c_enter_dongtian_result result;
    if (!row || player.own.cave.dt_id == request.dt_id) {
        result.result = s2c_enter_dongtian_result::Refused;
    } else if (inside(player, request.dt_id, *row) < row->limit) {
        enter(player, request.dt_id);
        static_cast<s2c_single_dongtian_state&>(result) = player.own.cave;
        result.result = 1;
    }
    player.send(result);
}

// Each minute brings fragments, and each hour somebody who wants the place.
void leaveCave(Player& player)
{
    constexpr std::int32_t minute = 60, hour = 60;
    const s2c_single_dongtian_state cave = player.own.cave;
    const prop_data::DongtianRow* row = player.tables.prop_dongtian.find(cave.dt_id);
    if (!row)
        return;
    for (std::int32_t stay = (player.own.seen - cave.enter_time) / minute + 1;; ++stay) {
        const std::int32_t time = cave.enter_time + stay * minute;
        if (time > player.now())
            return;
        const std::int64_t noon = yl::getTodayTimeStamp({time, player.world.clock});
        const bool isCleared = cave.enter_time < noon && noon <= time;
        const bool isAttacked = cave.dt_id <= fullCaves && stay % hour == 0;
        if (isCleared ||
            (isAttacked && !defend(player, holder(cave.dt_id), ENUM::ARRAYTYPE::DONGTIAN_DEF, &Progress::caveDuels))) {
            player.own.cave.dt_id = -1;
            return;
        }
        player.gain(ENUM::OPEARTTYPE::LBSP, row->rewardSpeed);
    }
}

} // namespace

void fightForCave(Player& player, std::int32_t cave)
{
    s2c_single_dongtian_state& own = player.own.cave;
    if (cave < 1 || cave > fullCaves || own.dt_id == cave)
        return player.refuse("现在不需要挑战");
    if (own.allow_fight_time > player.now())
        return player.refuse("现在还不能挑战");
    if (!fight::isSet(lineUp(player, ENUM::ARRAYTYPE::DONGTIAN_ATK)))
        return player.refuse("请先设置进攻阵容");
    own.allow_fight_time = player.now() + secondsBetween;
    attack(player, holder(cave), ENUM::ARRAYTYPE::DONGTIAN_ATK, &Progress::caveDuels,
           [cave](Player& winner, std::int32_t stars) {
               if (stars > 0)
                   enter(winner, cave);
               winner.send(s2c_battle_end{.star = stars, .flush_time = winner.now()});
           });
}

void answerCaves(Requests& requests)
{
    requests.withTime(leaveCave);
    requests.on(sendCaves);
    requests.on(letIn);
    requests.on<c2s_get_my_dongtian>([](Player& player, const auto&) { player.send(player.own.cave); });
    requests.on<c2s_get_dongtian_record_list>(
        [](Player& player, const auto&) { sendDuels<s2c_dongtian_record_list>(player, player.own.caveDuels); });
    requests.on<c2s_battle_dongtian_record>(
        [](Player& player, const auto& request) { replay(player, player.own.caveDuels, request.record_id); });
}

} // namespace practice
