// How long a player waits in a battle: until the client has done with what the server tells, and until a step that
// comes over a real connection can be heard. The sound output is a pipe that is read as fast as a sound card would.
#include "client/src/network/messages/Battle.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/records/Json.h"
#include "bench/Ear.h"
#include "bench/Login.h"
#include "platform/desktop/Host.h"
#include "practice/src/Server.h"
#include "tests/TestFolder.h"

#include <cstdio>
#include <fstream>

namespace {

std::string fullField()
{
    BattleTeamsInfo teams;
    for (std::int32_t position = 0; position < 6; ++position) {
        FighterState fighter{.brole_id = position + 1, .hero_id = 1001 + position, .hp = 12345.67, .nuqi = 40};
        fighter.status = fighter.status2 = 3;
        teams.atkTeam[static_cast<std::size_t>(position)] = fighter;
        fighter.brole_id += 6;
        teams.defTeam[static_cast<std::size_t>(position)] = fighter;
    }
    return records::toJson(teams);
}

// The milliseconds from a message to the next sound or answer.
template <class Message>
double answer(Login& login, const Message& message, std::string_view word)
{
    const auto& events = login.platform.journal().events();
    std::size_t seen = events.size();
    const Time start = now();
    login.tell(message);
    const platform::Microseconds before = login.platform.clock().steady();
    while (seen == events.size() || events[seen].lines.front().word != word) {
        if (seen < events.size())
            ++seen;
        else
            login.platform.run(login.client, 10ms);
    }
    const std::chrono::duration<double, std::milli> waited = login.platform.clock().steady() - before;
    return milliseconds(start, now()) + waited.count();
}

template <class Message>
std::string frameOf(const Message& message)
{
    std::string frame;
    NetData::writeFrame(frame, NetData::message<Message>(), &message);
    return frame;
}

// A game server that sends one step of a battle whenever it is told to.
class Opponent final : public practice::Host {
public:
    explicit Opponent(practice::Connection& connection) : connection(connection) {}

    void receive(std::string) override
    {
        if (!std::exchange(hasBegun, true)) {
            connection.send(frameOf(s2c_heartbeat{.timestamp = 1686803400}));
            return;
        }
        if (!std::exchange(fights, true))
            connection.send(frameOf(s2c_battle_start{.battle_type = 4, .view = 1, .heros_info = fullField()}));
    }

    practice::Connection& connection;

private:
    bool hasBegun = false, fights = false;
};

// The real client, and the ear at its sound output.
class Listener final : public platform::App {
public:
    Listener(platform::Host& host, Ear& ear, std::atomic<bool>& strikes, std::atomic<Time>& struck, int port)
        : host(host), ear(ear), strikes(strikes), struck(struck), client(host)
    {
        Game& game = client.game();
        game.SoundEngine.setMusicVolume(0, Save::No);
        game.GlobalUserItem.SetAccountsToken(1, "token", 1);
        game.NetMgr.setIP("127.0.0.1", std::to_string(port));
        game.MyApp.enterScene("client.src.plaza.ClientScene");
    }

    void step() override
    {
        client.step();
        if (isWaiting && ear.hears() && ear.since() > struck.load()) {
            times.push_back(milliseconds(struck, ear.since()));
            isWaiting = false;
        }
        if (isWaiting || now() - started < 3s || !ear.isQuiet())
            return;
        if (times.size() == 21)
            return host.exit(0);
        ear.forget();
        strikes = isWaiting = true;
    }
    void touch(platform::TouchPhase, std::span<const platform::Touch>) override {}
    void keyReleased(platform::Key) override {}
    void textTyped(std::string_view) override {}
    void background() override {}
    void foreground() override {}
    void call(std::string_view, std::string_view) override {}
    void draw(platform::Canvas&) override {}

    std::vector<double> times;

private:
    platform::Host& host;
    Ear& ear;
    std::atomic<bool>& strikes;
    std::atomic<Time>& struck;
    Client client;
    const Time started = now();
    bool isWaiting = false;
};

void measureRealSteps()
{
    const TestFolder folder;
    std::ofstream(folder.path / "options") << "WS_SCHEME = ws\n";
    std::atomic<bool> strikes = false;
    std::atomic<Time> struck{};
    std::atomic<int> port = 0;
    const std::jthread thread([&](const std::stop_token& stop) {
        Opponent* opponent = nullptr;
        practice::Server server(0, {}, [&opponent](practice::Connection& connection) {
            auto host = std::make_unique<Opponent>(connection);
            opponent = host.get();
            return host;
        });
        port = server.port();
        // Each step brings a new wave, whose sound is heard before the blow.
        s2c_battle_info step{.brole_id = 1, .heros_info = fullField(), .zhanbao = "下一波", .battle_step = 1};
        while (!stop.stop_requested()) {
            server.wait(1ms);
            if (!strikes.exchange(false))
                continue;
            std::this_thread::sleep_for(std::chrono::milliseconds(step.cur_wave * 7 % 20)); // at any moment
            ++step.cur_wave;
            struck = now();
            opponent->connection.send(frameOf(step));
            server.poll();
        }
    });
    while (port == 0)
        std::this_thread::sleep_for(1ms);
    Ear ear(folder.path / "sound");
    platform::Host host(platform::Options(folder.path / "options"), folder.path / "own");
    Listener listener(host, ear, strikes, struck, port);
    host.run(listener);
    std::ranges::sort(listener.times);
    std::printf("a step over a real connection is heard after %.1f ms, at most %.1f\n", listener.times[10],
                listener.times.back());
}

} // namespace

int main()
{
    Login login;
    login.begin();
    const s2c_battle_start start{.battle_type = 4, .view = 1, .heros_info = fullField()};
    std::printf("a battle opens: %.1f ms\n", answer(login, start, "sound"));
    login.platform.run(login.client, 2s);

    s2c_battle_info step{.brole_id = 1,
                         .voice = R"({"skill":1001,"death":[8]})",
                         .heros_info = fullField(),
                         .zhanbao = "姬昌使用了伏羲八卦盘，对前排左的李靖造成了3210点伤害，李靖倒下了",
                         .battle_step = 1};
    for (const char* which : {"the first step", "a step"}) {
        std::printf("%s is heard after %.1f ms\n", which, answer(login, step, "sound"));
        login.platform.run(login.client, 5s);
    }
    std::printf("a skip of 500 steps: %.1f ms\n", answer(login, std::vector(500, step), "frame"));
    measureRealSteps();
}
