#pragma once

#include "platform/Native.h"
#include "platform/Platform.h"
#include "platform/desktop/BeastWebSocket.h"
#include "platform/desktop/CurlHttp.h"
#include "platform/desktop/DiskFiles.h"
#include "platform/desktop/EspeakSpeecher.h"
#include "platform/desktop/JsonUserDefault.h"
#include "platform/desktop/Mixer.h"
#include "platform/desktop/Options.h"
#include "platform/desktop/SdlWindow.h"
#include "platform/desktop/SecretService.h"
#include "platform/desktop/SoundCard.h"
#include "platform/desktop/SystemClock.h"

#include <filesystem>
#include <optional>
#include <string>

namespace platform {

class App;

// A desktop as the client's machine, and the loop that everything happens in.
class Host final : public Platform {
public:
    // data is the folder for all that the client keeps.
    Host(Options options, const std::filesystem::path& data);

    // Until the client ends; gives its status.
    int run(App& app);

    Rules rules() const override { return Rules::Mac; }
    std::string option(std::string_view name) const override { return options.get(name); }
    void log(std::string_view line) override;
    void reportCrash(std::string_view message) override;
    void exit(int status) override { ended = status; }

    Audio& audio() override { return mixer; }
    Clock& clock() override { return systemClock; }
    Files& files() override { return disk; }
    Http& http() override { return curl; }
    Native& native() override { return noPhone; }
    Secrets& secrets() override { return keyring; }
    Speecher& speecher() override { return voice; }
    UserDefault& userDefault() override { return settings; }
    WebSocketConnector& webSocket() override { return sockets; }
    Window& window() override { return display; }

private:
    class NoPhone final : public Native {
        std::optional<std::string> call(std::string_view, const std::vector<std::string>&, Answer) override
        {
            return std::nullopt;
        }
    };

    template <class Action>
    void guard(Action action);
    void step(App& app);

    const Log logger = [this](std::string_view line) { log(line); };
    Options options;
    SystemClock systemClock;
    DiskFiles disk;
    JsonUserDefault settings;
    Mixer mixer;
    EspeakSpeecher voice;
    SdlWindow display; // before the sound's thread, which reads the hints that it sets
    SoundCard soundCard;
    CurlHttp curl;
    BeastWebSocket sockets;
    SecretService keyring;
    NoPhone noPhone;
    std::optional<int> ended;
    std::string lastFault;
};

} // namespace platform
