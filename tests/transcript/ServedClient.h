#pragma once

#include "client/src/Client.h"
#include "platform/scripted/Platform.h"
#include "practice/src/game/GameServer.h"

#include <filesystem>

// The tables as they are shipped; what is wrong with them is logged.
prop_data::TableFiles shippedTables(scripted::Platform& platform);
// Of the hexadecimal digits in which the journal tells a frame.
std::string bytesOf(std::string_view hexadecimal);

// The practice server on the clock of a transcript. Its only account has a role in mid-game, which the fixture "login"
// logs in.
struct PracticeEvening {
    explicit PracticeEvening(scripted::Platform& platform);
    ~PracticeEvening();

    scripted::Platform& platform;
    std::filesystem::path folder;
    practice::Accounts accounts;
    practice::GameServer server;
};

// A client whose game connection leads there.
class ServedClient final : public platform::App {
public:
    explicit ServedClient(PracticeEvening& evening);
    ~ServedClient() override;

    void touch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override
    {
        client.touch(phase, touches);
    }
    void keyReleased(platform::Key key) override { client.keyReleased(key); }
    void textTyped(std::string_view text) override { client.textTyped(text); }
    void background() override { client.background(); }
    void foreground() override { client.foreground(); }
    void call(std::string_view name, std::string_view text) override { client.call(name, text); }
    void draw(platform::Canvas& canvas) override { client.draw(canvas); }
    void step() override;

private:
    struct Line;

    PracticeEvening& evening;
    std::unique_ptr<Line> line;
    std::size_t carried; // of all that has come of what the client does
    Client client;
};
