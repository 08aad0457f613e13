#pragma once

#include "platform/Clock.h"
#include "platform/Speecher.h"

namespace scripted {

class Gives;
class Journal;

// A voice that is only written down, and takes a second for each utterance.
class Speecher final : public platform::Speecher {
public:
    Speecher(const platform::Clock& clock, Journal& journal, const Gives& gives)
        : clock(clock), journal(journal), gives(gives)
    {
    }

    void speak(std::string_view text) override;
    void speak_append(std::string_view text) override;
    void speak_sync(std::string_view text) override { speak(text); }
    void stop() override;
    void stop_sync() override { stop(); }
    bool isSpeaking() const override { return clock.steady() < silentAt; }
    void change_role(int index) override;
    void change_pitch(int pitch) override;
    void set_speed(int speed) override;
    // What "get_roles" gives: a JSON list, or names with "," between them.
    std::vector<std::string> get_roles() const override;

    void endProgram() { silentAt = clock.steady(); }

private:
    const platform::Clock& clock;
    Journal& journal;
    const Gives& gives;
    platform::Microseconds silentAt{0};
};

} // namespace scripted
