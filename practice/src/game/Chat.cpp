#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

namespace practice {

namespace {

void sendMissed(Player& player, const c2s_im_query_message& request)
{
    std::vector<s2c_im_message_body> missed;
    for (const s2c_im_message_body& message : player.own.chat)
        if (message.channel_type == request.channel_type && message.offset > request.offset)
            missed.push_back(message);
    if (!missed.empty())
        player.send(missed);
}

void say(Player& player, const c2s_im_send_message& request)
{
    hear(player, {.channel_type = request.channel_type,
                  .channel = request.channel,
                  .sender = player.role.role_id,
                  .content = request.content,
                  .type = request.type});
}

} // namespace

void hear(Player& player, s2c_im_message_body message)
{
    constexpr std::size_t most = 100;
    std::vector<s2c_im_message_body>& chat = player.own.chat;
    message.timestamp = player.now();
    message.offset = chat.empty() ? 1 : chat.back().offset + 1;
    if (chat.size() == most)
        chat.erase(chat.begin());
    chat.push_back(message);
    player.send(message);
}

void answerChat(Requests& requests)
{
    requests.on(sendMissed);
    requests.on(say);
    requests.ignore<c2s_im_receive_reply>();
}

} // namespace practice
