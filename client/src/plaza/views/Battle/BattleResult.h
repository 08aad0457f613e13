#pragma once

#include "base/src/Game.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/views/Battle/BattleOpening.h"

// How a battle or a sweep has ended.
struct BattleResult {
    BattleOpening opening;
    s2c_battle_end end;
    std::vector<std::string> report{}; // line by line; a sweep has none
    bool canSweepAgain = false;
    bool isCutShort = false; // by a refusal, which is heard first
    std::int32_t rank = 0;   // the player's own on the ladder, by now
};

// What is heard first, and the line that ends the report. Either may be empty.
struct BattleVerdict {
    std::string sound;
    std::string line;
    std::string words{}; // a sound in which somebody speaks: the result waits for its end
};
BattleVerdict Judge(const Game& game, const BattleResult& result);

// What the player hears of the result, by the type of the battle.
using ResultTexts = std::vector<std::string>;
ResultTexts TellStage(Game& game, const BattleResult& result);
ResultTexts TellLadder(Game& game, const BattleResult& result);
ResultTexts TellBySide(Game& game, const BattleResult& result); // whether he attacked or defended
ResultTexts TellCave(Game& game, const BattleResult& result);
ResultTexts TellCapture(Game& game, const BattleResult& result);
ResultTexts TellSaint(Game& game, const BattleResult& result);
ResultTexts TellMonster(Game& game, const BattleResult& result);
ResultTexts TellSparring(Game& game, const BattleResult& result);
ResultTexts TellArena(Game& game, const BattleResult& result);
ResultTexts TellSectWar(Game& game, const BattleResult& result);
