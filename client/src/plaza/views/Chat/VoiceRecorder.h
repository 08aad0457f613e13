#pragma once

#include "base/src/packages/mvc/HoldArea.h"
#include "platform/Clock.h"

#include <memory>
#include <string>

class ViewBase;

// The button that a finger holds to speak to others. What it has recorded goes out when the finger lifts.
class VoiceRecorder {
public:
    explicit VoiceRecorder(ViewBase& screen) : screen(screen) {}

    void start();
    void end(HoldArea::Up how);

    std::string status = "..."; // for the eyes

private:
    struct Take {
        std::shared_ptr<void> room;
        platform::Microseconds began;
        bool isRecording = false; // else its cue is still heard
    };

    void record();
    void stop(); // and send

    ViewBase& screen;
    std::shared_ptr<Take> take; // as long as the finger is down
};
