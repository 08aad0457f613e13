#include "tests/transcript/Words.h"

#include "base/src/records/Json.h"
#include "platform/scripted/Text.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <stdexcept>

std::string_view takeWord(std::string_view& text, char separator)
{
    const std::size_t end = text.find(separator);
    const std::string_view word = text.substr(0, end);
    text = end == std::string_view::npos ? std::string_view() : scripted::trimmed(text.substr(end + 1));
    return word;
}

double toNumber(std::string_view text)
{
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc{} || end != text.data() + text.size())
        throw std::runtime_error(fmt::format("\"{}\" is no number", text));
    return number;
}

platform::Microseconds toSeconds(std::string_view text)
{
    return std::chrono::milliseconds(std::llround(toNumber(text) * 1000));
}

boost::json::value asJson(std::string_view text)
{
    auto value = records::parse(text);
    if (!value)
        throw std::runtime_error(fmt::format("this is no JSON: {}", text));
    return *std::move(value);
}

std::string asText(std::string_view text)
{
    return records::parse(text) ? std::string(text) : scripted::withLineBreaks(text);
}
