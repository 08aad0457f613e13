#include "practice/src/game/GameServer.h"
#include "client/src/network/MessageJson.h"
#include "platform/scripted/Clock.h"
#include "practice/src/game/Beginnings.h"
#include "tests/client/prop_data/Shipped.h"
#include "tests/desktop/TestFolder.h"

#include <gmock/gmock.h>

namespace {

using namespace practice;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::StartsWith;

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
        : accounts(folder.path / "practice.json"), server(accounts, *shippedTables().files, clock, [](auto) {})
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
    GameServer server;
};

class GameServerTest : public ::testing::Test {
protected:
    TestFolder folder;
    scripted::Clock clock;
    Evening evening{folder, clock};
    Client client{evening.server};
};

TEST_F(GameServerTest, LetsInWhoHasTheToken)
{
    EXPECT_THAT(client.ask(c2s_heartbeat{}), ElementsAre(R"(s2c_heartbeat {"timestamp":1686803400})"));
    EXPECT_THAT(evening.logIn(client),
                ElementsAre(StartsWith(R"(s2c_role_hero[] [{"hero_id":1015,"level":30)"),
                            StartsWith(R"(s2c_role_bags[] [{"id":51,"num":120})"), StartsWith("s2c_role_rune[] "),
                            StartsWith(R"(s2c_role_info {"role_id":1,"game_id":100001,"nickname":"云中子","level":30)"),
                            StartsWith("s2c_daily_vita_state "), StartsWith("s2c_role_config "),
                            StartsWith("s2c_xunxian_info "), StartsWith("s2c_single_dongtian_state "),
                            StartsWith(R"(s2c_check_state {"month_id":30,"day_id":15)"), StartsWith("s2c_daily_state "),
                            StartsWith(R"(s2c_task_state[] [{"task_id":101)"), StartsWith("s2c_mail_list[] ")));

    Client other(evening.server);
    evening.logIn(other);
    EXPECT_THAT(client.heard.back(), HasSubstr(R"("code":101)"));
    EXPECT_TRUE(client.isClosed);
    EXPECT_THAT(other.ask(c2s_login{.id_account = 1, .id_role = 1}), ElementsAre(HasSubstr(R"("code":102)")));
    EXPECT_TRUE(other.isClosed);
}

TEST_F(GameServerTest, PaysOnceAndRemembers)
{
    evening.logIn(client);
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 15}),
                ElementsAre(StartsWith("s2c_data_refresh "), StartsWith("s2c_check_state ")));
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 15}), ElementsAre(StartsWith("s2c_error ")));
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 14}),
                ElementsAre(HasSubstr("2950"), HasSubstr(R"("fill_times":1)")));

    Evening next(folder, clock);
    Client again(next.server);
    EXPECT_THAT(next.logIn(again)[3], HasSubstr(R"("xianshi":2950)"));
    EXPECT_THAT(again.ask(c2s_check_in{.dailiy_id = 14}), ElementsAre(StartsWith("s2c_error ")));
}

} // namespace
