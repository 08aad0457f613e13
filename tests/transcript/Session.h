#pragma once

#include "platform/App.h"
#include "platform/scripted/Platform.h"
#include "tests/transcript/Hand.h"
#include "tests/transcript/Hearing.h"

#include <boost/json.hpp>

#include <functional>
#include <map>
#include <memory>

// A frame is told by its message, in two ways, besides its bytes.
std::vector<scripted::Line> describe(std::string_view frame);

// A client on the scripted platform, which can be closed and started again.
class Session {
public:
    using Create = std::function<std::unique_ptr<platform::App>(platform::Platform&)>;
    explicit Session(Create create);

    void start();
    bool isRunning() const { return running != nullptr; }
    platform::App& app(); // throws if the client does not run
    void run(platform::Microseconds time);
    void settle(); // what is to be done at this moment is done

    scripted::Platform platform;
    Hand hand{*this};
    Hearing hearing{platform.clock(), platform.journal()};
    std::multimap<std::string, boost::json::value, std::less<>> overlays; // for the next message of a name

private:
    void stop();

    Create create;
    std::unique_ptr<platform::App> running;
};
