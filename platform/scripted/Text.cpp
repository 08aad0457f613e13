#include "platform/scripted/Text.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <stdexcept>

namespace scripted {

namespace {

std::string replaced(std::string_view text, std::string_view from, std::string_view to)
{
    std::string result;
    for (std::size_t found = text.find(from); found != std::string_view::npos; found = text.find(from)) {
        result.append(text.substr(0, found)).append(to);
        text.remove_prefix(found + from.size());
    }
    return result.append(text);
}

} // namespace

std::string onOneLine(std::string_view text)
{
    return replaced(text, "\n", "\\n");
}

std::string withLineBreaks(std::string_view text)
{
    return replaced(text, "\\n", "\n");
}

std::string toDigits(std::string_view bytes)
{
    const auto* first = reinterpret_cast<const unsigned char*>(bytes.data());
    return fmt::format("{:02X}", fmt::join(first, first + bytes.size(), " "));
}

std::string toBytes(std::string_view digits)
{
    std::string pairs(digits), bytes;
    std::erase(pairs, ' ');
    if (pairs.size() % 2 != 0 || pairs.find_first_not_of("0123456789ABCDEFabcdef") != std::string::npos)
        throw std::runtime_error("a frame is written as pairs of hexadecimal digits");
    for (std::size_t position = 0; position < pairs.size(); position += 2)
        bytes += static_cast<char>(std::stoi(pairs.substr(position, 2), nullptr, 16));
    return bytes;
}

bool fits(std::string_view text, std::string_view pattern, End end)
{
    constexpr std::string_view any = "...";
    std::size_t gap = pattern.find(any);
    if (!text.starts_with(pattern.substr(0, gap)))
        return false;
    if (gap == std::string_view::npos)
        return end == End::MayFollow || text.size() == pattern.size();
    text.remove_prefix(gap);
    while (true) {
        pattern.remove_prefix(gap + any.size());
        gap = pattern.find(any);
        if (gap == std::string_view::npos)
            return end == End::MayFollow ? text.find(pattern) != std::string_view::npos : text.ends_with(pattern);
        const std::size_t found = text.find(pattern.substr(0, gap));
        if (found == std::string_view::npos)
            return false;
        text.remove_prefix(found + gap);
    }
}

} // namespace scripted
