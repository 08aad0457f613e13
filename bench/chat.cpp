// How long a player who comes back waits for what he has missed: 610 messages of each channel.
#include "client/src/network/messages/Chat.h"
#include "bench/Login.h"

#include <cstdio>

int main()
{
    Login login;
    login.begin();
    for (const std::int32_t channel : {1, 2, 3, 5}) {
        std::vector<s2c_im_message_body> missed(610);
        for (std::int32_t offset = 0; offset < 610; ++offset)
            missed[static_cast<std::size_t>(offset)] = {.channel_type = channel,
                                                        .channel = 1,
                                                        .sender = 1000 + offset % 50,
                                                        .content = "有人一起打北海平乱吗？我还差两个队友，等级不限。",
                                                        .timestamp = 1686800000 + offset,
                                                        .offset = offset + 1};
        const Time start = now();
        login.tell(missed);
        login.platform.run(login.client, 10ms);
        std::printf("610 missed messages of channel %d: %.1f ms\n", channel, milliseconds(start, now()));
    }
}
