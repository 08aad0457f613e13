#include "client/src/plaza/views/Beasts/SouthMonsterBattleLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/SouthData.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"
#include "client/src/plaza/views/Beasts/BeastSkills.h"
#include "client/src/prop_data/prop_monster.h"

void SouthMonsterBattleLayer::onEnter()
{
    PlazaViewBase::onEnter();
    AskEachDay(*this, c2s_battle_monster_info{});
    if (game.DataCoreHandle.SouthData.IsKnown())
        return ShowLayer();
    Request<s2c_battle_monster_info>(
        c2s_battle_monster_info{}, "正在刷新数据，请稍后...", [this] { ShowLayer(); }, [this] { ReturnToOpener(); });
}

void SouthMonsterBattleLayer::ShowLayer()
{
    ShowMenu({.whenEmpty = "今日没有凶兽出没"}, [this] {
        const SouthData& south = game.DataCoreHandle.SouthData;
        Menu menu;
        for (const s2c_battle_monster_info& beast : south.MonsterData) {
            const prop_data::MonsterRow* row = game.GlobalUserItem.szCurList.prop_monster.find(beast.type);
            if (!row || (south.IsKnown() && !south.IsOut(*row))) // the last day's stay until the new one is told
                continue;
            menu.push_back({FormatText("%s凶兽,掌控者今日已与其战斗过%d次，上华战斗", row->stage_name, beast.times),
                            [this, beast] { TouchBeast(beast); }, beast.type});
            for (const std::string& skill : BeastSkills(game, row->wave_group_1))
                menu.push_back({skill});
        }
        return menu;
    });
}

void SouthMonsterBattleLayer::TouchBeast(const s2c_battle_monster_info& beast)
{
    const auto fight = [this, type = beast.type] { TouchButtonEvent(type); };
    if (beast.freetimes > beast.times)
        fight();
    else
        AskToConfirm(*this, FormatText("掌控者今日已与其战斗过%s次，再次战斗需要200元宝。", beast.times), fight);
}

void SouthMonsterBattleLayer::TouchButtonEvent(std::int32_t type)
{
    if (!SouthData::CanFight(game.DataCoreHandle.time()))
        return showToast(game, "不是挑战时间，南方凶兽活动每天早九点到晚九点开放。");
    const std::string name = game.GlobalUserItem.szCurList.prop_monster.rows().at(type).stage_name;
    LaunchBattle(*this, c2s_battle_monster{type}, {.type = BattleType::Monster, .EnemyName = name},
                 "正在发起挑战，请稍后...");
}
