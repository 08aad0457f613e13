#pragma once

#include "platform/Audio.h"
#include "platform/Speecher.h"
#include "platform/desktop/Log.h"

#include <deque>
#include <functional>
#include <map>
#include <memory>

namespace platform {

class Mixer;
class VoiceProcess;

// Mandarin at once: a voice that has loaded everything waits for each next text, and is heard through the mixer.
class EspeakSpeecher final : public Speecher {
public:
    EspeakSpeecher(Mixer& mixer, Log log);
    ~EspeakSpeecher() override;

    void speak(std::string_view text) override;
    void speak_append(std::string_view text) override;
    void speak_sync(std::string_view text) override;
    void stop() override;
    void stop_sync() override;
    bool isSpeaking() const override;
    void change_role(int index) override;
    void change_pitch(int pitch) override;
    void set_speed(int speed) override;
    std::vector<std::string> get_roles() const override;

    void poll(); // goes on with what was appended

private:
    void change(int& setting, int value);
    void prepareVoice();
    std::unique_ptr<VoiceProcess> takeVoice(int atSpeed);
    void speakNext(double pause);
    void dismiss(std::unique_ptr<VoiceProcess> voice);
    void dismissWaiting(const std::function<bool(int itsSpeed)>& isUseless);

    Mixer& mixer;
    Log log;
    int role = 0;
    int pitch = 5;
    int speed = 5;
    std::map<int, std::unique_ptr<VoiceProcess>> waiting; // by speed
    std::unique_ptr<VoiceProcess> speaking;
    std::vector<std::unique_ptr<VoiceProcess>> leaving;
    std::deque<std::string> texts;
    AudioId sound = noAudio;
    bool isSync = false;
    bool isMissing = false;
};

} // namespace platform
