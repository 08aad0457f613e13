#include "platform/scripted/Journal.h"

#include "platform/scripted/Gives.h"
#include "platform/scripted/Text.h"

#include <fmt/format.h>

namespace scripted {

void Journal::add(std::string_view word, std::string_view text)
{
    add({Line{std::string(word), std::string(text)}});
}

void Journal::add(std::vector<Line> lines)
{
    if (isOver)
        return;
    for (Line& line : lines)
        line.text = trimmed(line.text);
    all.push_back({clock.steady(), clock.wall(), std::move(lines)});
}

void Journal::ask(std::string_view name, std::string_view arguments)
{
    std::vector<Line> lines{{"ask", fmt::format("{} {}", name, arguments)}};
    if (const std::string_view other = otherName(name); other != name)
        lines.push_back({"ask", fmt::format("{} {}", other, arguments)});
    add(std::move(lines));
}

} // namespace scripted
