#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"
#include "client/src/network/messages/Possessions.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// The server computes every battle, and the client plays it step by step. A line-up is six hero ids, 0 for an empty
// position.

struct c2s_battle_get_team {
    std::int32_t type = 0;
    FIELDS(type)
};

struct s2c_battle_team {
    std::int32_t type = 0;
    std::array<std::int32_t, 6> hero_ids{};
    FIELDS(type, hero_ids)
};

struct c2s_battle_set_team {
    std::int32_t type = 0;
    std::array<std::int32_t, 6> hero_ids{};
    FIELDS(type, hero_ids)
};

struct c2s_battle_stage {
    enum Campaign : std::int32_t { Story = 1, Fortune, Event };

    std::int32_t type = 0;
    FIELDS(type)
};

// The id of a chapter or of a stage begins with the campaign.
constexpr std::int32_t CampaignOf(std::int32_t id)
{
    return id < 10 ? id : CampaignOf(id / 10);
}

// That of a stage is its chapter's, with two digits more.
constexpr std::int32_t ChapterOf(std::int32_t stage_id)
{
    return stage_id / 100;
}
constexpr std::int32_t FirstStageOf(std::int32_t chapter_id)
{
    return chapter_id * 100 + 1;
}

struct s2c_battle_stage {
    static constexpr std::int32_t notFought = -1;

    std::int32_t stage_id = 0;
    std::int32_t star = 0; // 0: fought, but not won
    std::int32_t pass_times = 0;
    std::int32_t flush_time = 0;
    FIELDS(stage_id, star, pass_times, flush_time)
};

struct c2s_battle_launch {
    static constexpr Channel channel = MSG_TYPE_Battle;
    enum Way : std::int32_t { Fight, Sweep, SweepChapter };

    std::int32_t ismoveup = Fight;
    std::int32_t target_id = 0;
    FIELDS(ismoveup, target_id)
};

struct s2c_battle_launch {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::string refresh;
    std::vector<ItemAmount> reward;
    FIELDS(refresh, reward)
};

// One fighter, as `heros_info` tells of him. Steps name him by his id within the battle.
struct FighterState {
    std::int32_t brole_id = 0;
    std::int32_t hero_id = 0;
    double hp = 0;
    double nuqi = 0;
    std::int64_t status = 0; // a bit for each state that he is in, the highest as a sign too; `status2` has 18 more
    std::int64_t status2 = 0;
    std::int32_t jingjie = 0;
    std::int32_t fabao_cur = 0;
    bool fabaoPrepared = false; // his magic weapon is to be released next
    FIELDS(brole_id, hero_id, hp, nuqi, status, status2, jingjie, fabao_cur, fabaoPrepared)
};

// The JSON of `heros_info`. The six positions of a side stand in the order of a line-up, a 0 in the empty ones.
struct BattleTeamsInfo {
    std::array<std::optional<FighterState>, 6> atkTeam;
    std::array<std::optional<FighterState>, 6> defTeam;
    std::string nickname_a;
    std::string nickname_d;
    FIELDS(atkTeam, defTeam, nickname_a, nickname_d)
};

// The JSON of `voice`: the skill, attack or magic weapon that is heard, 0 for none, and who fell, in this order.
struct BattleVoice {
    std::int32_t skill = 0;
    std::vector<std::int32_t> death;
    FIELDS(skill, death)
};

struct s2c_battle_start {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::int32_t battle_type = 0;
    std::int32_t view = 0;  // 1: the player attacks
    std::string heros_info; // JSON
    FIELDS(battle_type, view, heros_info)
};

struct s2c_battle_reload : s2c_battle_start {
    std::int32_t battle_step = 0;
    FIELDS(battle_type, view, heros_info, battle_step)
};

// One step. Those that a player has skipped come as a list; a single one without a number stands for such a list too.
struct s2c_battle_info {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::int32_t brole_id = 0;
    std::string voice;      // JSON
    std::string heros_info; // JSON
    std::int32_t cur_round = 0;
    std::int32_t cur_wave = 0;
    std::string zhanbao;
    std::optional<std::int32_t> battle_step;
    FIELDS(brole_id, voice, heros_info, cur_round, cur_wave, zhanbao, battle_step)
};

struct c2s_battle_info {
    static constexpr Channel channel = MSG_TYPE_Battle;
    enum Order : std::int32_t { ReleaseFaBao = 1, AutoBattle };

    std::int32_t type = 0;
    std::int32_t pos = 0; // the fighter, or 1 for on
    FIELDS(type, pos)
};

struct c2s_battle_actionEnd {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::int32_t battle_step = 0;
    std::uint8_t is_skip = 0;
    FIELDS(battle_step, is_skip)
};

struct s2c_role_attr {
    static constexpr Channel channel = MSG_TYPE_Battle;
    double atkP = 0;
    double defP = 0;
    double atkM = 0;
    double defM = 0;
    double speed = 0;
    FIELDS(atkP, defP, atkM, defM, speed)
};

struct s2c_battle_end {
    static constexpr Channel channel = MSG_TYPE_Battle;
    static constexpr std::int64_t swept = -1;
    static constexpr std::int64_t notSettled = -2;

    std::int64_t star = 0; // 0 for a defeat, or the damage done to a beast, or one of the above
    std::int32_t flush_time = 0;
    std::string refresh;
    std::vector<ItemAmount> reward;
    FIELDS(star, flush_time, refresh, reward)
};

struct s2c_battle_end_saint {
    static constexpr Channel channel = MSG_TYPE_Battle;
    double damage = 0;
    FIELDS(damage)
};

struct s2c_battle_end_story {
    static constexpr Channel channel = MSG_TYPE_Battle;
    FIELDS()
};

struct c2s_battle_end_story {
    FIELDS()
};
