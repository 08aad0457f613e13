#pragma once

#include "base/src/Game.h"
#include "base/src/packages/mvc/Menu.h"
#include "client/src/plaza/views/Battle/BattleOpening.h"

struct BattleResult;

// What the battles of one type have of their own.
struct BattleKind {
    enum Weapons { NoWeapons, OnlyHeard, Released };        // what the player does with magic weapons that are ready
    enum Skip { NoSkip, FreeSkip, LeadersSkip, DailySkip }; // on what terms he may skip the rest
    enum Asks { Nothing, Ladder, Cave, Destiny, ZhenMing }; // what has changed with the result, and is asked for

    // What he hears of the result, in one or two entries.
    std::vector<std::string> (*tell)(Game& game, const BattleResult& result);
    const char* music = nullptr; // plays afterwards; else that of the screen below
    Weapons weapons = Released;
    Skip skip = DailySkip;
    Asks asks = Nothing;
    Speak speaksResult = Speak::Now;
    bool isCampaign = false; // here he learns to fight, and the result counts for the checkpoint
    bool isRecord = false;   // it was fought before, and is only heard again
};

const BattleKind& kindOf(BattleType type);
