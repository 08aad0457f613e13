#include "platform/desktop/SpokenText.h"

#include "platform/common/PhoneNumber.h"
#include "platform/desktop/Readings.h"

#include <array>
#include <utility>

namespace platform {

namespace {

constexpr std::array<std::string_view, 10> numerals{"零", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
constexpr std::string_view hidden = "星号";   // what others may not read
constexpr std::string_view joiner = "\u2060"; // without it, the voice says the end of some words twice: 恭喜喜
constexpr std::size_t longestQuantity = 16;
constexpr std::size_t longestPiece = 8000; // bytes; the voice takes a text whole, through a pipe of limited size

bool isDigit(char character)
{
    return character >= '0' && character <= '9';
}

bool isLetter(char character)
{
    return (character >= 'A' && character <= 'Z') || (character >= 'a' && character <= 'z');
}

std::string digitByDigit(std::string_view digits)
{
    std::string result;
    for (const char digit : digits)
        result += numerals[std::size_t(digit - '0')];
    return result;
}

// Up to four digits, without their unit. A two is 两 before the larger units.
std::string group(std::string_view digits, bool isFirst)
{
    constexpr std::array<std::string_view, 4> units{"", "十", "百", "千"};
    std::string result;
    bool isGap = false;
    for (std::size_t index = 0; index < digits.size(); ++index) {
        const char digit = digits[index];
        const std::size_t unit = digits.size() - 1 - index;
        if (digit == '0') {
            isGap = true;
            continue;
        }
        if (std::exchange(isGap, false) && !(isFirst && result.empty()))
            result += "零";
        if (digit == '2' && unit >= 2)
            result += "两";
        else if (digit != '1' || unit != 1 || !isFirst || !result.empty())
            result += numerals[std::size_t(digit - '0')];
        result += units[unit];
    }
    return result;
}

// Numbers, letters and signs as words. It knows the text from one place on, and what it has made of the rest.
class Speller {
public:
    explicit Speller(std::string_view text) : text(text) {}

    std::string spell()
    {
        while (at < text.size()) {
            if (isDigit(text[at]))
                number();
            else if (isLetter(text[at]))
                letters();
            else if (!sign())
                spoken += text[at++];
        }
        return std::move(spoken);
    }

private:
    char ahead(std::size_t distance) const { return at + distance < text.size() ? text[at + distance] : '\0'; }
    bool follows(std::string_view word) const { return text.substr(at).starts_with(word); }

    bool take(std::string_view word)
    {
        if (!follows(word))
            return false;
        at += word.size();
        return true;
    }

    std::string_view digits()
    {
        const std::size_t from = at;
        while (isDigit(ahead(0)))
            ++at;
        return text.substr(from, at - from);
    }

    bool date()
    {
        constexpr std::string_view form = "0000-00-00";
        for (std::size_t index = 0; index < form.size(); ++index) {
            if (form[index] == '0' ? !isDigit(ahead(index)) : ahead(index) != '-')
                return false;
        }
        if (isDigit(ahead(form.size())))
            return false;
        const auto part = [&](std::size_t from) {
            const std::size_t zero = text[at + from] == '0' ? 1 : 0;
            return chineseNumeral(text.substr(at + from + zero, 2 - zero));
        };
        spoken += digitByDigit(text.substr(at, 4)) + "年" + part(5) + "月" + part(8) + "日";
        at += form.size();
        return true;
    }

    void number()
    {
        if (date())
            return;
        const bool isOrdinal = spoken.ends_with("第");
        const bool isCode = spoken.ends_with("编号：") || spoken.ends_with("验证码，") || spoken.ends_with(hidden);
        const std::string_view whole = digits();
        std::string value = chineseNumeral(whole);
        if ((whole.size() == 4 && follows("年")) || isPhoneNumber(whole, spoken) || isCode || follows("**"))
            value = digitByDigit(whole);
        else if (whole == "2" && !isOrdinal && isCounted())
            value = "两";
        while (ahead(0) == '.' && isDigit(ahead(1))) {
            ++at;
            value += "点" + digitByDigit(digits());
        }
        if (take("%") || take("％"))
            value = "百分之" + value;
        spoken += value;
    }

    // A word is read as pinyin or English; what can't be one is spelled out.
    void letters()
    {
        const std::size_t from = at;
        while (isLetter(ahead(0)))
            ++at;
        const std::string_view run = text.substr(from, at - from);
        const bool isWord = run.find_first_of("aeiou") != std::string_view::npos;
        for (const char letter : run) {
            if (!isWord)
                spoken += ' ';
            spoken += letter;
        }
        spoken += ' ';
    }

    bool isCounted() const
    {
        for (const std::string_view measure :
             {"个", "次", "名", "位",   "只",   "件", "把", "天", "颗", "块", "张", "条",
              "本", "份", "种", "场",   "局",   "人", "瓶", "枚", "株", "头", "匹", "层",
              "年", "倍", "秒", "分钟", "小时", "座", "滴", "片", "支", "套", "万", "亿"}) {
            if (follows(measure))
                return true;
        }
        return false;
    }

    // Signs that the voice would read in English, or not at all.
    bool sign()
    {
        const bool isAfterDigit = at > 0 && isDigit(text[at - 1]);
        const std::string_view past = text.substr(0, at);
        const bool isValue =
            past.empty() || past.ends_with(' ') || past.ends_with(':') || past.ends_with("：") || past.ends_with("，");
        const auto isBeforeDigit = [&](std::string_view word) { return follows(word) && isDigit(ahead(word.size())); };
        for (const auto& [written, between, before] : {
                 std::array<std::string_view, 3>{"-", "到", "负"},
                 {"~", "到", ""},
                 {"～", "到", ""},
                 {"+", "加", "加"},
                 {"×", "乘", "乘"},
                 {"*", "乘", "乘"},
                 {"/", "杠", "杠"},
             }) {
            if (!isBeforeDigit(written))
                continue;
            at += written.size();
            spoken += isAfterDigit ? between : before == "负" && !isValue ? "，" : before;
            return true;
        }
        for (const auto& [written, said] : {
                 std::pair<std::string_view, std::string_view>{"+", "加"},
                 {"=", "等于"},
                 {"%", "百分号"},
                 {"&", "和"},
                 {"@", "艾特"},
                 {"#", "井号"},
                 {"/", "，"},
                 {"\\", "，"},
                 {"~", "，"},
                 {"-", "，"},
                 {"[[", "，"}, // the voice would take these three for its orders, or for the end
                 {"\1", "，"},
                 {{"\0", 1}, "，"},
             }) {
            if (take(written)) {
                spoken += said;
                return true;
            }
        }
        if (!take("*"))
            return false;
        while (take("*"))
            ;
        spoken += hidden;
        return true;
    }

    std::string_view text;
    std::size_t at = 0;
    std::string spoken;
};

} // namespace

std::string chineseNumeral(std::string_view digits)
{
    if (digits.size() > longestQuantity || (digits.size() > 1 && digits.front() == '0'))
        return digitByDigit(digits);
    constexpr std::array<std::string_view, 4> units{"", "万", "亿", "万"};
    std::string result;
    bool isGap = false;
    while (!digits.empty()) {
        const std::size_t level = (digits.size() - 1) / 4;
        const std::string_view part = digits.substr(0, digits.size() - level * 4);
        digits.remove_prefix(part.size());
        const std::string words = group(part, result.empty());
        if (words.empty()) {
            isGap = true;
            if (level == 2)
                result += "亿";
            continue;
        }
        if (isGap && !words.starts_with("零"))
            result += "零";
        isGap = false;
        result += words == "二" && level > 0 ? "两" : words;
        result += units[level];
    }
    return result.empty() ? "零" : result;
}

std::string spokenText(std::string_view text)
{
    const std::string spelled = Speller(text).spell();
    std::string spoken;
    for (std::string_view rest = spelled; !rest.empty();) {
        const Reading* reading = findReading(rest);
        if (!reading && (rest.front() & 0xF0) == 0xE0)
            spoken += joiner;
        spoken += reading ? std::string_view(reading->spoken) : rest.substr(0, 1);
        rest.remove_prefix(reading ? reading->word.size() : 1);
    }
    return spoken;
}

std::vector<std::string> spokenPieces(std::string_view text)
{
    std::vector<std::string> pieces;
    std::string rest = spokenText(text);
    while (!rest.empty()) {
        std::size_t end = std::min(rest.size(), longestPiece);
        while (end < rest.size() && end > 1 && (rest[end] & 0xC0) == 0x80)
            --end;
        pieces.push_back(rest.substr(0, end));
        rest.erase(0, end);
    }
    return pieces;
}

} // namespace platform
