#pragma once

#include "client/src/Client.h"
#include "client/src/network/MessageJson.h"
#include "client/src/network/NetMgr.h"
#include "tests/transcript/Session.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

// A client whose game server is the test itself.
class ConnectedClient : public testing::Test {
protected:
    ConnectedClient()
    {
        platform.webSocket().describe = describe;
        net.setIP("game.test", "9000");
        net.connect();
    }

    void open()
    {
        ASSERT_TRUE(platform.webSocket().open());
        platform.run(client, 10ms);
    }

    void receive(std::string_view name, std::string_view json = {})
    {
        std::string fault;
        ASSERT_TRUE(platform.webSocket().receive(frameFromJson(name, json, fault).value()));
    }

    // What came since the last question, and how.
    std::vector<std::string> heard(std::string_view word)
    {
        std::vector<std::string> texts;
        const auto& events = platform.journal().events();
        for (std::size_t index = asked; index < events.size(); ++index)
            if (events[index].lines.front().word == word)
                texts.push_back(events[index].lines.front().text);
        return texts;
    }
    void forget() { asked = platform.journal().events().size(); }

    scripted::Platform platform;
    Client client{platform};
    NetMgr& net = client.game().NetMgr;
    std::size_t asked = 0;
};
