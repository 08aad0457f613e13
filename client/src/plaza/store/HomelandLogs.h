#pragma once

#include "client/src/network/messages/Homeland.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct Game;

struct SlaveLifeRow {
    std::int32_t type = 0;
    std::int32_t result = 0;
    std::int64_t timestamp = 0;
    std::string nickname_old;
    FIELDS(type, result, timestamp, nickname_old)
};

// What the player has lived through as a worker in another player's mine.
struct SlaveLifeLog {
    std::optional<std::vector<SlaveLifeRow>> log;
    std::int64_t start_time = 0;
    std::string nickname_o; // his master
    FIELDS(log, start_time, nickname_o)
};

// The sentences for its events, in their order. Each ends with a semicolon.
std::vector<std::string> LoadVeinLifeConfig(const Game& game, const SlaveLifeLog& life);

// How a mine was worked, and who the others in it were.
struct MineEvent {
    std::int32_t yuanshi = 0;
    std::int32_t lingshi = 0;
    std::int32_t result = 0;
    std::optional<std::int64_t> role_id_o; // whose worker he was before
    std::string nickname_o;
    std::int64_t role_id_t = 0; // the worker
    std::string nickname_t;
    FIELDS(yuanshi, lingshi, result, role_id_o, nickname_o, role_id_t, nickname_t)
};

// Who has done what in one of the player's lands. What has no words is left out.
std::vector<std::string> LoadLogConfig(const Game& game, std::int32_t farmType,
                                       const std::vector<HomelandLogRow>& rows);
