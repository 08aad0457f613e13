#pragma once

#include "client/src/Client.h"
#include "tests/practice/Evening.h"
#include "tests/transcript/Session.h"

// A client whose game connection leads to the practice server, on the clock of a transcript.
class ServedClient final : public platform::App {
public:
    ServedClient(scripted::Platform& platform, practice::Evening& evening);

    Game& game() { return client.game(); }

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

    practice::Evening& evening;

private:
    scripted::Platform& platform;
    std::unique_ptr<practice::ClientEnd> line;
    std::size_t carried; // of all that has come of what the client does
    Client client;
};

// Creates such clients of one player: closed and started again, they find what they have left there. The fixture
// "login" logs them in.
Session::Create served();
