#pragma once

#include <cstdint>
#include <string>

enum class BattleType {
    ZhuoLan,
    QiYun,
    HuoDong,
    Challenge,
    ChallengeRecord,
    DongTian,
    DongTianRecord,
    Vein,
    XianMen,
    Monster,
    QieCuo,
    Destiny,
    ZhenMing,
    WanXian,
    TeamMapBattle
};

// What the screen that begins a battle tells of it, for the battle and for its result. Each type needs only its own.
struct BattleOpening {
    BattleType type;
    bool ZhuDongChallengeFlag = true; // the player attacks; in a record, he did then

    std::int32_t CheckpointID = 0;
    std::int64_t Cost = 0; // in stamina

    std::string EnemyName;
    std::int32_t EnemyRank = 0; // on the ladder, before the fight
    std::string MasterName;     // of the friend whom the player captures
    bool hasMaster = false;     // he takes him from another

    std::int32_t saint_type = 0; // the beast of his sect's trial
};
