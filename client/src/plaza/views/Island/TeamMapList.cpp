#include "client/src/plaza/views/Island/TeamMapList.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Island.h"
#include "client/src/plaza/views/Island/TeamMapBattleList.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <algorithm>

namespace {

constexpr double dragsFrom2 = 100;
constexpr std::int32_t last = 29; // place of each row and column
constexpr const char* foundChest = "发现晶石宝箱,双击拾取";

} // namespace

TeamMapList::TeamMapList(Game& game) : WalkViewBase(game, dragsFrom2) {}

void TeamMapList::onEnter()
{
    WalkViewBase::onEnter();
    Hear<s2c_team_map_view>([this](const Received<s2c_team_map_view>& places) { OnView(places); });
    Hear<s2c_team_map_point_change>([this] { OnNewChests(); });
    Hear<s2c_team_map_close>([this] { OnClose(); });
    game.NetMgr.send(c2s_team_map_enter{});
    PlayMusic("sound/bmg/XuanhuandaoBg.mp3");
}

void TeamMapList::Walk(Way way)
{
    constexpr platform::Microseconds eachStep = std::chrono::milliseconds(50);
    const auto [x, y] = own;
    const bool isBorder = way == Way::Left    ? x <= 0
                          : way == Way::Right ? x >= last
                          : way == Way::Up    ? y <= 0
                                              : y >= last;
    if (isBorder)
        return game.SoundEngine.SoundSlidedBorder();
    const platform::Microseconds now = game.platform.clock().steady();
    if (now < mayStepFrom)
        return;
    mayStepFrom = now + eachStep;
    game.NetMgr.send(c2s_team_map_move{.direction = static_cast<std::int32_t>(way)});
    game.SoundEngine.playEffect("sound/WanXian/XianZhen/step_1.ogg");
}

void TeamMapList::OnView(std::span<const s2c_team_map_view> places)
{
    for (const s2c_team_map_view& place : places) {
        if (place.value == 0)
            own = {place.x, place.y};
        else
            values[{place.x, place.y}] = place.value;
    }
    const bool hasFound = std::ranges::any_of(places, [](const s2c_team_map_view& place) { return place.value > 0; });
    if (hasFound && isHearing()) // else the team fights
        game.SpeecherEngine.speak(foundChest);
    game.platform.window().redraw();
}

void TeamMapList::OnNewChests()
{
    values.clear();
    game.platform.window().redraw();
    hasNewChests = true;
    if (isHearing())
        onActive();
}

void TeamMapList::OnClose()
{
    dismissPopWait();
    removeAllChildren(); // the other teams
    isClosed = true;
    if (isHearing())
        onActive();
}

// Who fights meanwhile, or looks at the other teams, hears of new chests when he is back; and who fights, that the
// island has closed.
void TeamMapList::onActive()
{
    constexpr double soundFirst = 1;
    if (isClosed)
        return ReturnToOpener("地图关闭");
    if (!std::exchange(hasNewChests, false))
        return;
    game.SoundEngine.playEffect("sound/xuanhuandao/refresh_box.wav");
    after(soundFirst, [this] { showToast(game, "掌控者,积分宝箱刷新,"); });
}

bool TeamMapList::HasChest(const Place& place) const
{
    const auto value = values.find(place);
    return value != values.end() && value->second > 0;
}

bool TeamMapList::IsNearChest() const
{
    for (std::int32_t x = own.first - 1; x <= own.first + 1; ++x)
        for (std::int32_t y = own.second - 1; y <= own.second + 1; ++y)
            if (HasChest({x, y}))
                return true;
    return false;
}

void TeamMapList::OnSignleClick(double focusX, double focusY, int fingers)
{
    if (fingers == 1)
        showToast(game, FormatText(IsNearChest() ? "发现晶石宝箱,双击拾取,坐标(%d,%d)" : "当前坐标(%d,%d)", own.first,
                                   own.second));
    WalkViewBase::OnSignleClick(focusX, focusY, fingers);
}

// However many fingers tap twice, they pick up.
bool TeamMapList::takesGesture(Gesture event, double x, double y, int fingers)
{
    return event != Gesture::DoubleClick && WalkViewBase::takesGesture(event, x, y, fingers);
}

void TeamMapList::OnDoubleClick(double, double, int)
{
    if (IsNearChest())
        game.NetMgr.send(c2s_team_map_pick_up{});
    else
        showToast(game, FormatText("当前坐标(%d,%d)", own.first, own.second));
}

void TeamMapList::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (fingers == 2)
        PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
    else
        WalkViewBase::OnSlidedDown(focusX, focusY, fingers);
}

void TeamMapList::OnSignleLongPressed(double, double, int)
{
    Request<s2c_team_map_list>(c2s_team_map_list{}, "正在获取信息，请稍后...",
                               [this](const Received<s2c_team_map_list>& teams) {
                                   if (teams.empty())
                                       showToast(game, "挑战列表为空");
                                   else
                                       Open<TeamMapBattleList>(std::vector(teams.begin(), teams.end()));
                               });
}

// For testers who see: the nine places around the team.
void TeamMapList::draw(platform::Canvas& canvas) const
{
    canvas.fill({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, {0, 0, 0});
    if (!game.appdf.ISTEST)
        return;
    constexpr int columns = 3, rows = 4;
    constexpr double fontSize = 40;
    const platform::Size slot = slotSize(columns, rows);
    for (std::int32_t row = 0; row < 3; ++row)
        for (std::int32_t column = 0; column < 3; ++column) {
            const auto [x, y] = Place{own.first + column - 1, own.second + row - 1};
            if (x < 0 || y < 0 || x > last || y > last)
                continue;
            const std::string text = FormatText("%s( %s,%s)", HasChest({x, y}) ? "晶石宝箱,双击拾取" : "", x, y);
            const double left = column * slot.width, bottom = (rows - 1 - row) * slot.height;
            drawEntry(canvas, {left, bottom, slot.width, slot.height}, text, fontSize, Place{x, y} == own);
        }
}
