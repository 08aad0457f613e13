#include "tests/transcript/Placeholders.h"

#include "platform/scripted/Text.h"
#include "tests/transcript/Quotes.h"
#include "tests/transcript/Words.h"

#include <cctype>
#include <charconv>
#include <optional>
#include <vector>

namespace {

// The number after "*", when that is what comes next.
std::optional<int> repeatsAt(std::string_view text, std::size_t& position)
{
    const std::size_t star = text.find_first_not_of(' ', position);
    if (star == std::string_view::npos || text[star] != '*')
        return std::nullopt;
    int times = 0;
    const auto [end, error] = std::from_chars(text.data() + star + 1, text.data() + text.size(), times);
    if (error != std::errc{})
        return std::nullopt;
    position = static_cast<std::size_t>(end - text.data());
    return times;
}

} // namespace

int takeRepeats(std::string_view& line)
{
    const std::size_t star = line.find_last_not_of("0123456789");
    if (star == std::string_view::npos || line[star] != '*' || star + 1 == line.size())
        return 1;
    const bool isSpoken = star > 0 && (line[star - 1] & 0x80) != 0; // the end of an entry: 基础掉落*2
    if (isSpoken)
        return 1;
    const double times = toNumber(line.substr(star + 1));
    line = scripted::trimmed(line.substr(0, star));
    return static_cast<int>(times);
}

std::string withTime(std::string_view text, std::int64_t now)
{
    constexpr std::string_view name = "$now";
    std::string result;
    for (std::size_t found = text.find(name); found != std::string_view::npos; found = text.find(name)) {
        result.append(text.substr(0, found));
        text.remove_prefix(found + name.size());
        std::int64_t seconds = 0;
        const std::size_t sign = text.starts_with('+') ? 1 : 0;
        if (sign || text.starts_with('-')) {
            const auto [end, error] = std::from_chars(text.data() + sign, text.data() + text.size(), seconds);
            if (error == std::errc{})
                text.remove_prefix(static_cast<std::size_t>(end - text.data()));
        }
        result += std::to_string(now + seconds);
    }
    return result.append(text);
}

std::string withCount(std::string_view text, int count)
{
    std::string result;
    for (std::size_t position = 0; position < text.size(); ++position) {
        const std::string_view rest = text.substr(position);
        const bool isLonger = rest.size() > 2 && std::isalpha(static_cast<unsigned char>(rest[2])); // $now, $name
        if (rest.starts_with("$n") && !isLonger) {
            result += std::to_string(count);
            ++position;
        } else {
            result += text[position];
        }
    }
    return result;
}

std::string withRepeatedRecords(std::string_view text)
{
    std::string result, open;
    std::vector<std::size_t> starts;
    Quotes quotes;
    for (std::size_t position = 0; position < text.size();) {
        const char next = text[position++];
        const bool isQuoted = quotes.inside(next);
        if (!isQuoted && (next == '{' || next == '[')) {
            open += next;
            starts.push_back(result.size());
        }
        result += next;
        if (isQuoted || (next != '}' && next != ']') || open.empty())
            continue;
        const std::size_t start = starts.back();
        open.pop_back();
        starts.pop_back();
        const auto times = next == '}' && open.ends_with('[') ? repeatsAt(text, position) : std::nullopt;
        if (!times)
            continue;
        const std::string record = result.substr(start);
        result.resize(start);
        for (int count = 1; count <= *times; ++count)
            result += (count > 1 ? "," : "") + withCount(record, count);
    }
    return result;
}
