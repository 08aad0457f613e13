#include "platform/scripted/Speecher.h"

#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"

#include <boost/json.hpp>

#include <algorithm>
#include <sstream>

namespace scripted {

using namespace std::chrono_literals;

void Speecher::speak(std::string_view text)
{
    journal.add("say", text);
    silentAt = clock.steady() + 1s;
}

void Speecher::speak_append(std::string_view text)
{
    journal.add("add", text);
    silentAt = std::max(silentAt, clock.steady()) + 1s;
}

void Speecher::stop()
{
    if (isSpeaking())
        journal.add("hush");
    silentAt = clock.steady();
}

void Speecher::change_role(int index)
{
    journal.ask("change_role", std::to_string(index));
}

void Speecher::change_pitch(int pitch)
{
    journal.ask("change_pitch", std::to_string(pitch));
}

void Speecher::set_speed(int speed)
{
    journal.ask("set_speed", std::to_string(speed));
}

std::vector<std::string> Speecher::get_roles() const
{
    const std::string given = gives.get("get_roles", "");
    if (given.starts_with('['))
        return boost::json::value_to<std::vector<std::string>>(boost::json::parse(given));
    std::vector<std::string> names;
    std::istringstream list(given);
    for (std::string name; std::getline(list, name, ',');)
        names.push_back(name);
    return names;
}

} // namespace scripted
