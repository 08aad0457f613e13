#include "client/src/plaza/views/War/WanXianLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/store/AccountRights.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/views/Battle/PushedBattles.h"
#include "client/src/plaza/views/Chat/SocialLayer.h"
#include "client/src/plaza/views/War/WanXianFlagListLayer.h"
#include "client/src/plaza/views/War/WanXianMapListLayer.h"
#include "client/src/plaza/views/War/WanXianOtherLayer.h"
#include "client/src/plaza/views/War/WarOrders.h"
#include "platform/Platform.h"
#include "platform/Window.h"

namespace {

constexpr double dragsFrom2 = 10;

}

WanXianLayer::WanXianLayer(Game& game, Begins war)
    : WalkViewBase(game, dragsFrom2), field(game.DataCoreHandle.WanXianData.Field), war(war), sounds(*this)
{
}

void WanXianLayer::onEnter()
{
    WalkViewBase::onEnter();
    sounds.Change(WarNews::Bed::Music);
    if (field.AnyBanner())
        sounds.Change(WarNews::Bed::Banner);
    if (!field.IsRunning())
        return;
    Listen(game.DataCoreHandle.WanXianData.OnNews, &WanXianLayer::onNews);
    Hear<s2c_club_battle_notify>([this](const s2c_club_battle_notify& notice) { onNotice(notice); });
    Hear<s2c_battle_start>([this](const s2c_battle_start& start) {
        if (!isPushed(start))
            return;
        foughtAt = {field.posX, field.posY};
        sounds.AwaitBattle();
    });
    // He may have to run for his life, whatever he is waiting for.
    const auto letGo = [this] { dismissPopWait(); };
    Hear<s2c_club_battle_pick_up_flag>(letGo);
    Hear<s2c_club_battle_transfer_flag>(letGo);
    Hear<s2c_club_battle_quit>(letGo);
    sounds.RandomEffect();
    if (war == Begins::WithHim)
        PlayCue(*this, "sound/WanXian/WanXianStart.ogg", {}, Abort::ByDoubleClick);
}

// Who has lost a battle stands somewhere else afterwards.
void WanXianLayer::onActive()
{
    if (isOver) {
        after(0, [this] { ReturnToOpener(); }); // the battle leaves the field's music behind
        return;
    }
    const std::pair place{field.posX, field.posY};
    if (std::exchange(foughtAt, std::nullopt).value_or(place) != place)
        showToast(game, PlaceText());
}

// Who is still in a battle hears it to its end, and then where he is.
void WanXianLayer::Leave(const std::string& text)
{
    if (!sounds.IsInBattle())
        return ReturnToOpener(text);
    isOver = true;
    removeAllChildren(); // a list that he was called away from
    showToast(game, text);
}

void WanXianLayer::onExit()
{
    sounds.End();
    WalkViewBase::onExit();
}

void WanXianLayer::Walk(Way way)
{
    constexpr platform::Microseconds eachStep = std::chrono::milliseconds(250);
    const platform::Microseconds now = game.platform.clock().steady();
    if (!platform::isDesktop(game.platform.rules()) && !WalksOn() && now < mayStepFrom)
        return;
    const std::int32_t dx = way == Way::Right ? 1 : way == Way::Left ? -1 : 0;
    const std::int32_t dy = way == Way::Up ? 1 : way == Way::Down ? -1 : 0;
    step += WalksOn();
    if (!field.Step(dx, dy))
        return game.SoundEngine.SoundSlidedBorder();
    const WarGround ground = field.TypeToSound();
    if (WalksOn() && step > ground.steps)
        step = 1;
    game.SoundEngine.playEffect(FormatText("%sstep_%d.ogg", ground.sounds, WalksOn() ? step : 1));
    if (field.IsRunning())
        game.NetMgr.send(c2s_club_battle_move{.direction = static_cast<std::int32_t>(way)});
    mayStepFrom = now + eachStep;
    game.platform.window().redraw();
}

std::string WanXianLayer::PlaceText() const
{
    return FormatText("当前坐标(%d,%d)，坐标名称：%s", field.posX, field.posY, field.PointToName());
}

std::string WanXianLayer::PositionText() const
{
    static constexpr std::string_view limits[] = {"10", "12", "14"};
    const bool isTimed = field.mark_type != 0;
    const std::string_view limit =
        field.mark_form >= 0 && field.mark_form < std::ssize(limits) ? limits[field.mark_form] : "";
    return PlaceText() + (isTimed ? "，本期六魂幡模式为累积到指定时间收幡。"
                                  : FormatText("，本期六魂幡模式为掌控者被标记超过%s秒收幡。", limit));
}

void WanXianLayer::OnSignleClick(double, double, int fingers)
{
    if (fingers != 3 || !HasRight(game, AccountRight::ManageWar))
        return showToast(game, PositionText());
    Menu orders = WarOrders(game);
    orders.push_back(WarModes(game));
    createDlg(orders, {});
}

void WanXianLayer::OnDoubleClick(double, double, int)
{
    game.SoundEngine.SoundDoubleClick();
    Open<WanXianMapListLayer>();
}

void WanXianLayer::OnSignleLongPressed(double, double, int)
{
    Request<s2c_club_battle_get_rank>(c2s_club_battle_get_rank{}, "正在提交数据，请稍后...", [this] {
        if (!isHearing())
            return; // he no longer waits, and is looking at something else
        game.SoundEngine.playEffect("sound/WanXian/Longpress.mp3");
        Open<WanXianOtherLayer>();
    });
}

void WanXianLayer::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (fingers != 2)
        return WalkViewBase::OnSlidedRight(focusX, focusY, fingers);
    game.SoundEngine.SoundDoubleClick();
    Open<WanXianFlagListLayer>();
}

void WanXianLayer::OnSlidedUp(double focusX, double focusY, int fingers)
{
    if (fingers != 2)
        return WalkViewBase::OnSlidedUp(focusX, focusY, fingers);
    OpenChat(*this);
}

void WanXianLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (fingers != 2)
        return WalkViewBase::OnSlidedDown(focusX, focusY, fingers);
    PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
}

void WanXianLayer::onNews(const WarNews& news)
{
    if (news.hasLeft)
        return Leave(news.text);
    if (!news.sound.empty())
        game.SoundEngine.playEffect(news.sound);
    showToast(game, news.text);
    sounds.Change(news.bed);
    if (!news.cue.empty())
        sounds.PlayCue(news.cue);
    game.platform.window().redraw();
}

void WanXianLayer::onNotice(const s2c_club_battle_notify& notice)
{
    dismissPopWait();
    switch (notice.type) {
    case s2c_club_battle_notify::Over:
        return Leave("万仙阵大战结束");
    case s2c_club_battle_notify::Scoring:
        return showToast(game, "请注意，得分点还有30秒开始计时，掌控者请尽快前往得分点，以免错过得分机会");
    case s2c_club_battle_notify::Scored:
        return showToast(game, "请注意，本轮得分计时已结束，掌控者可离开得分点，寻找对手，将其送入轮回。");
    }
}

// For those who see: where he is, and what lies on the field.
void WanXianLayer::draw(platform::Canvas& canvas) const
{
    canvas.fill({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, {0, 0, 0});
    if (!platform::isDesktop(game.platform.rules()))
        return;
    std::string text = FormatText("坐标(x:%d,y:%d),血量百分比:%s圈x:%d,%dy:%d,%d\n当前得分:%s，坐标名称：%s\n",
                                  field.posX, field.posY, field.hpPercent, field.range_x[0], field.range_x[1],
                                  field.range_y[0], field.range_y[1], field.score, field.PointToName());
    int number = 0;
    for (const auto& [perfab_id, object] : field.ScoreInfo)
        text += FormatText(" (x:%d,y:%d)+%s%s", object.x, object.y, object.score, ++number % 3 == 2 ? "\n" : "");
    canvas.text({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT / 2}, text, 30, {235, 225, 205});
}
