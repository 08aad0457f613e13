#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace platform {

// The text-to-speech service. It never blocks and never calls back: whoever waits for its end asks isSpeaking.
class Speecher {
public:
    virtual ~Speecher() = default;
    virtual void speak(std::string_view text) = 0;        // cuts off what is being spoken
    virtual void speak_append(std::string_view text) = 0; // after what is being spoken
    virtual void speak_sync(std::string_view text) = 0;   // as speak; ended by stop_sync
    virtual void stop() = 0;
    virtual void stop_sync() = 0;
    virtual bool isSpeaking() const = 0;
    virtual void change_role(int index) = 0;  // a voice by its place in get_roles
    virtual void change_pitch(int pitch) = 0; // 1 to 10
    virtual void set_speed(int speed) = 0;    // 1 to 10
    virtual std::vector<std::string> get_roles() const = 0;
};

} // namespace platform
