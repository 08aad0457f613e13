#include "client/src/network/NetMgr.h"

#include "client/src/network/messages/Possessions.h"
#include "client/src/network/messages/Session.h"
#include "tests/client/ConnectedClient.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using NetMgrTest = ConnectedClient;

TEST_F(NetMgrTest, SendsWhatWaitedInItsOrder)
{
    EXPECT_TRUE(net.send(c2s_heartbeat{}));
    EXPECT_TRUE(net.send(c2s_login{.id_account = 7, .id_role = 8, .account_token = "secret"}));
    platform.run(client, 100ms);
    EXPECT_THAT(heard("connect"), ElementsAre("wss://game.test:9000"));
    EXPECT_THAT(heard("send"), ElementsAre());
    open();
    EXPECT_THAT(heard("send"), ElementsAre("c2s_heartbeat {}"));
    platform.run(client, 10ms);
    EXPECT_EQ(heard("send").back(), R"(c2s_login {"id_account":7,"id_role":8,"account_token":"secret"})");

    std::string longest(65535 - 6 - 9 - 8 - 2, 'x');
    EXPECT_TRUE(net.send(c2s_login{.account_token = longest}));
    EXPECT_FALSE(net.send(c2s_login{.account_token = longest + 'x'}));
    EXPECT_THAT(heard("log"), testing::Contains("message size 65536>65535"));
    EXPECT_FALSE(net.send(c2s_login{.account_token = std::string(70000, 'x')}));
}

TEST_F(NetMgrTest, HandsOutOneMessageAtATimeAsItsListenerTakesIt)
{
    open();
    std::vector<std::string> calls;
    const auto add = [&calls](std::string call) { calls.push_back(std::move(call)); };
    const auto one = MessageHandlers::handlerOf<s2c_heartbeat>(
        [&](const s2c_heartbeat& message) { add("timestamp " + std::to_string(message.timestamp)); });
    const auto all = MessageHandlers::handlerOf<s2c_role_bags>([&](const Received<s2c_role_bags>& rows) {
        add(std::to_string(rows.size()) + (rows.isList ? " in a list" : " alone"));
    });
    net.recv_call([&](const NetMessage& message) {
        if (!one(message) && !all(message))
            add("nothing for anybody");
    });
    receive("s2c_heartbeat", R"({"timestamp":5})");
    receive("s2c_role_bags", R"({"id":1})");
    receive("s2c_role_bags[]", R"([{"id":1},{"id":2}])");
    receive("s2c_heartbeat[]");
    platform.run(client, 10ms);
    EXPECT_THAT(calls, ElementsAre("timestamp 5"));
    platform.run(client, 100ms);
    EXPECT_THAT(calls, ElementsAre("timestamp 5", "1 alone", "2 in a list", "nothing for anybody"));
}

TEST_F(NetMgrTest, AsksThePlayerWhenTheConnectionIsLost)
{
    platform.run(client, 1s);
    open();
    net.send(c2s_heartbeat{});
    receive("s2c_error", R"({"code":101,"msg":"100%s在别处登录"})");
    receive("s2c_heartbeat");
    forget();
    platform.run(client, 100ms);
    EXPECT_THAT(heard("disconnect"), ElementsAre(""));
    EXPECT_THAT(heard("say"), ElementsAre("100%s在别处登录,是否重试？"));
    EXPECT_THAT(heard("add"), ElementsAre("上滑确认，下滑取消"));
    EXPECT_THAT(heard("send"), ElementsAre());

    client.keyReleased(platform::Key::Up);
    EXPECT_THAT(heard("view"), ElementsAre("client.src.logon.LogonScene"));

    forget();
    net.stop();
    net.connect();
    net.stop();
    EXPECT_THAT(heard("disconnect"), ElementsAre(""));

    net.connect();
    open();
    receive("s2c_heartbeat");
    receive("s2c_error", R"({"code":102,"msg":"登录已失效"})");
    EXPECT_TRUE(platform.webSocket().close());
    EXPECT_EQ(heard("say").back(), "登录已失效,是否重试？");
    client.keyReleased(platform::Key::Up);

    net.connect();
    EXPECT_TRUE(platform.webSocket().close());
    EXPECT_EQ(heard("say").back(), "服务器连接失败,是否重试？");
    client.keyReleased(platform::Key::Down);
    EXPECT_EQ(platform.exitStatus(), 0);
}

} // namespace
