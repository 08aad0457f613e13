#pragma once

#include "base/src/app/MyApp.h"
#include "bench/Timing.h"
#include "client/src/Client.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/scripted/Platform.h"

#include <algorithm>
#include <cstdlib>

using namespace std::chrono_literals;

// A player who has just logged in, and how long he waits for what he does and is told.
class Login {
public:
    double slowestStep = 0; // in ms

    // The game server has been told who he is.
    void begin()
    {
        platform.run(client, 100ms);
        game.GlobalUserItem.SetAccountsToken(1, "token", 1);
        game.NetMgr.setIP("game.test", "9000");
        game.MyApp.enterScene("client.src.plaza.ClientScene");
        platform.webSocket().open();
        tell(s2c_heartbeat{.timestamp = 1686803400});
        platform.run(client, 100ms);
    }

    // Steps until the client says something; gives the milliseconds that pass for the player.
    double untilSpeech()
    {
        const std::size_t heard = speeches();
        double waited = 0;
        for (int step = 0; speeches() == heard; ++step) {
            if (step == 1000)
                std::exit(1);
            const Time start = now();
            platform.run(client, 10ms);
            const double busy = milliseconds(start, now());
            slowestStep = std::max(slowestStep, busy);
            waited += std::max(busy, 10.0);
        }
        return waited;
    }

    void press(platform::Key key)
    {
        const Time start = now();
        client.keyReleased(key);
        slowestStep = milliseconds(start, now());
    }
    void go(std::string_view entry)
    {
        while (platform.journal().events().back().lines.front().text != entry)
            press(platform::Key::Right);
    }

    template <class Message>
    void tell(const std::vector<Message>& records)
    {
        std::string frame;
        NetData::writeListFrame(frame, NetData::message<Message>(), records.data(), records.size());
        platform.webSocket().receive(frame);
    }
    template <class Message>
    void tell(const Message& record)
    {
        std::string frame;
        NetData::writeFrame(frame, NetData::message<Message>(), &record);
        platform.webSocket().receive(frame);
    }

    scripted::Platform platform;
    Client client{platform};
    Game& game = client.game();

private:
    std::size_t speeches()
    {
        return static_cast<std::size_t>(std::ranges::count_if(
            platform.journal().events(), [](const auto& event) { return event.lines.front().word == "say"; }));
    }
};
