#pragma once

#include "platform/Platform.h"
#include "platform/scripted/Audio.h"
#include "platform/scripted/Clock.h"
#include "platform/scripted/Files.h"
#include "platform/scripted/Gives.h"
#include "platform/scripted/Http.h"
#include "platform/scripted/Journal.h"
#include "platform/scripted/Native.h"
#include "platform/scripted/Settings.h"
#include "platform/scripted/Speecher.h"
#include "platform/scripted/WebSocket.h"
#include "platform/scripted/Window.h"

#include <optional>

namespace platform {
class App;
}

namespace scripted {

// A machine for tests: time is moved by hand, whatever the client does is written down, and whatever it waits for comes
// when the test says so.
//     scripted::Platform platform;
//     Client client(platform);
//     platform.run(client, 1s);
class Platform final : public platform::Platform {
public:
    platform::Rules rules() const override { return chosenRules; }
    std::string option(std::string_view name) const override;
    void log(std::string_view line) override { theJournal.add("log", line); }
    void reportCrash(std::string_view message) override { theJournal.add("log", message); }
    void viewEntered(std::string_view path) override;
    void exit(int status) override;

    Audio& audio() override { return theAudio; }
    Clock& clock() override { return theClock; }
    Files& files() override { return theFiles; }
    Http& http() override { return theHttp; }
    Native& native() override { return theNative; }
    Secrets& secrets() override { return theSecrets; }
    Speecher& speecher() override { return theSpeecher; }
    UserDefault& userDefault() override { return theUserDefault; }
    WebSocketConnector& webSocket() override { return theWebSocket; }
    Window& window() override { return theWindow; }

    void follow(platform::Rules rules) { chosenRules = rules; }
    void setOption(std::string_view name, std::string_view value)
    {
        options.insert_or_assign(std::string(name), value);
    }
    Gives& gives() { return theGives; }
    Journal& journal() { return theJournal; }

    // Moves the clock on in steps of 0.01 s; none of them begins once the client has ended the program.
    void run(platform::App& app, platform::Microseconds time);
    // One step in which no time passes.
    void step(platform::App& app);
    const std::optional<int>& exitStatus() const { return status; }
    // Whatever was under way stops with the program; what it has stored stays.
    void endProgram();

private:
    platform::Rules chosenRules = platform::Rules::Mac;
    std::map<std::string, std::string, std::less<>> options;
    std::optional<int> status;

    Clock theClock;
    Journal theJournal{theClock};
    Gives theGives;
    Audio theAudio{theClock, theJournal};
    Files theFiles{theJournal, theGives};
    Http theHttp{theJournal, theFiles};
    Native theNative{theJournal, theGives};
    Secrets theSecrets;
    Speecher theSpeecher{theClock, theJournal, theGives};
    UserDefault theUserDefault{theJournal};
    WebSocketConnector theWebSocket{theJournal};
    Window theWindow{theJournal, theGives};
};

} // namespace scripted
