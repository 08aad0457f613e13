/*
 * The entrance to the trial: it leads to the fights, to the choice of the team, to the rankings
 * and to the rules, which can be copied. The rankings have a submenu with one entry for each beast
 * in prop_saint, and OpenRanking shows the chosen one.
 */
#include "client/src/plaza/views/Sect/ShengShouLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"
#include "client/src/plaza/views/Sect/ShengShouBattleLayer.h"
#include "client/src/prop_data/prop_saint.h"

void ShengShouLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/ShengShou.ogg");
    // If the rules cannot be read, only the line break is left and the menu still opens.
    const std::string rules = "\n" + game.appdf.readResource("client/res/words/shengshou_rules.txt").value_or("");
    ShowMenu({}, [this, rules] {
        return Menu{
            {"挑战列表", [this] { Open<ShengShouBattleLayer>(); }},
            {"设置阵容", [this] { Open<SelectArryLayer>(ENUM::ARRAYTYPE::BossAtk); }},
            {"试炼排行", [this] { ShowRankings(); }},
            CopyEntry(game, "圣兽试练说明，上华复制：", rules),
        };
    });
}

void ShengShouLayer::ShowRankings()
{
    ShowSubMenu({.Num_H = 4}, [this] {
        Menu rankings;
        // The ranking types of the beasts follow one another in the order of the beasts' own
        // types, which count from 1: type 1 gives SHENGSHOU1 and type 3 gives SHENGSHOU1 + 2. A
        // new beast needs a ranking type in the same row.
        for (const auto& [type, beast] : game.GlobalUserItem.szCurList.prop_saint.rows())
            rankings.push_back(
                {beast.stage_name + "圣兽试炼排行",
                 [this, ranking = ENUM::RANKTYPE::SHENGSHOU1 + type - 1] { OpenRanking(*this, ranking); }});
        return rankings;
    });
}
