#pragma once

#include <string>
#include <string_view>

namespace platform {

class Audio;
class Clock;
class Files;
class Http;
class Native;
class Secrets;
class Speecher;
class UserDefault;
class WebSocketConnector;
class Window;

// The platform whose rules the client follows, whatever machine it runs on.
enum class Rules { Mac, Windows, Android, Ios };

constexpr bool isDesktop(Rules rules)
{
    return rules == Rules::Mac || rules == Rules::Windows;
}

// Everything that the client needs of a machine.
class Platform {
public:
    virtual ~Platform() = default;
    virtual Rules rules() const = 0;
    // A deployment setting by its name; empty when it is not set.
    virtual std::string option(std::string_view name) const = 0;
    virtual void log(std::string_view line) = 0;
    // A fault of the program's own: logged with the calls that led to it.
    virtual void reportCrash(std::string_view message) = 0;
    // A root view has been entered, by its module path.
    virtual void viewEntered(std::string_view) {}
    // Ends the program when the current step is over.
    virtual void exit(int status) = 0;

    virtual Audio& audio() = 0;
    virtual Clock& clock() = 0;
    virtual Files& files() = 0;
    virtual Http& http() = 0;
    virtual Native& native() = 0;
    virtual Secrets& secrets() = 0;
    virtual Speecher& speecher() = 0;
    virtual UserDefault& userDefault() = 0;
    virtual WebSocketConnector& webSocket() = 0;
    virtual Window& window() = 0;
};

// MD5 as 32 lower-case hexadecimal digits.
std::string md5(std::string_view text);

} // namespace platform
