/*
 * Lists the private conversations over the chat and lets the player continue one or begin another
 * with a friend. Both ways end in talkTo, which stores the partner in the shared SocialDataHandle,
 * removes this list and has the chat show its friend tab. Long presses and slides with two fingers
 * are meant for the chat and are passed on to it.
 */
#include "client/src/plaza/views/Chat/SoundTransLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/views/Chat/SocialLayer.h"
#include "client/src/plaza/views/Friends/FriendLists.h"

#include <algorithm>

namespace {

// As the server tells it, or until then as he was called when he wrote.
std::string nameOf(const Game& game, std::int32_t role_id, const SocialDataHandle::History& messages)
{
    const std::string name = game.DataCoreHandle.Names.FindNameByRoleID(role_id);
    // The search runs backwards, so it finds the latest name under which he wrote. Messages with
    // another sender ID, such as the player's own, are passed over. If neither source has a name,
    // the result is empty.
    const auto named = std::ranges::find_if(messages.rbegin(), messages.rend(), [role_id](const ChatMessage& message) {
        return message.s_gameid == role_id && !message.s_name.empty();
    });
    return name.empty() && named != messages.rend() ? named->s_name : name;
}

} // namespace

void SoundTransLayer::onEnter()
{
    PlazaViewBase::onEnter();
    constexpr double button = 160;
    const auto ask = [this] { touchFriends(); };
    // Lifting the finger outside the button only leaves a mark here, which touchFriends reads when
    // its sound has ended.
    const auto end = [this](HoldArea::Up how) { hasSlidAway = how == HoldArea::Up::LiftedElsewhere; };
    AddHoldArea({.area = {0, 0, button, button}, .down = ask, .up = end, .key = platform::Key('T')});
    AddHoldArea({.area = {game.appdf.WIDTH - button, 0, button, button}, .down = ask, .up = end});
    ShowMenu({.Num_H = 10}, [this] {
        const Menu menu = conversations();
        return menu.empty() ? Menu{{"没有消息"}} : menu;
    });
}

// The newest first.
Menu SoundTransLayer::conversations()
{
    const DataCoreHandle& store = game.DataCoreHandle;
    std::vector<std::pair<std::int64_t, MenuEntry>> rows;
    for (const auto& [role_id, messages] : store.SocialData.Friend_Msg_Data) {
        // Empty histories are left out, which also makes the call of back() below valid.
        if (role_id <= 0 || messages.empty())
            continue;
        const std::int64_t newest = messages.back().insert_time;
        const std::string time = yl::getTimeOfDay({.now = newest, .device = store.time().device});
        const std::string text =
            FormatText("与%s 的千里传音，时间:%s，上滑聊天", nameOf(game, role_id, messages), time);
        rows.push_back({newest, {text, [this, id = role_id] { talkTo(id); }, role_id}});
    }
    // Only the times are compared, and conversations with equal times keep the order of the store.
    std::ranges::stable_sort(rows, std::greater{}, [](const auto& row) { return row.first; });
    Menu menu;
    for (auto& [time, entry] : rows)
        menu.push_back(std::move(entry));
    return menu;
}

void SoundTransLayer::touchFriends()
{
    // Each touch starts without the mark of an earlier one. The request goes out only after the
    // sound, so the player can still slide away from the button and call it off.
    hasSlidAway = false;
    const auto choose = [this](PeopleLayer&, const FriendEntry& chosen) { talkTo(chosen.role_id); };
    const auto ask = [this, choose] {
        if (isHearing() && !hasSlidAway && !popWait()) // he may have touched twice
            Request<s2c_friend_list>(c2s_get_friend_list{}, "正在获取好友列表，请稍后...",
                                     [this, choose] { Open<PeopleLayer>(FriendLists::Picker(game, choose)); });
    };
    game.SoundEngine.playToEnd("sound/ZuoChangAn.ogg", whileHere(ask));
}

void SoundTransLayer::talkTo(std::int32_t role_id)
{
    // The partner must be set before UpdateMsg, which would otherwise find nobody and open this
    // list again.
    game.DataCoreHandle.SocialData.FriendRoleID = role_id;
    game.SoundEngine.SoundSlidedDown();
    removeFromParent();
    chat.UpdateMsg(ChatTab::Friend);
}

void SoundTransLayer::OnSignleLongPressed(double focusX, double focusY, int fingers)
{
    chat.OnSignleLongPressed(focusX, focusY, fingers);
}

void SoundTransLayer::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    if (fingers != 2)
        return PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers);
    // The list goes first, so that the chat turns its tab without the old conversations on top.
    removeFromParent();
    chat.OnSlidedLeft(focusX, focusY, fingers);
}

void SoundTransLayer::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (fingers != 2)
        return PlazaViewBase::OnSlidedRight(focusX, focusY, fingers);
    removeFromParent();
    chat.OnSlidedRight(focusX, focusY, fingers);
}

void SoundTransLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    // With two fingers the chat closes itself. For one finger its own handler would open a second
    // list on the friend tab, so only the hint is called, and it counts slides together with those
    // made in the chat.
    if (fingers == 2)
        chat.OnSlidedDown(focusX, focusY, fingers);
    else
        chat.TellWayBack();
}
