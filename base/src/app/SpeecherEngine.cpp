#include "base/src/app/SpeecherEngine.h"

#include "platform/Platform.h"
#include "platform/Speecher.h"
#include "platform/Storage.h"
#include "platform/common/PhoneNumber.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::string_view roleKey = "tts_voice", pitchKey = "sound_type", speedKey = "tts_speed";
constexpr int middle = 5;

} // namespace

SpeecherEngine::SpeecherEngine(Game& game) : game(game), readsNumbers(game.platform.rules() == platform::Rules::Android)
{
}

void SpeecherEngine::speak(std::string_view content)
{
    CurString = content;
    game.platform.speecher().speak(readsNumbers ? withReadableNumbers(CurString) : CurString);
}

void SpeecherEngine::speak_append(std::string_view content)
{
    game.platform.speecher().speak_append(content);
}

void SpeecherEngine::speak_sync(std::string_view content)
{
    CurString = content;
    game.platform.speecher().speak_sync(CurString);
}

void SpeecherEngine::stop()
{
    game.platform.speecher().stop();
}

void SpeecherEngine::stop_sync()
{
    game.platform.speecher().stop_sync();
}

bool SpeecherEngine::isSpeaking() const
{
    return game.platform.speecher().isSpeaking();
}

void SpeecherEngine::init()
{
    game.platform.speecher().set_speed(getSpeed());
    game.platform.speecher().change_role(getRole());
    game.platform.speecher().change_pitch(getPitch());
}

void SpeecherEngine::change(int SpeecherID)
{
    keep(roleKey, SpeecherID);
    game.platform.speecher().change_role(SpeecherID);
}

void SpeecherEngine::setPitch(int pitch)
{
    keep(pitchKey, pitch);
    game.platform.speecher().change_pitch(pitch);
}

void SpeecherEngine::setSpeed(int speed)
{
    keep(speedKey, speed);
    game.platform.speecher().set_speed(speed);
}

int SpeecherEngine::getRole() const
{
    return kept(roleKey, 0);
}

int SpeecherEngine::getPitch() const
{
    return std::clamp(kept(pitchKey, middle), 1, 10);
}

int SpeecherEngine::getSpeed() const
{
    return hasChosenSpeed() ? kept(speedKey, middle) : middle;
}

bool SpeecherEngine::hasChosenSpeed() const
{
    return kept(speedKey, 0) != 0;
}

int SpeecherEngine::kept(std::string_view key, int otherwise) const
{
    return static_cast<int>(game.platform.userDefault().getInteger(key, otherwise));
}

void SpeecherEngine::keep(std::string_view key, int value)
{
    game.platform.userDefault().setInteger(key, value);
    game.platform.userDefault().flush();
}

std::vector<std::string> SpeecherEngine::getRoles() const
{
    return game.platform.speecher().get_roles();
}

std::string SpeecherEngine::withReadableNumbers(std::string_view content) const
{
    constexpr std::size_t shortest = 6;
    constexpr std::size_t longest = 15;
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    std::string result;
    for (auto at = content.begin(); at != content.end();) {
        const auto begin = std::find_if(at, content.end(), isDigit);
        const auto end = std::find_if_not(begin, content.end(), isDigit);
        result.append(at, begin);
        const std::string_view run(begin, end);
        if (run.size() >= shortest && run.size() <= longest && !platform::isPhoneNumber(run, result))
            result += getFormatNumStr(run);
        else
            result += run;
        at = end;
    }
    return result;
}

std::string SpeecherEngine::getFormatNumStr(std::string_view num_str) const
{
    constexpr std::size_t groupLength = 4;
    constexpr std::array<std::string_view, 3> units{"万", "亿", "万"};
    if (num_str.size() <= groupLength || (keepsLongIds && num_str.size() >= longIdLength))
        return std::string(num_str);

    std::string reading;
    bool beginsWithWan = false;
    std::string_view rest = num_str;
    for (std::size_t level = 0; rest.size() >= groupLength; ++level) {
        const std::string_view group = rest.substr(rest.size() - groupLength);
        rest.remove_suffix(groupLength);
        if (const std::size_t first = group.find_first_not_of('0'); first != std::string_view::npos) {
            reading.insert(0, std::string(first > 0 ? "零" : "") + std::string(group.substr(first)));
            beginsWithWan = false;
        }
        if (rest.empty() || level >= units.size())
            continue;
        if (beginsWithWan)
            reading.erase(0, units.front().size());
        reading.insert(0, units[level]);
        beginsWithWan = units[level] == units.front();
    }
    return std::string(rest) + reading;
}
