#include "client/src/logon/ServerScene.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ExitDialog.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/Format.h"
#include "client/src/external/AskText.h"
#include "client/src/external/ExternalFun.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/Clock.h"
#include "platform/Window.h"

#include <fmt/format.h>

namespace {

constexpr int nameCell = 1;

// Two to seven Chinese characters, by their bytes.
bool hasNameLength(std::string_view name)
{
    return name.size() >= 6 && name.size() <= 21;
}

} // namespace

void ServerScene::onEnter()
{
    ViewBase::onEnter();
    regbackKey(*this);
    game.MyApp.backgroundcallback.set(
        *this, [this](bool isBack) { isBack ? game.SoundEngine.resumeAll() : game.SoundEngine.pauseAll(); });
    playEffectCallFunc(
        *this, "sound/login/reg_name_yindao.ogg", [this] { ShowLayer(); }, Abort::ByDoubleClick);
    game.SoundEngine.playMusic("sound/login/reg_name_bg.ogg");
}

void ServerScene::onCleanup()
{
    stopTyping();
    ViewBase::onCleanup();
}

void ServerScene::draw(platform::Canvas& canvas) const
{
    if (isTyping)
        nickname.draw(canvas, {0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, true);
    else
        ViewBase::draw(canvas);
}

void ServerScene::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        const std::string name = SelName.empty() ? "游戏昵称，上滑输入昵称" : SelName + "，上滑重新输入";
        const std::string sex = SelSex.empty() ? "游戏性别：上滑选择" : FormatText("性别:%s，上滑重新选择。", SelSex);
        return Menu{{},
                    {name, [this] { ShuRuNiCheng(); }},
                    {"上天赐名", [this] { ShangTianCiMing(); }},
                    {sex, [this] { XingBieXuanZe(); }},
                    {"确定选择", [this] { QueRenXuanZe(); }}};
    });
}

void ServerScene::ShuRuNiCheng()
{
    if (platform::isDesktop(game.platform.rules()))
        return startTyping();
    AskNickname(*this, [this](const std::string& name) { chooseName(name); });
}

void ServerScene::chooseName(const std::string& name)
{
    SelName = name;
    RenewMenu();
    SetItemSel(GetItemSelByID(nameCell));
}

void ServerScene::startTyping()
{
    isTyping = true;
    game.platform.window().startTextInput();
    game.SpeecherEngine.speak(nickname.name);
    game.SpeecherEngine.speak_append(nickname.hint());
}

void ServerScene::stopTyping()
{
    if (!isTyping)
        return;
    isTyping = false;
    game.platform.window().stopTextInput();
}

void ServerScene::onTextTyped(std::string_view text)
{
    if (!isTyping)
        return;
    nickname.type(text, game);
    game.platform.window().redraw();
}

void ServerScene::onKeyReleased(platform::Key key)
{
    if (!isTyping)
        return ViewBase::onKeyReleased(key);
    if (key == platform::Key::Enter)
        submitTyped();
    else
        nickname.onKeyReleased(key, game);
    game.platform.window().redraw();
}

void ServerScene::submitTyped()
{
    const std::string name = std::exchange(nickname.text, {});
    if (name.empty()) {
        stopTyping();
        SetItemSel(GetItemSelByID(nameCell));
    } else if (!ExternalFun::GetStringA_Z_Chinese(name)) {
        showToast(game, "昵称必须是中文");
    } else if (!hasNameLength(name)) {
        showToast(game, "昵称必须是2到7个汉字");
    } else {
        stopTyping();
        chooseName(name);
    }
}

void ServerScene::ShangTianCiMing()
{
    constexpr int count = 20;
    if (!names) {
        const auto list = [this](std::string_view name) {
            return game.appdf.readResource(fmt::format("client/res/words/{}.txt", name)).value_or("");
        };
        names.emplace(list("surnames"), list("given_names"));
        random.seed(static_cast<unsigned>(game.platform.clock().wall()));
    }
    std::vector<MenuEntry> entries;
    for (int index = 0; index < count; ++index) {
        const std::string name = names->Next(random);
        entries.push_back({name, [this, name] { chooseName(name); }});
    }
    entries.push_back({"刷新", [this] { refreshNames(); }});
    createDlg(entries, {.Num_W = 3, .Num_H = 7, .call_and_cancel = true});
}

void ServerScene::refreshNames()
{
    static constexpr std::string_view timer = "RestShangTianCiMing";
    showPopWait("正在刷新上天赐名...");
    game.appdf.startTimer(
        timer,
        [this] {
            game.appdf.stopTimer(timer);
            dismissPopWait();
            ShangTianCiMing();
        },
        0.3, this);
}

void ServerScene::XingBieXuanZe()
{
    createDlg(
        {{}, {"性别男，上滑确定。", [this] { chooseSex("男"); }}, {"性别女，上滑确定。", [this] { chooseSex("女"); }}},
        {.Num_H = 7, .call_and_cancel = true});
}

void ServerScene::chooseSex(const std::string& sex)
{
    SelSex = sex;
    TellEntry();
}

void ServerScene::QueRenXuanZe()
{
    if (SelName.empty())
        return showToast(game, "请确认游戏昵称");
    if (!hasNameLength(SelName))
        return showToast(game, "昵称必须是2到7个汉字");
    if (!ExternalFun::GetStringA_Z_Chinese(SelName))
        return showToast(game, "昵称必须是汉字");
    if (SelSex.empty())
        return showToast(game, "请确认游戏性别");
    const auto answer = [this](bool confirmed) {
        if (confirmed)
            CreateRole();
    };
    ShowDialog(*this, FormatText("是否使用“%s”作为你的昵称？\n并且你选择了“%s性”性别！", SelName, SelSex), answer,
               {.queryType = QueryType::Question});
}

void ServerScene::CreateRole()
{
    showPopWait("正在创建角色，请稍后...");
    service.CreateRole(SelName, SelSex == "男" ? 1 : 2,
                       whileHere([this](const std::optional<ServiceReply>& reply) { onCreated(reply); }));
}

void ServerScene::onCreated(const std::optional<ServiceReply>& reply)
{
    dismissPopWait();
    if (!reply)
        return showToast(game, "服务器连接失败，请稍后再试！");
    if (reply->code == false)
        return ShowDialog(*this, reply->msg);
    if (!reply->data)
        return;
    game.GlobalUserItem.SetAccountsToken(reply->data->account_id, reply->data->account_token, reply->data->role_id);
    game.NetMgr.setIP(reply->data->ip, reply->data->port);
    CreateRoleFinish();
}

void ServerScene::CreateRoleFinish()
{
    game.SoundEngine.stopMusic();
    game.SpeecherEngine.stop();
    const auto enterGame = [this] { game.MyApp.enterScene("client.src.plaza.ClientScene"); };
    playEffectCallFunc(*this, "sound/login/reg_name_finish.ogg", enterGame, Abort::ByDoubleClick);
}
