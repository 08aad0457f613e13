#include "client/src/logon/LogonScene.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/models/Version.h"
#include "base/src/app/models/VersionData.h"
#include "base/src/app/views/PopWait.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/common/Utf8.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/store/GlobalUserItem.h"

#include <functional>

// Logging in with an account that has been here before, and what every login leads to.

namespace {

std::string_view platformName(platform::Rules rules)
{
    switch (rules) {
    case platform::Rules::Mac:
        return "mac";
    case platform::Rules::Windows:
        return "windows";
    case platform::Rules::Android:
        return "android";
    case platform::Rules::Ios:
        return "ios";
    }
    return "";
}

// Enough of an account to know it by, and too little for whoever overhears it.
std::string masked(const std::string& account)
{
    const std::vector<std::string_view> characters = Characters(account);
    const auto part = [&characters](std::size_t first, std::size_t end) {
        std::string text;
        for (std::size_t index = first; index < std::min(end, characters.size()); ++index)
            text += characters[index];
        return text;
    };
    return part(0, 3) + "****" + part(7, 11);
}

} // namespace

void LogonScene::onEnterTransitionFinish()
{
    if (game.GlobalUserItem.IsAutoLogin() && accounts.last())
        OnAutoLogin(accounts.last()->accounts);
}

void LogonScene::OnAutoLogin(const std::string& account)
{
    showPopWait("正在登录，请稍后...");
    askVersion(game, platformName(game.platform.rules()),
               whileAwaited(*this, [this, account](const std::optional<VersionData>& data) {
                   if (!data) {
                       dismissPopWait();
                       return showToast(game, "服务器连接失败，请稍后再试！");
                   }
                   const bool isOld = data->verRes && data->verRes != game.MyApp.getVersionMgr().getResVersion();
                   if (!isOld || game.platform.rules() == platform::Rules::Windows)
                       return loginAgain(account);
                   ShowDialog(*this, "当前有版本需要更新，稍后将退出游戏，请重新启动,上滑确认",
                              [this](bool) { game.platform.exit(0); }, {.queryType = QueryType::OwnWords});
               }));
}

void LogonScene::loginAgain(const std::string& account)
{
    accounts.findDigest(
        account, whileHere([this, account](const std::optional<std::string>& digest) {
            if (digest) {
                if (PopWait* wait = popWait())
                    wait->beginAgain(); // the service has answered once, and is asked again
                return service.Login(account, *digest, OnHttpResult(*this, account, *digest, entersGame()));
            }
            dismissPopWait();
            const bool isOurs = platform::isDesktop(game.platform.rules()); // the dialog
            openDialog(OriginalView::Login, {.title = isOurs ? "登录" + masked(account) : "", .account = account});
        }));
}

void LogonScene::OnOtherAccountsLogin(Speak IsSpeek)
{
    which = Menu::Other;
    if (accounts.others().empty())
        return ShowLayer();
    accounts.sortByTime();
    std::vector<MenuEntry> entries;
    for (const SavedAccount& saved : accounts.others()) {
        const std::string& account = saved.accounts;
        entries.push_back({masked(account) + "，上滑登录", [this, account] { OnAutoLogin(account); }});
        entries.push_back({"清除上一条", [this, account] { forgetAccount(account); }});
    }
    entries.push_back({"清空登录记录", [this] { forgetAllAccounts(); }});
    BindShouShi(entries, {.Num_H = static_cast<int>(entries.size()), .Is_Speek = IsSpeek});
}

void LogonScene::forgetAccount(const std::string& account)
{
    const auto answer = [this, account](bool confirmed) {
        if (!confirmed)
            return;
        accounts.forget(account);
        showToast(game, "已清除");
        OnOtherAccountsLogin(Speak::Append);
    };
    ShowDialog(*this, FormatText("确认要清除%s的登录记录吗？清除后无法恢复。", masked(account)), answer,
               {.queryType = QueryType::Question});
}

void LogonScene::forgetAllAccounts()
{
    const auto answer = [this](bool confirmed) {
        if (!confirmed)
            return;
        accounts.forgetAll();
        showToast(game, "已清空");
        OnOtherAccountsLogin(Speak::Append);
    };
    ShowDialog(*this, "确定要清空所有登录记录吗？清空后无法恢复。", answer, {.queryType = QueryType::Question});
}

Entered LogonScene::entersGame()
{
    return std::bind_front(&LogonScene::SaveAssounts, this);
}

void LogonScene::SaveAssounts(const std::string& account, const std::string& digest, const LoginReply& reply)
{
    constexpr std::int32_t phoneNumber = 1;
    constexpr std::int32_t otherName = 2;
    accounts.remember(account, digest);
    game.GlobalUserItem.birthday = reply.birthday;
    game.GlobalUserItem.Plant = CheckIsMobile(account) ? phoneNumber : otherName;
    game.GlobalUserItem.SetAccountsToken(reply.account_id, reply.account_token, reply.role_id);
    if (!game.GlobalUserItem.canPlay())
        return;
    if (game.appdf.USE_IDCARD)
        checkAge(account, reply);
    else
        enterGame(reply);
}

void LogonScene::checkAge(const std::string& account, const LoginReply& reply)
{
    const auto answer = [this, reply](const std::string& text) {
        const IdCardAnswer card = records::fromJson<IdCardAnswer>(text).value_or(IdCardAnswer());
        if (card.code == 1030 || card.code == 1050)
            showToast(game, "未成年玩家当前无法进行游戏");
        else if (card.code == 9002)
            showToast(game, "请先完成实名认证");
        else if (card.token)
            enterGame(reply);
    };
    if (const NativeResult asked = game.MultiPlatform.checIdCard(account, whileHere(answer)); !asked)
        showToast(game, asked.message);
}

void LogonScene::enterGame(const LoginReply& reply)
{
    if (reply.ip.empty()) {
        game.MyApp.enterScene("client.src.logon.ServerScene");
        return;
    }
    game.NetMgr.setIP(reply.ip, reply.port);
    game.MyApp.enterScene("client.src.plaza.ClientScene");
}
