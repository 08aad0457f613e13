#pragma once

#include "client/src/plaza/store/WarField.h"

#include <array>
#include <cstdint>
#include <map>
#include <vector>

namespace practice {

struct World;

// Somebody on the field of the sect war: a player, or one of the people.
struct WarFighter {
    SectWarRoleRecord role;
    std::int32_t x = 0;
    std::int32_t y = 0;
    std::int32_t orbs = 0;
    std::int32_t lifes = 5;
    std::int32_t battle_times = 10; // challenges that cost nothing
    std::int32_t streak = 0;        // of victories
    double score = 0;
    bool isGone = false;        // from the field, until he enters it again
    bool isHalved = false;      // he gains half, since he has lost against the chart that does so
    std::int64_t busyUntil = 0; // with a fight
    std::int64_t lastSeen = 0;  // a player does something there
};

// One night of the war. Three sects collect, hand on and fight, on a field that shrinks. The people among them act by
// themselves; a player hears of what is near him, and of what concerns all.
struct War {
    std::int64_t began = 0;          // 0 while there is none
    std::int64_t night = 0;          // the day of the last one
    std::vector<std::int32_t> sects; // each enters the field in a corner of its own
    std::map<std::int32_t, WarFighter> fighters;
    std::map<std::int32_t, SectWarObjectRecord> objects;
    std::map<std::int32_t, SectWarFlagRecord> flags;
    std::int64_t marked = 0; // since when the banner is where it is
    std::array<std::int32_t, 2> range_x{1, 99}, range_y{1, 99};
    std::int32_t shrink_type = 1;
    std::int32_t lastId = 0; // of an object or a flag

    bool isRunning() const { return began != 0; }
};

void beginWar(World& world);
void endWar(World& world);
void callToScorePoints(World& world);
void shrinkField(World& world);
void passWar(World& world); // each second

} // namespace practice
