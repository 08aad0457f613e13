/*
 * Runs the real client against the practice server in one process and plays it by keys. Frames
 * that the client sends are collected in a list and handed to the server while time passes; the
 * server's answers go straight into the client's socket. The tests move through the menus by what
 * was last said and judge a fight by its closing words and sound.
 */
#include "base/src/app/MyApp.h"
#include "client/src/Client.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "platform/scripted/Platform.h"
#include "tests/practice/Evening.h"

namespace {

using namespace std::chrono_literals;

// The client itself on the practice server, under a player who swipes with keys.
class PlayTest : public practice::GameServerTest, public practice::Connection {
protected:
    void SetUp() override
    {
        // Has to be set before the scene is entered, so that no frame of the login is missed. The
        // journal gets only the word "frame", which lastHeard() doesn't take for speech.
        platform.webSocket().describe = [this](std::string_view frame) {
            asked.emplace_back(frame);
            return std::vector<scripted::Line>{{"frame", ""}};
        };
        Game& game = client.game();
        game.GlobalUserItem.SetAccountsToken(1, "token", 1);
        game.NetMgr.setIP("game.test", "9000");
        game.MyApp.enterScene("client.src.plaza.ClientScene");
        platform.webSocket().open();
        pass(1s);
    }

    // Time passes in slices of 10 ms, with the server's turn after each. The list is taken away
    // before it is walked, so frames that an answer provokes wait for the next slice instead of
    // changing it.
    void pass(platform::Microseconds time)
    {
        for (; time > 0us; time -= 10ms) {
            platform.run(client, 10ms);
            for (std::string& frame : std::exchange(asked, {}))
                server->receive(std::move(frame));
        }
    }
    void press(platform::Key key)
    {
        client.keyReleased(key);
        pass(300ms);
    }
    // The latest text under this word in the whole journal, or an empty one if there was none.
    std::string lastHeard(std::string_view word = "say")
    {
        std::string text;
        for (const auto& event : platform.journal().events())
            if (event.lines.front().word == word)
                text = event.lines.front().text;
        return text;
    }
    // Slides up on the entry that begins so, wherever it stands.
    void pick(std::string_view entry)
    {
        constexpr int mostEntries = 20;
        // Tries up to 20 slides to the right, then up to 20 back to the left, and stops at the
        // first match. A failed assertion below leaves only this method, not the test.
        for (const platform::Key side : {platform::Key::Right, platform::Key::Left})
            for (int slides = 0; slides < mostEntries && !lastHeard().starts_with(entry); ++slides)
                press(side);
        ASSERT_TRUE(lastHeard().starts_with(entry)) << lastHeard();
        press(platform::Key::Up);
    }

    void send(std::string frame) override { platform.webSocket().receive(std::move(frame)); }
    void close() override { platform.webSocket().close(); }

    // The order matters: the client is built on the platform, and the server is given this object
    // as its connection.
    scripted::Platform platform;
    ::Client client{platform};
    std::unique_ptr<practice::Host> server = evening.server.welcome(*this);
    std::vector<std::string> asked;
};

TEST_F(PlayTest, FightsForACheckpoint)
{
    for (const char* entry : {"战场", "灼澜剧情", "第1章", "第1关", "开战"})
        pick(entry);
    pass(2min);
    EXPECT_THAT(lastHeard(), ::testing::StartsWith("恭喜闯关成功"));
    EXPECT_THAT(lastHeard("sound"), ::testing::EndsWith("WinBattle.ogg"));

    // The next time he skips the rest, at the first blow.
    pick("确定");
    pick("开战");
    pass(3s);
    // The fight has had only three seconds, so the result must come from skipping, not from
    // waiting as above.
    press(platform::Key('E'));
    press(platform::Key::Up);
    pass(2s);
    EXPECT_THAT(lastHeard(), ::testing::StartsWith("恭喜闯关成功"));
}

} // namespace
