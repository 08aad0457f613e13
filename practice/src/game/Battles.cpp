#include "practice/src/game/Battle.h"

#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "practice/src/Random.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/fight/Muster.h"

#include <cmath>

namespace practice {

namespace {

FighterState stateOf(const fight::Combatant& fighter)
{
    std::uint64_t states = fighter.isAlive() ? 0 : std::uint64_t{1} << fight::Dead;
    for (const fight::Lasting& each : fighter.lasting)
        if (each.state)
            states |= std::uint64_t{1} << *each.state;
    return {.brole_id = fighter.id,
            .hero_id = fighter.hero_id,
            .hp = fighter.isAlive() ? std::max(1.0, std::round(fighter.life)) : 0,
            .nuqi = std::floor(fighter.rage),
            .status = static_cast<std::uint32_t>(states),
            .status2 = static_cast<std::uint32_t>(states >> 32),
            .jingjie = fighter.jingjie,
            .fabao_cur = fighter.fabao_cur,
            .fabaoPrepared = fighter.isPrepared};
}

std::string teams(const Player& player, const RunningBattle& running)
{
    const bool attacks = running.battle.sides.own == fight::Side::Attacker;
    const std::string& opponent = running.battle.opponent;
    BattleTeamsInfo info{.nickname_a = attacks ? player.role.nickname : opponent,
                         .nickname_d = attacks ? opponent : player.role.nickname};
    for (const fight::Combatant& each : running.fight.fighters())
        (each.side == fight::Side::Attacker ? info.atkTeam : info.defTeam)[each.position] = stateOf(each);
    boost::json::value json = records::write(info);
    for (const char* team : {"atkTeam", "defTeam"})
        for (boost::json::value& position : json.at(team).as_array())
            if (position.is_null())
                position = 0;
    return records::print(json);
}

s2c_battle_start startOf(const Player& player, const RunningBattle& running)
{
    return {.battle_type = running.battle.type,
            .view = running.battle.sides.own == fight::Side::Attacker,
            .heros_info = teams(player, running)};
}

std::optional<s2c_battle_info> nextStep(const Player& player, RunningBattle& running)
{
    std::optional<fight::Step> step = running.fight.next();
    if (!step)
        return std::nullopt;
    return s2c_battle_info{.brole_id = step->actor,
                           .voice = records::toJson(BattleVoice{step->skill, step->fallen}),
                           .heros_info = teams(player, running),
                           .cur_round = step->round,
                           .cur_wave = step->wave,
                           .zhanbao = std::move(step->report),
                           .battle_step = ++running.step};
}

RunningBattle* running(const Player& player)
{
    const auto found = player.world.battles.find(player.role.role_id);
    return found == player.world.battles.end() ? nullptr : &found->second;
}

void finish(Player& player, RunningBattle& running)
{
    const fight::Outcome outcome = running.fight.outcome();
    if (running.battle.hasStory && outcome.attackersWon && !std::exchange(running.isStoryTold, true))
        return player.send(s2c_battle_end_story{});
    const auto end = std::move(running.battle.end);
    player.world.battles.erase(player.role.role_id);
    end(player, outcome);
}

bool payForSkip(Player& player)
{
    s2c_daily_vita_state& today = player.own.gifts;
    const std::int32_t used = today.skip_times.value_or(0);
    if (player.own.info.vip_lv < freeSkips.vip && used >= freeSkips.times) {
        if (player.has(ENUM::OPEARTTYPE::XIANSHI) < freeSkips.price)
            return false; // he hears the rest step by step
        player.pay(ENUM::OPEARTTYPE::XIANSHI, freeSkips.price);
    }
    today.skip_times = used + 1;
    player.send(today);
    return true;
}

void sendRest(Player& player, RunningBattle& running)
{
    running.isSkipped = true;
    running.fight.setAutomatic(true);
    std::vector<s2c_battle_info> rest;
    while (std::optional<s2c_battle_info> step = nextStep(player, running))
        rest.push_back(std::move(*step));
    if (rest.empty())
        return finish(player, running);
    player.send(rest);
}

// The client has played a step, and hears the next one.
void goOn(Player& player, const c2s_battle_actionEnd& heard)
{
    RunningBattle* running = practice::running(player);
    if (!running || running->isStoryTold)
        return;
    if (heard.is_skip && !running->isSkipped && payForSkip(player))
        return sendRest(player, *running);
    if (heard.battle_step < running->step && !running->isSkipped)
        return; // told twice
    if (const std::optional<s2c_battle_info> step = nextStep(player, *running))
        player.send(*step);
    else
        finish(player, *running);
}

void endStory(Player& player, const c2s_battle_end_story&)
{
    if (RunningBattle* running = practice::running(player); running && running->isStoryTold)
        finish(player, *running);
}

void takeOrder(Player& player, const c2s_battle_info& order)
{
    RunningBattle* running = practice::running(player);
    if (order.type == c2s_battle_info::ReleaseFaBao && running)
        running->fight.prepareWeapon(order.pos);
    if (order.type != c2s_battle_info::AutoBattle)
        return;
    player.own.config.battle_auto = order.pos != 0;
    if (running)
        running->fight.setAutomatic(order.pos != 0);
    player.send(s2c_data_refresh{.json = records::toJson(player.own.config)});
}

} // namespace

void launch(Player& player, Battle battle)
{
    const auto seed = static_cast<std::uint32_t>(randomNumber(0, 0xffffffff));
    fight::Fight fight = battle.before ? fight::Fight(battle.sides, *battle.before) : fight::Fight(battle.sides, seed);
    fight.setAutomatic(player.own.config.battle_auto != 0);
    auto& battles = player.world.battles;
    battles.erase(player.role.role_id);
    const auto& [role_id, running] =
        *battles.emplace(player.role.role_id, RunningBattle{std::move(battle), std::move(fight)}).first;
    player.send(startOf(player, running));
}

void cutShort(Player& player)
{
    RunningBattle* running = practice::running(player);
    if (!running)
        return;
    running->fight.setAutomatic(true);
    while (running->fight.next()) {
    }
    finish(player, *running);
}

void rejoin(Player& player)
{
    const RunningBattle* running = practice::running(player);
    if (!running)
        return;
    if (running->battle.type == 0) {
        player.world.battles.erase(player.role.role_id);
        return;
    }
    s2c_battle_reload reload{startOf(player, *running)};
    reload.battle_step = running->step;
    player.send(reload);
}

fight::LineUp lineUp(const Player& player, std::int32_t type)
{
    const s2c_battle_team* team = prop_data::find(player.own.lineUps, type);
    return team ? fight::muster(player.tables, team->hero_ids, player.own.heroes, player.own.runes) : fight::LineUp();
}

void answerBattles(Requests& requests)
{
    requests.on(goOn);
    requests.on(endStory);
    requests.on(takeOrder);
}

} // namespace practice
