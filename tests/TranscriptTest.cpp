/*
 * Checks the runner of transcripts against an app small enough to foresee. Parrot turns calls and
 * touches into speech, sounds, requests and log lines, and a transcript gives the commands and
 * says what must or must not follow. failsAt() runs one and returns the line at which it fails,
 * which the first and third test compare with the expected one. The second test goes without the
 * app and checks directly how a heard line is matched with an expected one.
 */
#include "tests/transcript/Pattern.h"
#include "tests/transcript/Script.h"

#include "client/src/network/MessageJson.h"
#include "platform/App.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <sstream>

namespace {

using namespace std::chrono_literals;
using namespace std::string_literals;

// Does what it is called to do, says numbers when a finger slides, and tells every touch with its time.
class Parrot final : public platform::App {
public:
    explicit Parrot(platform::Platform& platform) : platform(platform)
    {
        // Tells what name is stored, so that a second start shows whether a save has lasted.
        platform.speecher().speak("start " + platform.userDefault().getString("name", "nobody"));
    }

    void touch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override
    {
        const platform::Touch& first = touches.front();
        // Later times are measured from the first touch of all, not from the start of each
        // gesture. That lets a transcript check the pauses within a gesture of several touches.
        if (phase == platform::TouchPhase::Began && touchesBegan++ == 0)
            firstTouch = platform.clock().steady();
        // A tap in the middle begins as "touch 0 at 0: 0 375,667 x1": phase, milliseconds, id and
        // place of the first finger, and how many fingers came in this call.
        platform.log(fmt::format("touch {} at {}: {} {:g},{:g} x{}", static_cast<int>(phase),
                                 (platform.clock().steady() - firstTouch) / 1ms, first.id, first.x, first.y,
                                 touches.size()));
        // What counts is where the finger ends against where it last began. Any shift sideways
        // goes to the next or previous entry, even if the finger also rose; y grows upwards, so a
        // plain slide up picks. A tap in place does neither.
        if (phase == platform::TouchPhase::Began)
            down = first;
        else if (phase == platform::TouchPhase::Ended && first.x != down.x)
            select(entry + (first.x > down.x ? 1 : -1));
        else if (phase == platform::TouchPhase::Ended && first.y > down.y)
            platform.speecher().speak(fmt::format("picked {}", entry));
    }
    void keyReleased(platform::Key key) override { platform.log(fmt::format("key {}", static_cast<int>(key))); }
    void textTyped(std::string_view text) override { platform.log(fmt::format("typed {}", text)); }
    // The transcripts expect a hush from this only while something is still being spoken, not
    // after a wait or a second time.
    void background() override { platform.speecher().stop(); }
    void foreground() override {}
    // One branch for each kind of output that a transcript can check; an unknown name does
    // nothing. The frame sent on opening needs the string literal with the s suffix, as a plain
    // one would end at its first zero byte. The open handler uses `connection`, so it must not run
    // before connect() has returned.
    void call(std::string_view name, std::string_view text) override
    {
        if (name == "say")
            platform.speecher().speak(text);
        else if (name == "add")
            platform.speecher().speak_append(text);
        else if (name == "later")
            due = platform.clock().steady() + 1s;
        else if (name == "sound")
            platform.audio().play({.path = std::string(text)});
        else if (name == "music")
            music = platform.audio().play(
                {.path = std::string(text), .loop = true, .volume = 0.2, .kind = platform::AudioKind::Track});
        else if (name == "stop")
            platform.audio().stop(music);
        else if (name == "save")
            platform.userDefault().setString("name", text);
        else if (name == "get")
            platform.http().start({.url = std::string(text)}, [this](const platform::HttpReply& reply) {
                // The reply is spoken with its status, so a transcript can check both. A failed
                // request is expected as status 0 with no body.
                platform.speecher().speak(fmt::format("{} {}", reply.status, reply.body));
            });
        else if (name == "ask")
            platform.native().call(text, {"6", "", "2"},
                                   [this](const std::string& answer) { platform.speecher().speak(answer); });
        else if (name == "connect")
            connection = platform.webSocket().connect(
                std::string(text),
                {.open = [this] { connection->send("\x13\0\0\0\x0D\0c2s_heartbeat"s); },
                 .message =
                     [this](const std::string& frame) {
                         // Speaks the received frame as JSON, which lets a transcript compare what
                         // it sent with recv field by field.
                         std::string fault;
                         platform.speecher().speak(frameToJson(frame, JsonTexts::AsText, fault)->json);
                     },
                 .close = [this] { connection.reset(); }});
        else if (name == "field")
            platform.window().startTextInput();
        else if (name == "exit")
            platform.exit(3);
    }
    void step() override
    {
        // Cleared before speaking, so one call of "later" is answered once. The largest time
        // stands for nothing due.
        if (platform.clock().steady() >= due) {
            due = platform::Microseconds::max();
            platform.speecher().speak("later");
        }
    }
    void draw(platform::Canvas&) override {}

private:
    void select(int next)
    {
        // Beyond either end the border sound plays and the entry stays, but it is spoken again:
        // from 3 a slide to the right gives the sound and "entry 3".
        if (next < 1 || next > 3)
            platform.audio().play({.path = "sounds/ui/SlidedBorder.ogg"});
        entry = std::clamp(next, 1, 3);
        platform.speecher().speak(fmt::format("entry {}", entry));
    }

    platform::Platform& platform;
    platform::Touch down;
    platform::Microseconds firstTouch{0}, due = platform::Microseconds::max();
    std::unique_ptr<platform::WebSocket> connection;
    platform::AudioId music = platform::noAudio;
    int touchesBegan = 0;
    int entry = 1;
};

// The line in which a transcript fails, and 0 for one that holds.
int failsAt(const std::string& transcript, std::string* reason = nullptr)
{
    std::istringstream lines(transcript);
    try {
        // The script gets a way to make the app rather than an app, since a transcript may start
        // it more than once. "case" is the name that its failures begin with.
        Script([](platform::Platform& platform) { return std::make_unique<Parrot>(platform); }).run(lines, "case");
    } catch (const TranscriptFailed& failure) {
        if (reason)
            *reason = failure.what();
        // A message that begins with "case:12" gives 12, as stoi stops at the first character that
        // is no digit.
        return std::stoi(std::string(failure.what()).substr(std::string("case:").size()));
    }
    // Lines count from 1, so 0 can't be mistaken for a failing one.
    return 0;
}

TEST(Transcript, HoldsTheClientToEachLine)
{
    struct Case {
        const char* transcript;
        int line; // that fails
    };
    // A line with > must be found, one with !> must not. What has been found is used up, along
    // with what came before it: after "say 2" an earlier "say 1" no longer counts. "$n *2" repeats
    // a command with 1 and 2, while "掉落*2" without the space is plain text. Commands that make no
    // sense yet, such as a tap before the start or an answer nobody has asked for, fail at their
    // own line.
    for (const auto& [transcript, line] : std::initializer_list<Case>{
             {"start\n> say start nobody\n!> say", 0},
             {"# a remark\n\nstart\n  > say sta...body  ", 0},
             {"start\n> say hello", 2},
             {"start\n!> say start", 2},
             {"start\n> say start\n> say start", 3},
             {"start\n!> speak", 2},
             {"start\ntab", 2},
             {"tap", 1},
             {"platform amiga", 1},
             {"use nothing", 1},
             {"start\ncall say 你好\n> say 你\ncall sound a.ogg\n> say 你好", 5},
             {"start\ncall later\n> say later", 0},
             {"start\ncall later\nwait 0.79\n> say later", 4},
             {"start\ncall later\nwait 0.79\n!> say\nwait 0.01\n> say later", 0},
             // The order of lines
             {"start\ncall say $n *2\n> say 1\n> say 2", 0},
             {"start\ncall say $n *2\n> say 2\n> say 1", 4},
             {"start\ncall say 1\ncall add 2\n> say 2", 4},
             {"start\ncall add 2\n!> say 2\n!> say", 4},
             {"start\ncall say 掉落*2\n> say 掉落*2\n!> say", 0},
             {"start\ncall say $name $now\n> say $name $now", 0},
             // Sounds and speech
             {"start\ncall music b.ogg\n> music b.ogg loop\n> volume b.ogg 20\nwait 9\ncall stop\n> stop b.ogg", 0},
             {"missing b...\nstart\ncall music b.ogg\n!> music", 0},
             {"start\nbackground\n> hush\nbackground\n!> hush", 0},
             {"start\nwait 1\nbackground\n!> hush", 0},
             // A second start
             {"start\ncall save 张三\n> save name 张三\nstart\n> say start 张三", 0},
             {"stored name 李四\nstart\n> say start 李四", 0},
             {"start\ncall exit\n> exit 3\ntap", 4},
             // Answers
             {"start\nhttp 200", 2},
             {"start\ncall get http://a.test/?b=1\n> http GET http://a.test\nhttp 404 no\n> say 404 no", 0},
             {"start\ncall get http://a.test\ncall get http://b.test\nhttp http://b.test {\"a\":[$n,2]}\n"
              "> say 200 {\"a\":[1,2]}\nhttp fail\n> say 0",
              0},
             {"start\ncall get http://a.test/b\nhttp .../b null\n> say 200 null", 0},
             {"start\ncall get http://a.test/b\nhttp {\"a\":", 3},
             {"start\ncall ask Open\n> ask Open 6 2\nanswer {\"a\":$now}\n> say {\"a\":1686803400}\nanswer b", 6},
             {"gives Open false\nstart\ncall ask Open\nanswer b", 4},
             {"start\ntype a", 2},
             {"start\ncall field\ntype a b\n> log typed a b\n> log key 260", 0},
             {"start\nkey w\n> log key 87", 0},
             // The game connection
             {"start\nsocket open", 2},
             {"start\ncall connect ws://a.test\n> connect ws://a.test\nrecv s2c_error", 4},
             {"start\ncall connect a\nsocket open\n> send/0 c2s_heartbeat {}\n> frame 13 00 00 00 0D 00 63\n!> send",
              0},
             {"start\ncall connect a\nsocket open\n!> send", 0},
             {"start\ncall connect a\nsocket open\n!> send c2s_heartbeat", 4},
             {"start\ncall connect a\nsocket open\nrecv s2c_role_bags[] [{\"id\":$n,\"num\":7}*2]\n"
              "> say [{\"id\":1,\"num\":7},{\"id\":2,\"num\":7}]",
              0},
             {"with s2c_error {\"msg\":\"a\"}\nstart\ncall connect a\nsocket open\nrecv s2c_error "
              "{\"code\":1,\"msg\":\"b\"}\n"
              "> say {\"code\":1,\"msg\":\"a\"}\nrecv s2c_error\n> say {\"code\":0,\"msg\":\"\"}",
              0},
             {"start\ncall connect a\nsocket close\n!> disconnect", 0},
             // A menu of three entries
             {"start\ngo entry 3\n> say entry 3\ngo entry 1\npick entry 2\n> say picked 2\n!> say", 0},
             {"start\npick try 2\n> say picked 2", 0},
             {"start\ngo entry 4", 2},
         }) {
        std::string reason;
        // The transcript and the reason are printed, because the table gives its cases no names.
        EXPECT_EQ(failsAt(transcript, &reason), line) << transcript << "\n" << reason;
    }
}

TEST(Transcript, LeavesOutWhatDoesNotMatter)
{
    struct Case {
        const char* heard;
        const char* expected;
        bool fits;
    };
    // Speech must fit from its beginning but may go on after a break, and "..." skips what doesn't
    // matter. In JSON, fields may come in another order and unnamed ones are ignored, but a list
    // must have the same length unless it ends in "...", and a text must be whole. A text that
    // itself holds JSON can be matched as JSON.
    for (const auto& [heard, expected, doesFit] : std::initializer_list<Case>{
             {"say 体力：53，上限：89。", "say 体力：53", true},
             {"say 体力：53，上限：89。", "say ...上限：8...。", true},
             {"say 体力：53，上限：89。", "say 上限", false},
             {"say 体力", "", true},
             {"send/3 a {\"x\":1,\"y\":[1,2]}", "send/3 a", true},
             {"send a {\"x\":1,\"y\":[1,2]}", "send a {\"y\": [1, 2]}", true},
             {"send a {\"x\":1,\"y\":[1,2]}", "send a {\"y\": [1]}", false},
             {"send a {\"x\":1,\"y\":[1,2]}", "send a {\"y\": [1, ...], ...}", true},
             {"send a {\"x\":1,\"y\":[1,2]}", "send a {\"y\": ..., \"x\": 2}", false},
             {"send a {\"x\":1}", "send b {\"x\":1}", false},
             {"send a {\"x\":\"李四\"}", "send a {\"x\":\"李\"}", false},
             {"send a {\"x\":\"李四\"}", "send a {\"x\":\"李...\"}", true},
             {"send a {\"x\":\"{\\\"b\\\":2,\\\"c\\\":3}\"}", "send a {\"x\":{\"c\":3}}", true},
             {"save a [{\"id\":1},{\"id\":2}]", "save a [{\"id\":$n}*2]", true},
             {"ask OpenOriginalView 0  1 1 1", "ask OpenOriginalView 0 1 1 1", true},
             {"frame 13 00 0D 00", "frame 13000d", true},
         }) {
        // What was heard comes first; swapped, the freedoms of the expected line would be granted
        // to the wrong one.
        EXPECT_EQ(fits(toLine(heard), toLine(expected)), doesFit) << heard << "\n" << expected;
    }
}

TEST(Transcript, MakesTheTouchesOfEachGesture)
{
    // A tap lasts 50 milliseconds and, without a place, lands at 375,667.
    EXPECT_EQ(failsAt("start\ntap\n> log touch 0 at 0: 0 375,667 x1\n> log touch 2 at 50: 0 375,667 x1"), 0);
    // The finger count shows as x2. The touch at 100 is not the first, as times run from that one;
    // it is held until 600, half a second.
    EXPECT_EQ(failsAt("start\ntaphold 2 @10,20\n> log touch 0 at 100: 0 10,20 x2\n> log touch 2 at 600"), 0);
    // The finger rises by 100, from 667 to 767, with a move halfway through the 100 milliseconds.
    EXPECT_EQ(failsAt("start\nslide up\n> log touch 0\n> log touch 1 at 50\n> log touch 2 at 100: 0 375,767"), 0);
    // The third number is the finger's id. Lifting 1 reports its own place, while the first finger
    // stays down.
    EXPECT_EQ(failsAt("start\ntouch 5 6\ntouch 7 8 1\nwait 0.3\nlift 1\n> log touch 2 at 300: 1 7,8"), 0);
}

} // namespace
