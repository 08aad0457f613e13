#pragma once

#include "platform/desktop/Samples.h"

#include <vector>

namespace platform {

// An espeak-ng that has loaded its voice and waits for the one text that it will speak.
class VoiceProcess {
public:
    // Throws std::system_error when there is no such program.
    explicit VoiceProcess(std::vector<std::string> arguments);
    ~VoiceProcess();
    VoiceProcess(const VoiceProcess&) = delete;
    VoiceProcess& operator=(const VoiceProcess&) = delete;

    // The text as it will be heard, after a pause in seconds; nothing when the process has died.
    std::unique_ptr<Samples> speak(std::string_view text, double pause);
    void end();
    bool isGone(); // once it has, the system remembers nothing of it

private:
    int process = 0;
    int input = -1;
    int output = -1;
};

} // namespace platform
