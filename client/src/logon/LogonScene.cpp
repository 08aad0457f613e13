#include "client/src/logon/LogonScene.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ExitDialog.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/logon/HelpLayer.h"
#include "client/src/logon/UserProto.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/Storage.h"
#include "platform/Window.h"

#include <algorithm>

namespace {

std::string_view stateText(std::int32_t state)
{
    constexpr std::int32_t maintenance = 3;
    constexpr std::int32_t busy = 2;
    return state == maintenance ? "维护" : state == busy ? "火爆" : "推荐";
}

} // namespace

void LogonScene::onCreate()
{
    game.SpeecherEngine.keepsLongIds = true;
    game.MultiPlatform.init_Config(yl::SocialShare(game.platform));
    game.MultiPlatform.thirdPartyConfig(yl::WeChat(game.platform));
    game.MultiPlatform.thirdPartyConfig(yl::AliPay(game.platform));
    readTesters();
    Text_Tips = "正在获取服务器列表...";
    askServerList();
    game.SpeecherEngine.stop();
}

void LogonScene::readTesters()
{
    const std::string text = game.appdf.readResource("client/res/prop_data/prop_white_list.json").value_or("");
    game.GlobalUserItem.szCurListwhite.prop_white_list =
        records::fromJson<prop_data::WhiteListTable>(text).value_or(prop_data::WhiteListTable());
}

void LogonScene::askServerList()
{
    const auto isLastAccount = [this](const prop_data::TesterRow& tester) {
        return accounts.last() && accounts.last()->accounts == std::to_string(tester.phone);
    };
    std::string_view platform = "pc";
    if (std::ranges::none_of(game.GlobalUserItem.szCurListwhite.prop_white_list.white_list, isLastAccount)) {
        if (game.platform.rules() == platform::Rules::Ios)
            platform = "ios";
        else if (game.platform.rules() == platform::Rules::Android)
            platform = "android";
    }
    service.SerList(platform, whileHere([this](std::vector<ServerListEntry> servers) {
                        if (servers.empty())
                            return ShowDialog(*this, "获取服务器列表失败，是否重试？",
                                              [this](bool) { askServerList(); });
                        game.appdf.SERVER_LIST = std::move(servers);
                        checkServerFinish();
                    }));
}

void LogonScene::checkServerFinish()
{
    regbackKey(*this);
    game.GlobalUserItem.reLoad();
    Text_Tips.clear();
    game.SoundEngine.playMusic("sound/login/login_bg.ogg");
    ShowLayer();
    game.MyApp.backgroundcallback.set(
        *this, [this](bool isBack) { isBack ? game.SoundEngine.resumeAll() : game.SoundEngine.pauseAll(); });
}

void LogonScene::ShowLayer()
{
    const int rows = static_cast<int>(mainMenu().size()) + 2;
    ShowMenu({.Num_H = rows, .Is_Speek = Speak::Append}, [this] { return mainMenu(); });
}

std::vector<MenuEntry> LogonScene::mainMenu()
{
    std::vector<MenuEntry> entries{{}};
    if (accounts.last())
        entries.push_back({"一件登录，用上次登录过的账号登录", [this] { OnAutoLogin(accounts.last()->accounts); }});
    if (!accounts.others().empty())
        entries.push_back({"选择其他账号登录", [this] { OnOtherAccountsLogin(); }});
    entries.push_back({"其他方式登录，在此可注册新账号", [this] { OnSelectLoginMode(); }});
    entries.push_back({"查看用户协议，您必须同意才能使用该产品！", [this] { OnViewUserProtocol(); }});
    entries.push_back({serverText(), [this] { OnSelectServer(); }});
    entries.push_back({"查看游戏帮助，可查看游戏操作说明和攻略", [this] { Open<HelpLayer>(); }});
    return entries;
}

std::string LogonScene::serverText() const
{
    return FormatText("%d区，%s。上滑选择其他服务器", game.GlobalUserItem.server_id, game.GlobalUserItem.server_name);
}

void LogonScene::OnSelectServer()
{
    std::vector<MenuEntry> entries;
    for (const ServerListEntry& server : game.appdf.SERVER_LIST)
        entries.push_back(
            {FormatText("%d区，%s。%s", server.id, server.name, stateText(server.state)), [this, id = server.id] {
                 game.platform.userDefault().setInteger("last_server_id", id);
                 game.platform.userDefault().flush();
                 game.GlobalUserItem.setServerData(id);
                 TellEntry();
             }});
    createDlg(entries, {.Num_H = 7, .call_and_cancel = true});
}

void LogonScene::OnViewUserProtocol()
{
    which = Menu::UserProto;
    BindShouShi({{"查看协议内容", [this] { Open<UserProto>(); }}, {"点此同意协议", [this] { OnSlidedDown(0, 0, 1); }}},
                {.Num_H = 7});
}

void LogonScene::OnSignleClick(double focusX, double focusY, int fingers)
{
    if (fingers != 1)
        return;
    if (Text_Tips.empty())
        ViewBase::OnSignleClick(focusX, focusY, fingers);
    else
        game.SpeecherEngine.speak(Text_Tips);
}

void LogonScene::OnSlidedDown(double, double, int)
{
    if (which == Menu::Main)
        return;
    game.SpeecherEngine.stop(); // as when a view closes
    ShowLayer();
}

void LogonScene::draw(platform::Canvas& canvas) const
{
    ViewBase::draw(canvas);
    canvas.text({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, Text_Tips, 80, {255, 255, 255});
}
