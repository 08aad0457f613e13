#include "client/src/plaza/views/Settings/SetSoundLayer.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "client/src/common/Format.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <algorithm>

namespace {

std::string volumeText(int volume)
{
    return FormatText("当前音量为%s", volume);
}

} // namespace

void SetSoundLayer::onEnter()
{
    ViewBase::onEnter();
    rows = settings();
    ShowMenu({.Num_H = 7}, [this] {
        Menu entries{{}};
        for (const Row& row : rows) {
            const int number = static_cast<int>(entries.size());
            const std::string name = number == _witchTig ? row.text(row.value()) : row.name;
            entries.push_back({name, [this, number] { TouchAddSoundEvent(number); }, number});
        }
        return entries;
    });
}

std::vector<SetSoundLayer::Row> SetSoundLayer::settings()
{
    const std::vector<std::string> SoundLibMenuItem = voices();
    const auto stored = [this](std::string_view key, int otherwise) { // he hears it as it is
        return static_cast<int>(game.platform.userDefault().getInteger(key, otherwise));
    };
    const int lastVoice = static_cast<int>(SoundLibMenuItem.size()) - 1;
    return {
        {.name = "背景音乐音量，上滑调整",
         .value = [this] { return game.SoundEngine.getMusicVolume(); },
         .choose = [this](int volume) { game.SoundEngine.setMusicVolume(volume); },
         .text = volumeText,
         .range = {.least = 0, .most = 100, .step = 10, .beyond = Beyond::Same}},
        {.name = "音库设置，上滑选择",
         .value = [this, lastVoice] { return std::clamp(game.SpeecherEngine.getRole(), 0, lastVoice); },
         .choose = [this](int voice) { game.SpeecherEngine.change(voice); },
         .text = [SoundLibMenuItem](int voice) { return SoundLibMenuItem.at(static_cast<std::size_t>(voice)); },
         .range = {.least = 0, .most = lastVoice}},
        {.name = "语速设置，上滑调整",
         .value = [stored] { return stored("tts_speed", 0); },
         .choose = [this](int speed) { game.SpeecherEngine.setSpeed(speed); },
         .text = [](int speed) { return FormatText("%s当前语速试听", speed); }},
        {.name = "语调设置，上滑调整",
         .value = [stored] { return stored("sound_type", 5); },
         .choose = [this](int pitch) { game.SpeecherEngine.setPitch(pitch); },
         .text = [](int pitch) { return FormatText("%s当前音调试听", pitch); }},
        {.name = "音效音量，上滑调整",
         .value = [this] { return game.SoundEngine.geteffectVolum(); },
         .choose =
             [this](int volume) {
                 game.SoundEngine.setEffectsVolume(volume);
                 game.platform.userDefault().flush(); // a phone may end the program without a word
             },
         .text = volumeText,
         .range = {.least = 0, .most = 100, .step = 10, .beyond = Beyond::Last}},
    };
}

std::vector<std::string> SetSoundLayer::voices() const
{
    std::vector<std::string> roles = game.SpeecherEngine.getRoles();
    if (!roles.empty())
        return roles;
    if (game.platform.rules() == platform::Rules::Ios)
        return {"中文大陆", "中文台湾", "中文香港"};
    return {"标准女声", "标准男声", "柔和女声", "清亮女声", "低沉男声", "明朗男声", "童声"};
}

void SetSoundLayer::TouchAddSoundEvent(int row)
{
    _witchTig = row;
    speakValue();
}

void SetSoundLayer::stopAdjusting()
{
    _witchTig = 0;
    RenewMenu();
}

void SetSoundLayer::change(int steps)
{
    const Row& row = adjusted();
    const auto& [least, most, step, beyond] = row.range;
    const int old = row.value();
    const int value = old + steps * step;
    if (steps < 0 ? value >= least : value <= most) {
        steps < 0 ? game.SoundEngine.SoundSlidedLeft() : game.SoundEngine.SoundSlidedRight();
        row.choose(value);
    } else {
        game.SoundEngine.SoundSlidedBorder();
        if (beyond != Beyond::Nothing)
            row.choose(beyond == Beyond::Last ? std::clamp(value, least, most) : old);
    }
    speakValue();
}

void SetSoundLayer::speakValue()
{
    RenewMenu();
    game.SpeecherEngine.speak(adjusted().text(adjusted().value()));
}

void SetSoundLayer::TouchMoved(std::span<const platform::Touch> touchs)
{
    if (_witchTig == 0)
        ViewBase::TouchMoved(touchs);
}

void SetSoundLayer::explore(int id)
{
    if (_witchTig == 0)
        ViewBase::explore(id);
}

bool SetSoundLayer::takesGesture(Gesture event, double, double, int fingers)
{
    if (game.CopyBuffer.takesGesture(event, fingers))
        return true;
    if (_witchTig == 0)
        return false;
    if (event == Gesture::SlidedLeft || event == Gesture::SlidedRight) {
        change(event == Gesture::SlidedLeft ? -1 : 1);
    } else if (event == Gesture::SlidedUp || event == Gesture::SlidedDown) {
        event == Gesture::SlidedUp ? game.SoundEngine.SoundSlidedUp() : game.SoundEngine.SoundSlidedDown();
        stopAdjusting();
    }
    return true;
}
