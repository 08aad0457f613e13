#include "client/src/plaza/store/SocialDataHandle.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/BannedWords.h"
#include "client/src/common/Format.h"
#include "client/src/common/JsonText.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/store/VoiceMessages.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/store/ZuDuiData.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <set>
#include <tuple>

namespace {

using History = SocialDataHandle::History;

constexpr std::array kinds{
    ChatKind{ChatTab::World, ChatChannel::World, "世界", "Social_World_Msg", "WorldMsg_tips_type", ChatTips::None,
             "client/res/sound/WordTip.ogg"},
    ChatKind{ChatTab::Friend, ChatChannel::Friend, "传音", "Social_Friend_Msg_Data", "FriendMsg_tips_type",
             ChatTips::Cue, "client/res/sound/SiLiaoTip.ogg"},
    ChatKind{ChatTab::Club, ChatChannel::Club, "仙门", "Social_Club_Msg", "ClubMsg_tips_type", ChatTips::None,
             "client/res/sound/XianMenTip.ogg"},
    ChatKind{ChatTab::System, ChatChannel::System, "系统", "Social_SystemTips", "", ChatTips::None, ""},
    ChatKind{ChatTab::Team, ChatChannel::Team, "队伍", "Social_Team_Msg", "TeamMsg_tips_type", ChatTips::None,
             "client/res/sound/XianMenTip.ogg"},
};

// The server tells the system's words in a message of their own, and nobody can type a text of such a length.
const ChatKind* heardKind(const s2c_im_message_body& row)
{
    constexpr std::size_t longest = 4000; // bytes
    const auto found = std::ranges::find(kinds, static_cast<ChatChannel>(row.channel_type), &ChatKind::channel);
    const bool isHeard = found != kinds.end() && found->tab != ChatTab::System && row.content.size() <= longest;
    return isHeard ? &*found : nullptr;
}

// Only what was kept as such a list; an empty one was kept as "{}".
template <class Messages>
void load(Game& game, const std::string& name, Messages& messages)
{
    messages = readJsonText<Messages>(game.platform.userDefault().getString(name)).value_or(Messages{});
}

// False if it is there already: what comes during a login comes once more with what was missed.
bool insert(History& history, ChatMessage message)
{
    const auto identity = [](const ChatMessage& each) {
        return std::tie(each.insert_time, each.offset, each.channle, each.s_gameid, each.content);
    };
    const auto isSame = [&](const ChatMessage& each) { return identity(each) == identity(message); };
    if (message.offset > 0 && std::ranges::any_of(history, isSame))
        return false;
    const auto after = std::ranges::upper_bound(history, message.insert_time, {}, &ChatMessage::insert_time);
    history.insert(after, std::move(message));
    return true;
}

} // namespace

SocialDataHandle::SocialDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_im_message_body>([this](const Received<s2c_im_message_body>& rows) { hear(rows); });
    store.Pushes.Keep<s2c_systemTips>([this](const s2c_systemTips& tip) { hearTip(tip.content); });
}

void SocialDataHandle::OnInitData()
{
    curSocialSelItemID = ChatTab::World;
    FriendRoleID = nobody;

    // Each role once had a world history of its own, with voice files that nobody plays any more.
    const std::string old = fmt::format("Social_World_Msg{}", game.DataCoreHandle.ExKey);
    load(game, old, World_Msg);
    for (const ChatMessage& message : World_Msg)
        game.DataCoreHandle.VoiceMessages.Forget(message);
    game.platform.userDefault().setString(old, "{}");

    load(game, storedName(KindOf(ChatTab::World)), World_Msg);
    load(game, storedName(KindOf(ChatTab::Friend)), Friend_Msg_Data);
    load(game, storedName(KindOf(ChatTab::Club)), Club_Msg);
    load(game, storedName(KindOf(ChatTab::Team)), Team_Msg);
    load(game, storedName(KindOf(ChatTab::System)), systemTips);
    std::ranges::reverse(systemTips);

    lastHeard.clear();
    rememberLast(ChatChannel::World, World_Msg);
    for (const auto& [role_id, history] : Friend_Msg_Data)
        rememberLast(ChatChannel::Friend, history);
    rememberLast(ChatChannel::Club, Club_Msg);
    rememberLast(ChatChannel::Team, Team_Msg);
}

void SocialDataHandle::rememberLast(ChatChannel channel, const History& history)
{
    if (history.empty())
        return;
    Heard& last = lastHeard[channel];
    last.id = history.back().channle;
    for (const ChatMessage& message : history)
        if (message.channle == last.id)
            last.offset = std::max(last.offset, message.offset);
}

const ChatKind& SocialDataHandle::KindOf(ChatTab tab)
{
    return *std::ranges::find(kinds, tab, &ChatKind::tab);
}

bool SocialDataHandle::HasTab(ChatTab tab) const
{
    return std::ranges::find(kinds, tab, &ChatKind::tab) != kinds.end() &&
           (tab != ChatTab::Team || game.DataCoreHandle.ZuDuiData.team_id > 0);
}

const History& SocialDataHandle::Messages(ChatTab tab) const
{
    static const History none;
    switch (tab) {
    case ChatTab::World:
        return World_Msg;
    case ChatTab::Friend: {
        const auto found = Friend_Msg_Data.find(FriendRoleID);
        return found == Friend_Msg_Data.end() ? none : found->second;
    }
    case ChatTab::Club:
        return Club_Msg;
    case ChatTab::System:
        return systemTips;
    case ChatTab::Team:
        return Team_Msg;
    }
    return none;
}

// The whole device shares what is said to all.
std::string SocialDataHandle::storedName(const ChatKind& kind) const
{
    const std::int64_t server = game.GlobalUserItem.server_id;
    return fmt::format("{}{}", kind.stored, kind.tab == ChatTab::World ? server : game.DataCoreHandle.ExKey);
}

void SocialDataHandle::save(const ChatKind& kind) const
{
    std::string text;
    if (kind.tab == ChatTab::Friend)
        text = records::toJson(Friend_Msg_Data);
    else if (kind.tab == ChatTab::System)
        text = records::toJson(History(systemTips.rbegin(), systemTips.rend()));
    else
        text = records::toJson(Messages(kind.tab));
    game.platform.userDefault().setString(storedName(kind), text);
}

void SocialDataHandle::hear(std::span<const s2c_im_message_body> rows)
{
    std::set<ChatTab> changed;
    std::vector<const s2c_im_message_body*> news;
    for (const s2c_im_message_body& row : rows) {
        const ChatKind* kind = heardKind(row);
        if (kind && keep(*kind, row)) {
            changed.insert(kind->tab);
            news.push_back(&row);
        }
    }
    for (const ChatTab tab : changed)
        save(KindOf(tab));
    game.platform.userDefault().flush();
    for (const ChatTab tab : changed)
        Msg_update(tab);

    constexpr std::int64_t recent = 3;
    for (const s2c_im_message_body* row : news) {
        if (game.DataCoreHandle.time().now - row->timestamp < recent)
            announce(*heardKind(*row), *row);
    }
}

bool SocialDataHandle::keep(const ChatKind& kind, const s2c_im_message_body& row)
{
    const std::string name = game.DataCoreHandle.Names.FindNameByRoleID(row.sender);
    ChatMessage message{.insert_time = row.timestamp,
                        .s_gameid = row.sender,
                        .s_name = name,
                        .tag = name.empty() ? -1 : 1,
                        .content = row.content,
                        .type = row.type,
                        .offset = row.offset};
    if (kind.tab == ChatTab::Friend) {
        const bool isOwn = row.sender == game.GlobalUserItem.role_id;
        message.RecID = isOwn ? row.channel : row.sender;
        if (!isOwn)
            game.NetMgr.send(c2s_im_receive_reply{.recvicer = row.sender, .offset = row.offset});
        return insert(Friend_Msg_Data[message.RecID], message);
    }
    constexpr std::size_t most = 100;
    History& history = kind.tab == ChatTab::World ? World_Msg : kind.tab == ChatTab::Club ? Club_Msg : Team_Msg;
    message.channle = kind.tab == ChatTab::World ? 0 : row.channel;
    if (!insert(history, message))
        return false;
    if (history.size() > most) {
        game.DataCoreHandle.VoiceMessages.Forget(history.front());
        history.erase(history.begin());
    }
    return true;
}

void SocialDataHandle::announce(const ChatKind& kind, const s2c_im_message_body& row)
{
    const ChatTips tips = Tips(kind.tab);
    const bool isTyped = row.sender == game.GlobalUserItem.role_id && row.type != ChatMessage::voice;
    if (tips == ChatTips::None && isTyped) // else he couldn't tell whether it has gone out
        game.SoundEngine.playEffect("sound/SendSuccess.ogg");
    if (tips == ChatTips::Cue)
        game.SoundEngine.playEffect(kind.cue);
    if (tips != ChatTips::Told)
        return;
    const std::string who = fmt::format("{},{}说:", kind.name, game.DataCoreHandle.Names.FindNameByRoleID(row.sender));
    if (row.type == ChatMessage::voice)
        return game.DataCoreHandle.VoiceMessages.autoPlay(who, row.content);
    game.SpeecherEngine.speak(who + row.content);
    repeatQuestion(game);
}

void SocialDataHandle::hearTip(const std::string& content)
{
    constexpr std::size_t most = 20;
    game.SoundEngine.playEffect("client/res/sound/social/tips.ogg");
    showToast(game, "系统:" + content);
    const std::int32_t next = systemTips.empty() ? 1 : systemTips.back().offset + 1; // tells two of one second apart
    systemTips.push_back({.insert_time = game.DataCoreHandle.time().now, .content = content, .offset = next});
    if (systemTips.size() > most)
        systemTips.erase(systemTips.begin());
    save(KindOf(ChatTab::System));
    game.platform.userDefault().flush();
}

ChatTips SocialDataHandle::Tips(ChatTab tab) const
{
    const ChatKind& kind = KindOf(tab);
    const auto otherwise = static_cast<std::int64_t>(kind.tips);
    return static_cast<ChatTips>(game.platform.userDefault().getInteger(kind.tips_type, otherwise));
}

void SocialDataHandle::SetTips(ChatTab tab, ChatTips tips)
{
    game.platform.userDefault().setInteger(KindOf(tab).tips_type, static_cast<std::int64_t>(tips));
    game.platform.userDefault().flush();
}

std::optional<c2s_im_send_message> SocialDataHandle::Receiver() const
{
    const auto to = [](ChatChannel channel, std::int32_t id) {
        return c2s_im_send_message{.msg_id = 1, .channel_type = static_cast<std::int32_t>(channel), .channel = id};
    };
    switch (curSocialSelItemID) {
    case ChatTab::Friend:
        return FriendRoleID == nobody ? std::nullopt : std::optional(to(ChatChannel::Friend, FriendRoleID));
    case ChatTab::Club:
        return to(ChatChannel::Club, game.DataCoreHandle.XianMenData.club_id);
    case ChatTab::Team:
        return to(ChatChannel::Team, game.DataCoreHandle.ZuDuiData.team_id);
    case ChatTab::World:
    case ChatTab::System:
        break;
    }
    return to(ChatChannel::World, 0);
}

void SocialDataHandle::sendTextMsg(c2s_im_send_message message)
{
    for (const std::string_view bracket : {"［", "］"}) {
        for (std::size_t at; (at = message.content.find(bracket)) != std::string::npos;)
            message.content.erase(at, bracket.size());
    }
    std::erase_if(message.content, [](char character) {
        constexpr char deleted = 127;
        return (character >= 0 && character <= ' ') || character == deleted ||
               std::string_view("[]{}").find(character) != std::string_view::npos;
    });
    if (message.content.empty())
        return showToast(game, "不可以发送空消息");
    message.content = game.BannedWords.checkSensitiveWord(message.content); // blanks have hidden none
    game.NetMgr.send(message);
}

void SocialDataHandle::HoldSending()
{
    constexpr std::int64_t SEND_TIME_DELAY = 10;
    lastSendTime = game.DataCoreHandle.time().now + SEND_TIME_DELAY;
}

bool SocialDataHandle::TellSendDelay() const
{
    const std::int64_t delay = lastSendTime - game.DataCoreHandle.time().now;
    if (delay > 0)
        showToast(game, FormatText("%s秒后在发送", delay));
    return delay > 0;
}

void SocialDataHandle::queryMissed(ChatChannel channel, std::int32_t id)
{
    const Heard last = lastHeard[channel];
    game.NetMgr.send(c2s_im_query_message{
        .channel_type = static_cast<std::int32_t>(channel), .channel = id, .offset = last.id == id ? last.offset : 0});
}
