#include "platform/desktop/EspeakSpeecher.h"

#include "platform/desktop/Mixer.h"
#include "platform/desktop/SpokenText.h"
#include "platform/desktop/VoiceProcess.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <system_error>
#include <utility>

namespace platform {

namespace {

struct Role {
    std::string_view name;
    std::string_view voice;
};

constexpr std::array roles{
    Role{"标准男声", "cmn-latn-pinyin"},    Role{"清亮女声", "cmn-latn-pinyin+f2"},
    Role{"柔和女声", "cmn-latn-pinyin+f5"}, Role{"低沉男声", "cmn-latn-pinyin+m7"},
    Role{"明朗男声", "cmn-latn-pinyin+m3"}, Role{"童声", "cmn-latn-pinyin+f4"},
};

// Words a minute. Each step is heard; 5 is an unhurried speaker, 10 what a practised ear can just follow.
constexpr std::array speeds{115, 140, 165, 195, 230, 270, 320, 380, 450, 560};

constexpr double breath = 30.0; // divided by the speed: the pause before an appended text, in seconds

} // namespace

EspeakSpeecher::EspeakSpeecher(Mixer& mixer, Log log) : mixer(mixer), log(std::move(log))
{
    prepareVoice();
}

EspeakSpeecher::~EspeakSpeecher() = default;

void EspeakSpeecher::speak(std::string_view text)
{
    stop();
    speak_append(text);
}

void EspeakSpeecher::speak_append(std::string_view text)
{
    const bool isFirst = !isSpeaking();
    std::ranges::move(spokenPieces(text), std::back_inserter(texts));
    if (isFirst)
        speakNext(0);
}

void EspeakSpeecher::speak_sync(std::string_view text)
{
    speak(text);
    isSync = true;
}

void EspeakSpeecher::stop()
{
    texts.clear();
    isSync = false;
    mixer.stop(std::exchange(sound, noAudio));
    dismiss(std::move(speaking));
}

void EspeakSpeecher::stop_sync()
{
    if (isSync)
        stop();
}

bool EspeakSpeecher::isSpeaking() const
{
    return !texts.empty() || mixer.state(sound) != AudioState::Ended;
}

void EspeakSpeecher::poll()
{
    std::erase_if(leaving, [](const auto& voice) { return voice->isGone(); });
    if (mixer.state(sound) == AudioState::Ended)
        speakNext(breath / speeds[std::size_t(speed - 1)]);
    if (!isMissing) // not earlier: to start a program takes longer than to play a sound
        prepareVoice();
}

// Whoever tries out speeds hears the next one as soon as any other text.
void EspeakSpeecher::prepareVoice()
{
    dismissWaiting([this](int itsSpeed) { return std::abs(itsSpeed - speed) > 1; });
    for (const int next : {speed, speed + 1, speed - 1}) {
        if (next < 1 || next > int(speeds.size()) || waiting.contains(next))
            continue;
        if (auto voice = takeVoice(next))
            waiting.emplace(next, std::move(voice));
        return;
    }
}

void EspeakSpeecher::speakNext(double pause)
{
    dismiss(std::move(speaking));
    if (texts.empty())
        return;
    const std::string text = std::move(texts.front());
    texts.pop_front();
    // The one that waited may have died meanwhile. A fresh one speaks a little later.
    for (int attempt = 0; attempt < 2 && !speaking; ++attempt) {
        const auto ready = waiting.extract(speed);
        auto voice = ready ? std::move(ready.mapped()) : takeVoice(speed);
        if (!voice)
            return;
        if (auto samples = voice->speak(text, pause)) {
            sound = mixer.play(std::move(samples));
            speaking = std::move(voice);
        } else {
            dismiss(std::move(voice));
        }
    }
    if (!speaking)
        log("the voice did not take a text");
}

std::unique_ptr<VoiceProcess> EspeakSpeecher::takeVoice(int atSpeed)
{
    try {
        auto voice = std::make_unique<VoiceProcess>(
            std::vector<std::string>{"espeak-ng", "-v", std::string(roles[std::size_t(role)].voice), "-s",
                                     std::to_string(speeds[std::size_t(atSpeed - 1)]), "-p",
                                     std::to_string(std::min(pitch * 10, 99)), "-b", "1", "-z", "--stdin", "--stdout"});
        isMissing = false;
        return voice;
    } catch (const std::system_error& error) {
        if (!std::exchange(isMissing, true))
            log(std::string("there is no voice: ") + error.what());
        return nullptr;
    }
}

void EspeakSpeecher::dismiss(std::unique_ptr<VoiceProcess> voice)
{
    if (!voice)
        return;
    voice->end();
    leaving.push_back(std::move(voice));
}

void EspeakSpeecher::dismissWaiting(const std::function<bool(int itsSpeed)>& isUseless)
{
    for (auto next = waiting.begin(); next != waiting.end();) {
        const auto voice = next++;
        if (isUseless(voice->first))
            dismiss(std::move(waiting.extract(voice).mapped()));
    }
}

void EspeakSpeecher::change(int& setting, int value)
{
    if (std::exchange(setting, value) == value)
        return;
    dismissWaiting([](int) { return true; });
}

void EspeakSpeecher::change_role(int index)
{
    change(role, std::clamp(index, 0, int(roles.size()) - 1));
}

void EspeakSpeecher::change_pitch(int value)
{
    change(pitch, std::clamp(value, 1, 10));
}

void EspeakSpeecher::set_speed(int value)
{
    speed = std::clamp(value, 1, int(speeds.size()));
}

std::vector<std::string> EspeakSpeecher::get_roles() const
{
    std::vector<std::string> names;
    for (const Role& each : roles)
        names.emplace_back(each.name);
    return names;
}

} // namespace platform
