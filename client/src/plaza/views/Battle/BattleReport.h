#pragma once

#include "client/src/network/messages/Battle.h"

// What has happened in a battle, line by line, with the rounds and the waves of enemies as headers.
class BattleReport {
public:
    // True when a new wave of enemies comes with the step.
    bool Add(const s2c_battle_info& step);

    std::vector<std::string> lines;

private:
    std::int32_t round = 0;
    std::int32_t wave = 0;
};
