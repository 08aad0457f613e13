#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/GuideSteps.h"
#include "client/src/plaza/rules/StageDayLimit.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_stage.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Drops.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>

namespace practice {

namespace {

constexpr std::int32_t stagesOfChapter = 6;
constexpr std::int32_t allStars = 3;
constexpr const char* noPassLeft = "已达今日最大闯关次数，提高vip等级可获得更多闯关次数";

// A checkpoint as a player finds it today.
struct Stage {
    std::int32_t id;
    const prop_data::StageRow& row;
    const prop_data::ChapterRow& chapter;
    std::int32_t passesToday;
    std::int32_t passesLeft;

    std::int32_t campaign() const { return CampaignOf(id); }
};

std::optional<Stage> findStage(const Player& player, std::int32_t id)
{
    const std::int32_t chapter_id = ChapterOf(id);
    const prop_data::ChapterRow* chapter = player.tables.prop_chapter.find(chapter_id);
    const prop_data::StageRow* row = player.tables.prop_stage.find(chapter_id, id);
    if (!chapter || !row)
        return std::nullopt;
    const s2c_battle_stage* progress = prop_data::find(player.own.stages, id);
    const bool isToday = progress && yl::judgeIsToday(player.time(), progress->flush_time);
    const std::int32_t passes = isToday ? progress->pass_times : 0;
    const std::int32_t limit = StageDayLimit(player.tables, chapter_id, player.own.info.vip_lv, player.time());
    return Stage{id, *row, *chapter, passes, std::max(0, limit - passes)};
}

// The first one of a campaign is open to everybody.
bool isOpen(const Player& player, const Stage& stage)
{
    const std::string& start = stage.chapter.start_time;
    if (const auto from = yl::dateChangeSecond(start); !start.empty() && from)
        if (player.now() <= *from || player.now() >= *yl::dateChangeSecond(start, stage.chapter.duration))
            return false;
    return player.own.stages.contains(stage.id) || stage.id % 100000 == 101;
}

void count(Player& player, const Stage& stage, std::int32_t star)
{
    const auto [found, isNew] = player.own.stages.try_emplace(stage.id, s2c_battle_stage{.stage_id = stage.id});
    s2c_battle_stage& progress = found->second;
    progress.star = std::max(progress.star, star);
    progress.pass_times = stage.passesToday + (star > 0 ? 1 : 0);
    progress.flush_time = player.now();
    if (star <= 0)
        return;
    const std::int32_t next = GetNextStageId(stage.id);
    if (player.tables.prop_stage.find(ChapterOf(next), next))
        player.own.stages.try_emplace(next, s2c_battle_stage{.stage_id = next, .star = s2c_battle_stage::notFought});

    constexpr std::size_t goals[] = {5, 6}; // in active_state: the story's, then the fortune contest's
    if (stage.campaign() <= c2s_battle_stage::Fortune)
        ++player.own.daily.active_state[goals[stage.campaign() - 1]];
}

std::int32_t lineUpType(const Stage& stage)
{
    return stage.campaign() == c2s_battle_stage::Fortune ? ENUM::ARRAYTYPE::QIYUN : ENUM::ARRAYTYPE::JUQING;
}

// Told apart from the rewards, so that the client can say what a new level gives.
void payStamina(Player& player, std::int32_t stamina)
{
    player.gain(ENUM::OPEARTTYPE::ADDTILI, -stamina);
    player.tellChanges();
}

// What a victory pays. The heroes who fought, or would have, all learn from it.
std::vector<ItemAmount> settle(Player& player, const Stage& stage)
{
    std::vector<ItemAmount> reward = rollDrops(player.tables, player.time(), stage.row);
    for (const auto& [product, num] : reward) {
        if (product != ENUM::OPEARTTYPE::ADDHEROEXP) {
            player.gain(product, num);
            continue;
        }
        const s2c_battle_team* team = prop_data::find(player.own.lineUps, lineUpType(stage));
        for (s2c_role_hero& hero : player.own.heroes)
            if (team && std::ranges::count(team->hero_ids, hero.hero_id))
                player.train(hero, num);
    }
    return reward;
}

bool mayFight(Player& player, const Stage& stage)
{
    if (!isOpen(player, stage))
        return player.refuse("此关尚未开启"), false;
    if (stage.row.limit_level > player.own.info.level)
        return player.refuse(
                   FormatText("闯此关需要等级%d，您当前等级为%d", stage.row.limit_level, player.own.info.level)),
               false;
    if (stage.passesLeft == 0)
        return player.refuse(noPassLeft), false;
    if (player.has(ENUM::OPEARTTYPE::ADDTILI) < stage.chapter.vitality)
        return player.refuse("体力不足"), false;
    return true;
}

void endFight(Player& player, std::int32_t stage_id, const fight::Outcome& outcome)
{
    const std::optional<Stage> stage = findStage(player, stage_id);
    const std::int32_t star = outcome.stars(fight::Side::Attacker);
    s2c_battle_end end{.star = star, .flush_time = player.now()};
    if (star > 0) {
        payStamina(player, stage->chapter.vitality);
        end.reward = settle(player, *stage);
    }
    count(player, *stage, star);
    end.refresh = player.refresh();
    player.send(end);
}

// The first blow makes a magic weapon ready, so that the tutorial can teach it. Strong heroes would have won before.
void hastenWeapons(fight::LineUp& own)
{
    for (std::optional<fight::Fighter>& each : own)
        if (each && each->weapon)
            each->rage = each->weapon->skill->cooldown - 1;
}

void fightStage(Player& player, const Stage& stage)
{
    fight::LineUp own = lineUp(player, lineUpType(stage));
    if (!fight::isSet(own))
        return player.refuse("请选择出战英杰");
    if (const Guide* guide = findGuide(player.own.info.guide_id); guide && guide->weaponsAt == stage.id)
        hastenWeapons(own);
    Battle battle{.sides = {.attackers = std::move(own), .rounds = stage.row.limit_round}, .hasStory = true};
    for (const EnemyWave* wave : {&stage.row.wave_group_1, &stage.row.wave_group_2, &stage.row.wave_group_3})
        battle.sides.defenders.push_back(fight::muster(player.tables, *wave));
    battle.end = [id = stage.id](Player& winner, const fight::Outcome& outcome) { endFight(winner, id, outcome); };
    launch(player, std::move(battle));
}

// One more victory over a checkpoint that he has mastered, without a fight.
std::vector<ItemAmount> sweep(Player& player, std::int32_t stage_id)
{
    const Stage stage = *findStage(player, stage_id);
    count(player, stage, allStars);
    return settle(player, stage);
}

bool isMastered(const Player& player, std::int32_t stage_id)
{
    const s2c_battle_stage* progress = prop_data::find(player.own.stages, stage_id);
    return progress && progress->star >= allStars;
}

void sweepStage(Player& player, const Stage& stage)
{
    if (!isMastered(player, stage.id))
        return player.refuse("三星通关后可扫荡");
    s2c_daily_vita_state& today = player.own.gifts;
    const std::int32_t used = today.clear_times.value_or(0);
    const bool isFree = player.own.info.vip_lv >= freeSweeps.vip || used < freeSweeps.times;
    if (!isFree && !player.pay(ENUM::OPEARTTYPE::XIANSHI, freeSweeps.price))
        return;
    today.clear_times = used + 1;
    player.send(today);
    payStamina(player, stage.chapter.vitality);
    s2c_battle_end end{.star = s2c_battle_end::swept, .flush_time = player.now(), .reward = sweep(player, stage.id)};
    end.refresh = player.refresh();
    player.send(end);
}

// All fights that are left of a chapter today.
void sweepChapter(Player& player, std::int32_t chapter_id)
{
    const std::int32_t first = FirstStageOf(chapter_id);
    std::vector<std::int32_t> fights; // by stage
    std::int32_t stamina = 0;
    for (std::int32_t id = first; id < first + stagesOfChapter; ++id) {
        const std::optional<Stage> stage = findStage(player, id);
        if (!stage || (stage->passesLeft > 0 && !isMastered(player, id)))
            return player.refuse("三星通关后可扫荡");
        fights.insert(fights.end(), static_cast<std::size_t>(stage->passesLeft), id);
        stamina += stage->passesLeft * stage->chapter.vitality;
    }
    if (player.own.info.vip_lv < vipWhoSweepsChapters)
        return player.refuse("您的VIP等级不足");
    if (fights.empty())
        return player.refuse(noPassLeft);
    if (player.has(ENUM::OPEARTTYPE::ADDTILI) < stamina)
        return player.refuse("体力不足");

    payStamina(player, stamina);
    std::map<std::int32_t, std::int32_t> sums;
    for (const std::int32_t id : fights)
        for (const ItemAmount& each : sweep(player, id))
            sums[each.item_id] += each.num;
    s2c_battle_launch result;
    for (const auto& [id, num] : sums)
        result.reward.push_back({id, num});
    std::vector<s2c_battle_stage> progress;
    for (std::int32_t id = first; id < first + stagesOfChapter; ++id)
        progress.push_back(player.own.stages[id]);
    result.refresh = player.refresh();
    player.send(progress);
    player.send(result);
}

void launchCampaign(Player& player, const c2s_battle_launch& request)
{
    if (request.ismoveup == c2s_battle_launch::SweepChapter)
        return sweepChapter(player, request.target_id);
    const std::optional<Stage> stage = findStage(player, request.target_id);
    if (!stage)
        return player.refuse("没有此关卡");
    if (!mayFight(player, *stage))
        return;
    if (request.ismoveup == c2s_battle_launch::Sweep)
        return sweepStage(player, *stage);
    fightStage(player, *stage);
}

} // namespace

void answerCampaigns(Requests& requests)
{
    requests.on(launchCampaign);
}

} // namespace practice
