#include "client/src/common/Format.h"

#include <algorithm>
#include <cmath>

#include <fmt/format.h>

std::string NumberText(double value)
{
    if (value == std::trunc(value) || !std::isfinite(value))
        return fmt::format("{:.0f}", value + 0.0);
    const int leading = static_cast<int>(std::floor(std::log10(std::abs(value)))) + 1;
    std::string text = fmt::format("{:.{}f}", value, std::max(14 - leading, 0));
    if (text.find('.') != std::string::npos) {
        text.erase(text.find_last_not_of('0') + 1);
        if (text.back() == '.')
            text.pop_back();
    }
    return text;
}

std::string FormatValue::Text() const
{
    if (const auto* text = std::get_if<std::string_view>(&value))
        return std::string(*text);
    if (const auto* whole = std::get_if<std::int64_t>(&value))
        return std::to_string(*whole);
    return NumberText(std::get<double>(value));
}

std::string FormatValue::Whole() const
{
    const auto* number = std::get_if<double>(&value);
    return number ? NumberText(std::trunc(*number)) : Text();
}

std::string FormatText(std::string_view format, std::initializer_list<FormatValue> values)
{
    std::string result;
    const auto* next = values.begin();
    for (std::size_t i = 0; i < format.size(); ++i) {
        const char kind = format[i] == '%' && i + 1 < format.size() ? format[i + 1] : '\0';
        if (kind == '%') {
            result += '%';
            ++i;
        } else if ((kind == 's' || kind == 'd') && next != values.end()) {
            result += kind == 's' ? next->Text() : next->Whole();
            ++next;
            ++i;
        } else {
            result += format[i];
        }
    }
    return result;
}
