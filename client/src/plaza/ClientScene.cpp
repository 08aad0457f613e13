#include "client/src/plaza/ClientScene.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ExitDialog.h"
#include "base/src/app/views/PopWait.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/AccountRights.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DongTianDataHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/ServerBattles.h"
#include "client/src/plaza/store/SocialDataHandle.h"
#include "client/src/plaza/store/TipDataHandle.h"
#include "client/src/plaza/store/VoiceMessages.h"
#include "client/src/plaza/views/Activity/ActivityEventLayer.h"
#include "client/src/plaza/views/Bag/BagEventLayer.h"
#include "client/src/plaza/views/Battle/PushedBattles.h"
#include "client/src/plaza/views/Chat/SocialLayer.h"
#include "client/src/plaza/views/Heroes/YingjieLayer.h"
#include "client/src/plaza/views/Hub/BattleFieldEventLayer.h"
#include "client/src/plaza/views/Hub/CommunicationEventLayer.h"
#include "client/src/plaza/views/Hub/FunctionsEventLayer.h"
#include "client/src/plaza/views/Hub/TipLayer.h"
#include "client/src/plaza/views/Masters/ManagerLayer.h"
#include "client/src/plaza/views/Profile/PersonLayer.h"
#include "client/src/plaza/views/Rankings/RankLayer.h"
#include "client/src/plaza/views/Recruiting/FindGodLayer.h"
#include "client/src/plaza/views/Settings/SystemLayer.h"
#include "client/src/plaza/views/Shop/ShopLayer.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

using namespace ENUM;

// A door of the main menu.
struct ClientScene::Entry {
    const char* name;
    bool (*isOpen)(const Game& game);
    ViewBase* (*open)(ClientScene& hub);   // null if there is nothing to show
    std::int32_t depends = REQ_TYPE::Null; // asked for when the screen has closed
};

namespace {

template <int first>
bool fromGuide(const Game& game)
{
    return game.GuideHandle.GuideId >= first;
}

// The guide that comes after the fifteenth hides these again for a while.
template <int first>
bool fromGuideExcept28(const Game& game)
{
    constexpr int hiding = 28;
    return fromGuide<first>(game) && game.GuideHandle.GuideId != hiding;
}

bool hasRanks(const Game& game)
{
    constexpr int ranking = 26;
    const int guide = game.GuideHandle.GuideId;
    return guide > ranking || (guide == ranking && game.Teacher.CurGuideState != Teacher::noGuide);
}

template <class Screen>
ViewBase* open(ClientScene& hub)
{
    return &hub.Open<Screen>();
}

ViewBase* openHeroes(ClientScene& hub)
{
    if (!hub.game.DataCoreHandle.Heroes.HeroList.empty())
        return open<YingjieLayer>(hub);
    showToast(hub.game, "没有英杰");
    return nullptr;
}

} // namespace

// In the order in which the player hears them.
const ClientScene::Entry ClientScene::entries[] = {
    {"提醒",
     [](const Game& game) { return game.GuideHandle.IsStartTip() && game.DataCoreHandle.Tips.onGetTipNum() > 0; },
     open<TipLayer>},
    {"个人", fromGuide<1>, open<PersonLayer>},
    {"寻仙", fromGuide<9>, open<FindGodLayer>, REQ_TYPE::TASK_AND_ACTIVE},
    {"英杰", fromGuide<6>, openHeroes, REQ_TYPE::TASK},
    {"背包", fromGuide<4>, open<BagEventLayer>},
    {"战场", fromGuide<2>, open<BattleFieldEventLayer>, REQ_TYPE::TASK_AND_ACTIVE},
    {"功能", fromGuide<33>, open<FunctionsEventLayer>},
    {"活动", fromGuideExcept28<22>, open<ActivityEventLayer>},
    {"社交", fromGuide<33>, open<CommunicationEventLayer>, REQ_TYPE::FRIEND},
    {"排行", hasRanks, open<RankLayer>},
    {"商城", fromGuideExcept28<17>, open<ShopLayer>, REQ_TYPE::ACTIVE},
    {"系统", fromGuide<1>,
     [](ClientScene& hub) -> ViewBase* { return &hub.Open<SystemLayer>([&hub] { hub.ExitClient(); }); }},
    {"管理", [](const Game& game) { return HasRight(game, AccountRight::ManageGame); }, open<ManagerLayer>},
};

void ClientScene::onEnter()
{
    PlazaViewBase::onEnter();
    game.GlobalUserItem.onLoadPropData();
    regbackKey(*this);
    game.NetMgr.connect();
    AwaitSession();
    game.NetMgr.send(c2s_heartbeat{});
    PlayMusic("sound/bmg/PlazaBmg.mp3");
    Listen(game.MyApp.backgroundcallback, &ClientScene::onBackground);
    Listen(game.GuideHandle.StartGuideCallBack, &ClientScene::onLoggedIn);
    const auto openBattle = [this](const s2c_battle_start& start, std::optional<std::int32_t> rejoinedAt) {
        OpenPushedBattle(*this, start, rejoinedAt);
    };
    game.DataCoreHandle.ServerBattles.BattleStartCallBack.set(*this, openBattle);
    const auto wait = [this] {
        if (!item_data)
            showPopWait("正在加载游戏，请稍后...");
    };
    wait();
    Hear<s2c_error>(wait); // its words end a wait
    after(PopWait::longest, [this] { giveUpLoading(); });
}

void ClientScene::onExit()
{
    game.DataCoreHandle.VoiceMessages.Stop();
    PlazaViewBase::onExit();
}

// It begins with the server's first heartbeat, whatever else the server says before.
void ClientScene::AwaitSession()
{
    Await<s2c_heartbeat>(
        noWait, [this] { onInit(); }, [this] { AwaitSession(); });
}

// Part of what a session starts with has not come. The player hears that the connection is lost, and can try again.
void ClientScene::giveUpLoading()
{
    if (!item_data)
        game.NetMgr.wsClose();
}

void ClientScene::onInit()
{
    game.GlobalUserItem.reSetData();
    game.DataCoreHandle.OnInitData();
    game.DataCoreHandle.OnSendEnterPlaza();
    game.DataCoreHandle.LoadData();
}

void ClientScene::onLoggedIn()
{
    game.Teacher.OnStartGame();
    dismissPopWait();
    game.platform.files().createFolder("sound"); // for the voice messages of others
    game.DataCoreHandle.Tips.OnStartTip();
    ShowLayer();
    game.Teacher.TellGoal();
    game.DataCoreHandle.SocialData.queryMissed(ChatChannel::World);
    game.DataCoreHandle.SocialData.queryMissed(ChatChannel::Friend);

    constexpr std::int32_t noon = 12; // all have to leave the caves then
    const auto askForCave = [&game = game] {
        if (game.DataCoreHandle.DongTianData.SelfDongTianInfo.ID > 0)
            game.NetMgr.send(c2s_get_my_dongtian{});
    };
    EachDay(*this, askForCave, noon);
}

void ClientScene::ShowLayer()
{
    ShowMenu({.Num_W = 3, .Num_H = 7}, [this] {
        Menu menu(3); // the first row stays empty
        for (const Entry& entry : entries) {
            if (entry.isOpen(game))
                menu.push_back({entry.name, [this, &entry] { TouchEntry(entry); }});
        }
        if (HasRight(game, AccountRight::ManageGame))
            menu.push_back({yl::getClockText(game.DataCoreHandle.time())});
        return menu;
    });
}

void ClientScene::TouchEntry(const Entry& entry)
{
    if (ViewBase* opened = entry.open(*this))
        WhenClosed(*opened, [this, &entry] {
            game.DataCoreHandle.Tips.AskAgain(entry.depends);
            RenewMenu();
        });
}

// The chat is there for beginners too, whatever the tutorial says to the gesture.
bool ClientScene::takesGesture(Gesture event, double x, double y, int fingers)
{
    const bool isTaken = PlazaViewBase::takesGesture(event, x, y, fingers);
    if (event != Gesture::SlidedUp || fingers != 2)
        return isTaken;
    if (!isTaken)
        OnSlidedUp(x, y, fingers);
    game.SoundEngine.SoundSlidedLeft();
    OpenChat(*this);
    return true;
}

void ClientScene::onBackground(bool isBack)
{
    if (isBack) {
        game.SoundEngine.setEffectsVolume(100, {}, Save::No);
        hush.reset();
    } else {
        game.SpeecherEngine.stop();
        game.SoundEngine.duckEffects();
        hush = game.SoundEngine.hushMusic();
    }
}

void ClientScene::ExitClient()
{
    game.NetMgr.stop();
    game.GlobalUserItem.SetAccountsToken(0, "", 0);
    game.appdf.stopAllTimer();
    game.MyApp.enterScene("client.src.logon.LogonScene");
}
