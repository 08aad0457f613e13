#include "base/src/app/views/MainScene.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/models/Version.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Http.h"
#include "platform/Native.h"
#include "platform/Platform.h"

#include <fmt/format.h>

// The version check, and what it may lead to: another app, or other resource files.

void MainScene::httpNewVersion()
{
    const std::string wait = "检测版本信息中，请稍后...";
    constexpr double untilItIsAWait = 0.5; // seconds; else the server's notice would cut it off
    setTips(wait);
    const auto tell = [this, wait] {
        if (Text_Tips == wait)
            game.SpeecherEngine.speak(wait);
    };
    after(untilItIsAWait, tell);
    const std::string_view platform = game.platform.rules() == platform::Rules::Ios ? "ios" : "android";
    askVersion(game, platform, whileHere([this](const std::optional<VersionData>& data) {
                   setTips("获取版本信息成功，请稍后...");
                   if (data)
                       return useVersion(*data);
                   setTips("");
                   ShowDialog(*this, "网络获取失败！ 是否重试？", [this](bool) { httpNewVersion(); });
               }));
}

void MainScene::useVersion(const VersionData& data)
{
    const bool isAppStore = game.platform.option("AppStore") == "true";
    std::string& url = game.MyApp.updateUrl = data.downUrl;
    if (url.ends_with('/'))
        url.pop_back();
    if (isAppStore)
        url += "/appstore";
    GameNotice = data.notice;
    _iosUpdateUrl = isAppStore ? "" : data.iosUrl;
    _newResVersion = data.verRes;

    if (platform::isDesktop(game.platform.rules())) {
        if (_newResVersion)
            game.MyApp.getVersionMgr().setResVersion(*_newResVersion);
        speakNotice();
    } else if (!updateClient(data)) {
        speakNotice();
    }
}

bool MainScene::updateClient(const VersionData& data)
{
    if (data.verApp && isOtherApp(*data.verApp) && !appdf::isYingYongBao) {
        if (game.platform.rules() == platform::Rules::Ios && _iosUpdateUrl.empty()) {
            game.platform.log("ios update fail, url is nil or empty");
        } else {
            setTips("");
            game.MyApp.getVersionMgr().setResVersion(appdf::BASE_C_RESVERSION);
            ShowDialog(*this, "有新的版本需要更新，\n是否立即下载安装？",
                       [this](bool confirmed) { confirmed ? upDateBaseApp() : game.platform.exit(0); },
                       {.queryType = QueryType::Question});
            return true;
        }
    }
    if (!_newResVersion || _newResVersion == game.MyApp.getVersionMgr().getResVersion()) {
        game.platform.log("version did not need to update");
        return false;
    }
    goUpdate();
    return true;
}

bool MainScene::isOtherApp(std::int32_t verApp) const
{
    if (game.platform.rules() != platform::Rules::Ios)
        return verApp != appdf::BASE_C_VERSION;
    const int newer = verApp - appdf::BASE_C_VERSION_IOS; // the shop may still be examining the next one
    return newer != 0 && newer != 1;
}

void MainScene::upDateBaseApp()
{
    platform::Native& phone = game.platform.native();
    if (game.platform.rules() == platform::Rules::Ios) {
        if (phone.call("updateBaseClient", {_iosUpdateUrl}).value_or("false") == "false")
            installFailed("");
        else
            game.platform.exit(0);
        return;
    }
    constexpr std::string_view package = "ZhuoLan_Base.apk";
    const std::optional<std::string> folder = phone.call("getSDCardDocPath", {});
    if (!folder || folder == "false")
        return game.platform.exit(0);
    const std::string path = fmt::format("{}/update/{}", *folder, package);
    constexpr std::int64_t largest = std::int64_t(2) << 30;
    game.platform.http().start({.url = fmt::format("{}/apps/{}", game.MyApp.updateUrl, package),
                                .savePath = path,
                                .largest = largest,
                                .longest = 0},
                               whileHere([this, path](const platform::HttpReply& reply) {
                                   if (reply.status == 200)
                                       return installApp(path);
                                   ShowDialog(*this, "安装包下载失败,是否重试？",
                                              [this](bool again) { again ? upDateBaseApp() : game.platform.exit(0); },
                                              {.queryType = QueryType::Question});
                               }),
                               whileHere([this](int percent) { updateProgress(percent, "游戏大厅,正在下载"); }));
}

void MainScene::installApp(const std::string& package)
{
    setTips("下载完成");
    const std::string error = game.platform.native().call("installClient", {package}).value_or("installClient");
    if (error.empty())
        game.platform.exit(0); // the system's installer takes over
    else
        installFailed(error);
}

void MainScene::installFailed(const std::string& error)
{
    game.platform.log("the new version cannot be installed: " + error);
    setTips("执行安装失败，请手动下载更新包。\n" + error);
    game.SpeecherEngine.speak(Text_Tips);
}

void MainScene::goUpdate()
{
    update = std::make_unique<AppUpdate>(
        *this, game.MyApp.updateUrl,
        AppUpdate::Listener{
            .progress = [this](int percent) { updateProgress(percent, "总进度,正在更新"); },
            .succeeded = [this] { updated(); },
            .failed = [this](const std::string& message, AppUpdate::Retry retry) { updateFailed(message, retry); }});
    update->upDateClient();
}

void MainScene::updated()
{
    game.MyApp.getVersionMgr().setResVersion(*_newResVersion);
    setTips("OK");
    speakNotice();
}

void MainScene::updateFailed(const std::string& message, AppUpdate::Retry retry)
{
    setTips("");
    const bool mayLeave = retry == AppUpdate::Retry::FailedFiles;
    ShowDialog(*this, message + "\n是否重试？",
               [this, retry](bool again) { again ? update->upDateClient(retry) : game.platform.exit(0); },
               {.queryType = mayLeave ? QueryType::Question : QueryType::Notice});
}

void MainScene::updateProgress(int sub, std::string_view title)
{
    setTips(fmt::format("[{}%]{}", sub, title));
}
