#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

// A number as it is spoken: without exponent or trailing zeros, and with at most 14 digits of precision, so that
// 0.1 + 0.2 is 0.3. Whole values keep all their digits.
std::string NumberText(double value);

// What fills a placeholder of FormatText.
class FormatValue {
public:
    FormatValue(std::string_view text) : value(text) {}
    FormatValue(const std::string& text) : value(std::string_view(text)) {}
    FormatValue(const char* text) : value(std::string_view(text)) {}
    FormatValue(std::floating_point auto number) : value(static_cast<double>(number)) {}
    FormatValue(std::integral auto number) : value(static_cast<std::int64_t>(number)) {}

    std::string Text() const;
    std::string Whole() const;

private:
    std::variant<std::string_view, std::int64_t, double> value;
};

// Fills the placeholders of a spoken text in order: %s with a text or number, %d with a number whose fraction is cut
// off; %% is a percent sign. Everything else stays as it is, and so does a placeholder that no value is left for.
std::string FormatText(std::string_view format, std::initializer_list<FormatValue> values);

template <class... Values>
std::string FormatText(std::string_view format, const Values&... values)
{
    return FormatText(format, {FormatValue(values)...});
}
