/*
 * Gives the tests of the practice server a client without a screen and the fixtures around it. A
 * request is written as a frame and handed to the host, whose answers come back through send() and
 * are kept as a message name and JSON. PlayerTest logs in first; its tests then ask, read the
 * answers, and may read or change the stored progress through own().
 */
#pragma once

#include "client/src/network/MessageJson.h"
#include "platform/scripted/Clock.h"
#include "tests/TestFolder.h"
#include "tests/practice/Evening.h"

#include <gmock/gmock.h>

namespace practice {

using ::testing::AllOf;
using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::SizeIs;
using ::testing::StartsWith;

// A client that only asks, and reads what comes back.
class Client final : public Connection {
public:
    explicit Client(GameServer& server) : host(server.welcome(*this)) {}

    // Returns the client's own list, which the next call clears. Copy it to keep it.
    template <class Request>
    const std::vector<std::string>& ask(const Request& request)
    {
        heard.clear();
        std::string frame;
        NetData::writeFrame(frame, NetData::message<Request>(), &request);
        host->receive(std::move(frame));
        return heard;
    }
    const std::vector<std::string>& logIn()
    {
        return ask(c2s_login{.id_account = 1, .id_role = 1, .account_token = "token"});
    }

    void send(std::string frame) override
    {
        std::string fault;
        const std::optional<FrameText> text = frameToJson(frame, JsonTexts::AsJson, fault);
        // A frame that can't be read is kept as its fault, so that a failing test shows it.
        heard.push_back(text ? text->name + " " + text->json : fault);
    }
    void close() override { isClosed = true; }

    std::vector<std::string> heard;
    bool isClosed = false;

private:
    // Declared last, so that the list above already exists if the server sends something while
    // welcoming, and still exists while the host is destroyed.
    std::unique_ptr<Host> host;
};

class GameServerTest : public ::testing::Test {
protected:
    TestFolder folder;
    scripted::Clock clock;
    std::string printed; // last
    // The evening uses the folder and the clock and writes to the text above, so it comes after
    // them, and the client after the evening.
    Evening evening{folder.path, clock, [this](std::string_view line) { printed = line; }};
    Client client{evening.server};
};

// He has logged in.
class PlayerTest : public GameServerTest {
protected:
    void SetUp() override { client.logIn(); }

    Progress& own() { return evening.accounts.findRole(1)->progress; }

    // All steps of a fight and its result, with the story between them. Whenever he can, the fighter of this number
    // releases his magic weapon.
    std::vector<std::string> hearFight(std::int32_t whoseWeapon = 0)
    {
        std::vector<std::string> all;
        // Goes on as long as the last answer is another step of the battle. The answers to
        // c2s_battle_info are dropped, as the next ask() clears them; only the last message of
        // each step is kept.
        for (std::int32_t step = 1; all.empty() || all.back().starts_with("s2c_battle_info"); ++step) {
            client.ask(c2s_battle_info{.type = 1, .pos = whoseWeapon});
            all.push_back(client.ask(c2s_battle_actionEnd{.battle_step = step}).back());
        }
        if (all.back().starts_with("s2c_battle_end_story"))
            all.push_back(client.ask(c2s_battle_end_story{}).back());
        return all;
    }
};

} // namespace practice
