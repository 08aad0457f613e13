#pragma once

#include "client/src/plaza/rules/BattleRecordRow.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"

// Where players fight each other, each has a line-up to attack with and one for his defence.
MenuEntry LineUps(ViewBase& screen, std::int32_t attack, std::int32_t defence);

std::string RecordText(const Game& game, const BattleRecordRow& record);

// The newest of his past battles. A slide up asks the server to play one again.
template <class Replay>
void ShowRecords(PlazaViewBase& screen, const std::vector<BattleRecordRow>& records, BattleType type)
{
    screen.ShowSubMenu({.Num_H = 10, .whenEmpty = "还没有战斗记录"}, [&screen, &records, type] {
        constexpr std::size_t most = 10;
        Menu menu;
        for (const BattleRecordRow& record : records) {
            if (menu.size() == most)
                break;
            const BattleOpening opening{.type = type, .ZhuDongChallengeFlag = record.type == FoughtBattle::Attacked};
            const auto replay = [&screen, opening, id = record.ID] { LaunchBattle(screen, Replay{id}, opening); };
            menu.push_back({RecordText(screen.game, record), replay, record.ID});
        }
        return menu;
    });
}
