#include "base/src/app/MyApp.h"
#include "client/src/network/messages/Destiny.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/rules/ENUM.h"
#include "tests/client/ConnectedClient.h"

#include <gmock/gmock.h>

namespace {

using namespace ENUM::MESSAGECODE;
using testing::ElementsAre;

class RequestsTest : public ConnectedClient {
protected:
    RequestsTest() { open(); }

    PlazaViewBase& enter() { return game.MyApp.addChild(std::make_unique<PlazaViewBase>(game)); }
    std::function<void()> note(std::string call)
    {
        return [this, call = std::move(call)] { calls.push_back(call); };
    }
    void tell(std::int32_t code)
    {
        receive("s2c_error", R"({"code":)" + std::to_string(code) + "}");
        platform.run(client, 10ms);
    }

    Game& game = client.game();
    std::vector<std::string> calls;
};

TEST_F(RequestsTest, WaitWhileAnotherScreenHearsWhatComesUnasked)
{
    PlazaViewBase& arena = enter();
    arena.Hear({{LunKong, note("no match")}});
    PlazaViewBase& door = enter();
    door.Hear({{LunKongWin, note("a bye")}});
    door.Request(c2s_arena_sign_up{}, "请稍后", {{SignUpResult, note("signed up")}});
    tell(LunKong);
    tell(LunKongWin);
    EXPECT_TRUE(door.popWait());
    tell(SignUpResult);
    EXPECT_FALSE(door.popWait());
    EXPECT_THAT(calls, ElementsAre("no match", "a bye", "signed up"));

    door.Request(c2s_arena_sign_up{}, "请稍后", {{SignUpResult, note("signed up")}});
    tell(ReSet);
    EXPECT_FALSE(door.popWait()) << "nobody knows what it answers";
}

TEST_F(RequestsTest, AreAnsweredByTheReplyOrByAResultCode)
{
    PlazaViewBase& sects = enter();
    const auto ask = [&] {
        sects.Request<s2c_arena_my_info>(c2s_arena_my_info{}, "请稍后", note("reply"),
                                         {{NullJoinXianMen, [this](const s2c_error& error) { note(error.msg)(); }}});
    };
    ask();
    receive("s2c_error", R"({"code":10002,"msg":"none"})");
    platform.run(client, 10ms);
    EXPECT_FALSE(sects.popWait());
    receive("s2c_arena_my_info"); // nobody waits for it any more
    platform.run(client, 10ms);
    ask();
    receive("s2c_arena_my_info");
    platform.run(client, 10ms);
    EXPECT_FALSE(sects.popWait());
    EXPECT_THAT(calls, ElementsAre("none", "reply"));
}

TEST_F(RequestsTest, TheLastScreenThatListensHearsUntilItLeaves)
{
    PlazaViewBase& below = enter();
    below.Hear<s2c_arena_my_info>([this](const s2c_arena_my_info& info) { note(std::to_string(info.win))(); });
    PlazaViewBase& above = enter();
    above.Hear<s2c_arena_my_info>([&] {
        note("above")();
        above.removeFromParent();
    });
    for (const char* info : {R"({"win":1})", R"({"win":2})"})
        receive("s2c_arena_my_info", info);
    platform.run(client, 100ms);
    EXPECT_THAT(calls, ElementsAre("above", "2"));
}

} // namespace
