#include "client/src/plaza/views/Battle/PlayerBattles.h"

#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"

MenuEntry LineUps(ViewBase& screen, std::int32_t attack, std::int32_t defence)
{
    const auto lineUps = [&screen, attack, defence] {
        return Menu{
            {},
            {"选择挑战英杰阵容", [&screen, attack] { screen.Open<SelectArryLayer>(attack); }},
            {"选择防守英杰阵容", [&screen, defence] { screen.Open<SelectArryLayer>(defence); }},
        };
    };
    return {"阵容调整", [&screen, lineUps] { screen.ShowSubMenu({.Num_H = 7}, lineUps); }};
}

std::string RecordText(const Game& game, const BattleRecordRow& record)
{
    const std::string date = yl::getFormatTime(game.DataCoreHandle.time(), record.CreateAt);
    return FormatText(record.type == FoughtBattle::Attacked ? "%s，你向%s发起挑战" : "%s，%s向你发起挑战", date,
                      record.EnemyName);
}
