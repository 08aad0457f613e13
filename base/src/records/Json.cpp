#include "base/src/records/Json.h"

namespace records {

std::optional<json::value> parse(std::string_view text)
{
    boost::system::error_code error;
    json::value value = json::parse(json::string_view(text.data(), text.size()), error);
    if (error)
        return std::nullopt;
    return value;
}

std::string print(const json::value& value)
{
    return json::serialize(value);
}

std::optional<double> toNumber(const json::value& value)
{
    if (value.is_number())
        return value.to_number<double>();
    if (const bool* flag = value.if_bool())
        return *flag ? 1.0 : 0.0;
    const json::string* text = value.if_string();
    if (!text || text->empty())
        return std::nullopt;
    double number = 0;
    const auto [end, error] = std::from_chars(text->data(), text->data() + text->size(), number);
    if (error != std::errc{} || end != text->data() + text->size() || !std::isfinite(number))
        return std::nullopt;
    return number;
}

std::optional<std::string> toText(const json::value& value)
{
    if (const json::string* text = value.if_string())
        return std::string(text->data(), text->size());
    if (value.is_number() || value.is_bool())
        return print(write(value.is_double() ? json::value(records::write(value.get_double())) : value));
    return std::nullopt;
}

} // namespace records
