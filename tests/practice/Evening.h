#pragma once

#include "client/src/network/MessageJson.h"
#include "platform/scripted/Clock.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/GameServer.h"
#include "tests/client/prop_data/Shipped.h"
#include "tests/desktop/TestFolder.h"

#include <gmock/gmock.h>

namespace practice {

// A client without a socket: it asks, and reads what comes back.
class Client final : public Connection {
public:
    explicit Client(GameServer& server) : host(server.welcome(*this)) {}

    template <class Request>
    const std::vector<std::string>& ask(const Request& request)
    {
        heard.clear();
        std::string frame;
        NetData::writeFrame(frame, NetData::message<Request>(), &request);
        host->receive(std::move(frame));
        return heard;
    }

    void send(std::string frame) override
    {
        std::string fault;
        const std::optional<FrameText> text = frameToJson(frame, JsonTexts::AsJson, fault);
        heard.push_back(text ? text->name + " " + text->json : fault);
    }
    void close() override { isClosed = true; }

    std::vector<std::string> heard;
    bool isClosed = false;

private:
    std::unique_ptr<Host> host;
};

// One run of the game server on the same file. The only account has a seasoned role.
struct Evening {
    Evening(const TestFolder& folder, scripted::Clock& clock)
        : accounts(folder.path / "practice.json"),
          server(accounts, *shippedTables().files, clock, [this](std::string_view line) { printed = line; })
    {
        if (accounts.all().empty()) {
            accounts.add("a", "digest");
            const Tables tables(*shippedTables().files);
            accounts.addRole(
                {.account_id = 1, .nickname = "云中子", .progress = seasonedRole(tables, {clock.wall(), clock})});
        }
        accounts.find(1)->token = "token";
    }

    const std::vector<std::string>& logIn(Client& client)
    {
        return client.ask(c2s_login{.id_account = 1, .id_role = 1, .account_token = "token"});
    }

    Accounts accounts;
    std::string printed; // last
    GameServer server;
};

class GameServerTest : public ::testing::Test {
protected:
    TestFolder folder;
    scripted::Clock clock;
    Evening evening{folder, clock};
    Client client{evening.server};
};

// He has logged in.
class PlayerTest : public GameServerTest {
protected:
    void SetUp() override { evening.logIn(client); }

    Progress& own() { return evening.accounts.findRole(1)->progress; }
};

} // namespace practice
