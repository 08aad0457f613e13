#include "client/src/common/FillTemplate.h"

#include <algorithm>
#include <cctype>

std::string FillTemplate(std::string_view text, const std::map<std::string_view, std::string>& values)
{
    constexpr char sign = '$';
    const auto isOfWord = [](unsigned char letter) { return letter < 0x80 && std::isalnum(letter); };
    std::string filled;
    while (!text.empty()) {
        const auto end = std::find_if_not(text.begin() + 1, text.end(), isOfWord);
        const std::string_view word(text.begin() + 1, end);
        const auto value = text.front() == sign ? values.find(word) : values.end();
        if (value == values.end()) {
            filled += text.front();
            text.remove_prefix(1);
        } else {
            filled += value->second;
            text.remove_prefix(word.size() + 1);
        }
    }
    return filled;
}
