#include "client/src/plaza/datas/SocialDataHandle.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Chat.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

// Only what was kept as such a list; an empty one was kept as "{}".
template <class Messages>
void load(Game& game, std::string_view name, std::int64_t key, Messages& messages)
{
    const std::string text = game.platform.userDefault().getString(fmt::format("{}{}", name, key));
    messages = readJsonText<Messages>(text).value_or(Messages{});
}

// Each role once had a world history of its own, with voice files that nobody plays any more.
void dropOldWorldHistory(Game& game, std::int64_t key)
{
    constexpr std::int32_t voice = 1;
    SocialDataHandle::History history;
    load(game, "Social_World_Msg", key, history);
    for (const ChatMessage& message : history) {
        if (message.type == voice)
            game.platform.files().remove(fmt::format("sound/{}.mp3", message.content));
    }
    game.platform.userDefault().setString(fmt::format("Social_World_Msg{}", key), "{}");
}

std::int32_t highestOffset(const SocialDataHandle::History& history)
{
    std::int32_t highest = 0;
    for (const ChatMessage& message : history)
        highest = std::max(highest, message.offset);
    return highest;
}

} // namespace

void SocialDataHandle::OnInitData()
{
    const std::int64_t key = game.DataCoreHandle.ExKey;
    dropOldWorldHistory(game, key);
    load(game, "Social_World_Msg", game.GlobalUserItem.server_id, World_Msg);
    load(game, "Social_Friend_Msg_Data", key, Friend_Msg_Data);
    load(game, "Social_Club_Msg", key, Club_Msg);
    load(game, "Social_Team_Msg", key, Team_Msg);
}

void SocialDataHandle::queryMissed(ChatChannel channel, std::int32_t id)
{
    game.NetMgr.send(c2s_im_query_message{
        .channel_type = static_cast<std::int32_t>(channel), .channel = id, .offset = lastOffset(channel, id)});
}

std::int32_t SocialDataHandle::lastOffset(ChatChannel channel, std::int32_t id) const
{
    std::int32_t highest = 0;
    switch (channel) {
    case ChatChannel::World:
        return highestOffset(World_Msg);
    case ChatChannel::Friend:
        for (const auto& [role_id, history] : Friend_Msg_Data)
            highest = std::max(highest, highestOffset(history));
        return highest;
    case ChatChannel::Club:
    case ChatChannel::Team:
        break;
    }
    const History& history = channel == ChatChannel::Club ? Club_Msg : Team_Msg;
    const bool isOfThisOne = !history.empty() && history.back().channle == id; // else he has come from another
    return isOfThisOne ? highestOffset(history) : 0;
}
