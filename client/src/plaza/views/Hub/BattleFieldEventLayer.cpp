#include "client/src/plaza/views/Hub/BattleFieldEventLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Destiny.h"
#include "client/src/network/messages/Expedition.h"
#include "client/src/network/messages/ZhenMing.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/LangData.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/views/Beasts/SouthMonsterLayer.h"
#include "client/src/plaza/views/Campaigns/ChapterLayer.h"
#include "client/src/plaza/views/Caves/DongTianLayer.h"
#include "client/src/plaza/views/Contest/ZuDuiMainLayer.h"
#include "client/src/plaza/views/Destiny/DestinyLayer.h"
#include "client/src/plaza/views/Expedition/BeiHaiMainLayer.h"
#include "client/src/plaza/views/Island/TeamMapBattleView.h"
#include "client/src/plaza/views/Ladder/JingJiTianTiLayer.h"
#include "client/src/plaza/views/Sect/ShengShouLayer.h"
#include "client/src/plaza/views/War/WanXianMainLayer.h"
#include "client/src/plaza/views/ZhenMing/ZhenMingLayer.h"
#include "client/src/prop_data/prop_chapter.h"

#include <algorithm>

// A kind of battle.
struct BattleFieldEventLayer::Entry {
    std::string_view name;
    bool (*isOpen)(const Game& game);
    void (*open)(BattleFieldEventLayer& menu);
};

namespace {

template <class Screen>
void open(BattleFieldEventLayer& menu)
{
    menu.Open<Screen>();
}

// Once the server has told how he stands there.
template <class Screen, class Info, class Ask>
void openWith(BattleFieldEventLayer& menu)
{
    menu.Request<Info>(Ask{}, "正在加载，请稍后。", [&menu] { menu.Open<Screen>(); });
}

// Only a team takes part. Whom the arenas' vote has banned is missing there too.
void openContest(BattleFieldEventLayer& menu)
{
    Game& game = menu.game;
    if (game.DataCoreHandle.DestinyData.ban_list_data.empty())
        game.NetMgr.send(c2s_arena_my_info{});
    menu.Request<s2c_arena_t_my_info>(c2s_arena_t_my_info{}, "正在加载，请稍后。", [&menu, &game] {
        if (game.DataCoreHandle.ZuDuiData.team_id > 0)
            menu.Open<ZuDuiMainLayer>(ZuDuiMainLayer::ShowType::BattleFieldEventLayer);
        else
            showToast(game, "掌控者，请先创建队伍或加入队伍");
    });
}

// He has learnt it in this guide, or does so now.
template <int guide>
bool learnt(const Game& game)
{
    const int now = game.GuideHandle.GuideId;
    return now > guide || (now == guide && game.Teacher.CurGuideState >= Teacher::running);
}

// For those who have learnt all that the tutorial teaches.
template <int level>
bool fromLevel(const Game& game)
{
    return game.GuideHandle.GuideId >= ENUM::GUIDE::MAIN_MAX && game.GlobalUserItem.Lever >= level;
}

bool hasEvent(const Game& game)
{
    const auto isRunning = [time = game.DataCoreHandle.time()](const auto& chapter) {
        return yl::isRunning(time, chapter.second.start_time, chapter.second.duration);
    };
    return std::ranges::any_of(game.GlobalUserItem.szCurList.prop_chapter.rows(), isRunning);
}

} // namespace

// In the order in which the player hears them.
const BattleFieldEventLayer::Entry BattleFieldEventLayer::entries[] = {
    {LangData::BattleField_1, [](const Game& game) { return game.GuideHandle.GuideId >= 2; },
     [](auto& menu) { menu.TouchCampaign(c2s_battle_stage::Story, "正在加载灼岚剧情，请稍后。"); }},
    {LangData::BattleField_2, learnt<27>,
     [](auto& menu) { menu.TouchCampaign(c2s_battle_stage::Fortune, "正在加载气运之争，请稍后。"); }},
    {LangData::BattleField_3, hasEvent,
     [](auto& menu) { menu.TouchCampaign(c2s_battle_stage::Event, "正在加载活动副本，请稍后。"); }},
    {LangData::BattleField_4, fromLevel<50>, openWith<BeiHaiMainLayer, s2c_expedition_my_info, c2s_expedition_my_info>},
    {LangData::BattleField_5, learnt<24>, open<JingJiTianTiLayer>},
    {LangData::BattleField_6, learnt<29>, open<DongTianLayer>},
    {LangData::BattleField_7, fromLevel<30>, open<ShengShouLayer>},
    {LangData::BattleField_8, fromLevel<20>, openWith<DestinyLayer, s2c_arena_my_info, c2s_arena_my_info>},
    {LangData::BattleField_9, fromLevel<20>, openWith<ZhenMingLayer, s2c_arena_r_my_info, c2s_arena_r_my_info>},
    {LangData::BattleField_10, fromLevel<30>, open<WanXianMainLayer>},
    {LangData::BattleField_11, fromLevel<30>, openContest},
    {"南疆凶兽", fromLevel<30>, open<SouthMonsterLayer>},
    {"玄虚岛探秘", fromLevel<30>, open<TeamMapBattleView>},
};

void BattleFieldEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/BattleField/Enter.ogg");
    game.NetMgr.send(c2s_battle_get_team{.type = ENUM::ARRAYTYPE::ALL});
    ShowMenu({}, [this] {
        Menu menu;
        for (const Entry& entry : entries)
            menu.push_back(When(entry.isOpen(game), {std::string(entry.name), [this, &entry] { entry.open(*this); }}));
        return menu;
    });
    PlayMusic("sound/bmg/BattleField.mp3");
}

void BattleFieldEventLayer::TouchCampaign(std::int32_t campaign, std::string_view wait)
{
    Request<s2c_battle_stage>(c2s_battle_stage{.type = campaign}, wait,
                              [this, campaign] { Open<ChapterLayer>(campaign); });
}
