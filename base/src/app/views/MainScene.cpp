#include "base/src/app/views/MainScene.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/models/Version.h"
#include "base/src/app/views/ExitDialog.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/TTS_Speed.h"
#include "platform/Platform.h"
#include "platform/Window.h"

namespace {

constexpr const char* healthAdvice =
    "健 康 游 戏 忠 告\n\n抵 制 不 良 游 戏，拒 绝 盗 版 游 戏。\n\n"
    "注 意 自 我 保 护，谨 防 受 骗 上 当。\n\n适 度 游 戏 益 脑，沉 迷 游 戏 伤 身。\n\n"
    "合 理 安 排 时 间，享 受 健 康 生 活。";

} // namespace

void MainScene::onEnter()
{
    ViewBase::onEnter();
    regbackKey(*this);
    setTips("正在加载...");
    game.SpeecherEngine.init();
    if (platform::isDesktop(game.platform.rules()))
        chooseRate();
    else
        playLogo();
}

void MainScene::playLogo()
{
    setTips("正在播放Logo音效");
    playEffectCallFunc(*this, "sounds/logo.ogg", [this] { speakAdvice(); });
}

void MainScene::speakAdvice()
{
    setTips("");
    speakCallFunc(
        *this, healthAdvice, [this] { playTrailer(); }, Abort::ByDoubleClick);
}

void MainScene::playTrailer()
{
    setTips("正在播放游戏片花...");
    playEffectCallFunc(
        *this, "sounds/pianhua.ogg", [this] { chooseRate(); }, Abort::ByDoubleClick);
}

void MainScene::chooseRate()
{
    if (game.SpeecherEngine.hasChosenSpeed()) {
        httpNewVersion();
        return;
    }
    setTips("单指左右滑动调节语速，上滑确认。");
    game.SpeecherEngine.speak(Text_Tips);
    if (platform::isDesktop(game.platform.rules()))
        game.SpeecherEngine.speak_append("用键盘的话，方向键就是滑动。");
    Open<TTS_Speed>([this] { httpNewVersion(); });
}

void MainScene::speakNotice()
{
    setTips("");
    std::string notice = GameNotice;
    if (!game.MyApp.getVersionMgr().isSaved())
        notice.insert(0, "存储空间已满或无法写入，这次的设置和登录记录不会保存。\n");
    if (notice.empty())
        return enterLogin();
    speakCallFunc(
        *this, notice, [this] { enterLogin(); }, Abort::ByDoubleClick);
}

void MainScene::enterLogin()
{
    setTips("正在载入登录场景...");
    game.SoundEngine.stopEffects();
    game.MyApp.showVersion();
    game.MyApp.enterScene("client.src.logon.LogonScene");
}

void MainScene::setTips(const std::string& text)
{
    Text_Tips = text;
    game.platform.window().redraw();
}

void MainScene::OnSignleClick(double, double, int)
{
    game.SpeecherEngine.speak(Text_Tips);
}

void MainScene::OnSlidedUp(double, double, int)
{
    game.SoundEngine.SoundSlidedUp();
}

void MainScene::draw(platform::Canvas& canvas) const
{
    canvas.text({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, Text_Tips, 80, {255, 255, 255});
}
