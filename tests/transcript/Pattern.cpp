/*
 * Reads the expected lines of a transcript and decides whether a heard line fits one. The text is
 * compared first, and may go on after the pattern ends. If that fails and the pattern ends in
 * JSON, both are split into the words before and the value behind, and the values are compared
 * member by member, so the order and spacing of members do not matter.
 */
#include "tests/transcript/Pattern.h"

#include "base/src/records/Json.h"
#include "client/src/network/NetData.h"
#include "platform/scripted/Text.h"
#include "tests/transcript/Placeholders.h"
#include "tests/transcript/Quotes.h"
#include "tests/transcript/Words.h"

#include <fmt/format.h>

#include <optional>
#include <set>
#include <stdexcept>

using scripted::End;

namespace {

namespace json = boost::json;

// "..." outside of a quoted text stands for any value, or for any further members of a record or list.
std::optional<json::value> parsePattern(std::string_view text)
{
    // "open" holds the brackets not closed yet, and "before" is the last character that was no
    // blank. Together they tell a further member from a value: {"a":1, ...} becomes {"a":1,
    // "...":0}, while {"a":...} becomes {"a":"..."}, and [1, ...] becomes [1, "..."].
    std::string result, open;
    Quotes quotes;
    char before = 0;
    for (std::size_t position = 0; position < text.size(); ++position) {
        const char next = text[position];
        if (quotes.inside(next)) {
            result += next;
        } else if (text.substr(position).starts_with("...")) {
            const bool isMember = open.ends_with('{') && before != ':';
            result += isMember ? R"("...":0)" : R"("...")";
            // The loop itself steps over the third dot.
            position += 2;
        } else {
            if (next == '{' || next == '[')
                open += next;
            else if ((next == '}' || next == ']') && !open.empty())
                open.pop_back();
            result += next;
        }
        if (next != ' ')
            before = next;
    }
    return records::parse(result);
}

bool isAny(const json::value& value)
{
    return value.is_string() && value.get_string() == "...";
}

bool fits(const json::value& heard, const json::value& expected);

// The expected list is a copy, as its last "..." is taken off. [1, "..."] fits [1] and [1,2,3]; at
// any other place the dots stand for exactly one value.
bool listFits(const json::array& heard, json::array expected)
{
    const bool mayBeLonger = !expected.empty() && isAny(expected.back());
    if (mayBeLonger)
        expected.pop_back();
    if (mayBeLonger ? heard.size() < expected.size() : heard.size() != expected.size())
        return false;
    for (std::size_t index = 0; index < expected.size(); ++index) {
        if (!fits(heard[index], expected[index]))
            return false;
    }
    return true;
}

// Only expected members are looked up, so the heard record may have more of them even without the
// dots. An expected null also fits a member that is missing.
bool recordFits(const json::object& heard, const json::object& expected)
{
    for (const auto& [name, member] : expected) {
        const json::value* found = heard.if_contains(name);
        if (name != "..." && !(found ? fits(*found, member) : member.is_null()))
            return false;
    }
    return true;
}

bool fits(const json::value& heard, const json::value& expected)
{
    if (isAny(expected))
        return true;
    if (expected.is_structured() && heard.is_string()) { // a text that carries JSON
        const auto inside = records::parse(heard.get_string());
        // Only one layer of text is opened: if the text holds another text, it does not fit.
        return inside && !inside->is_string() && fits(*inside, expected);
    }
    if (expected.is_object())
        return heard.is_object() && recordFits(heard.get_object(), expected.get_object());
    if (expected.is_array())
        return heard.is_array() && listFits(heard.get_array(), expected.get_array());
    if (expected.is_string()) {
        // A pattern in quotes can also be held against a record or list, which is printed for it,
        // and against a plain value as text.
        const auto text = heard.is_structured() ? records::print(heard) : records::toText(heard);
        return text && scripted::fits(*text, expected.get_string(), End::Whole);
    }
    return expected.is_null() ? heard.is_null() : records::toNumber(heard) == records::toNumber(expected);
}

// Where a line ends in a JSON record or list.
template <class Parse>
std::optional<std::pair<std::string_view, json::value>> jsonAtEnd(std::string_view text, Parse parse)
{
    // Tries the brackets from the left, so the outermost value that reaches to the end of the line
    // is taken, and one inside it is not.
    for (std::size_t start = text.find_first_of("{["); start != std::string_view::npos;
         start = text.find_first_of("{[", start + 1)) {
        // A bracket that is part of a word begins no value: in "name[] [1]" the first is passed
        // over and the second is read.
        if (start > 0 && text[start - 1] != ' ')
            continue;
        if (auto value = parse(text.substr(start)))
            return std::pair{text.substr(0, start), std::move(*value)};
    }
    return std::nullopt;
}

// Between the arguments of a native operation, where one can be empty, any number of blanks may stand.
std::string withSingleBlanks(std::string_view text)
{
    std::string result;
    for (const char next : text) {
        if (next != ' ' || !result.ends_with(' '))
            result += next;
    }
    return result;
}

// The bytes of a frame, however their digits are written.
std::string digits(std::string_view text)
{
    std::string result;
    for (const char next : text) {
        if (next != ' ')
            result += static_cast<char>(std::toupper(next));
    }
    return result;
}

} // namespace

// An unknown word is refused here, since a misspelt one would fit nothing, and a refusal of it
// would pass unseen. Only the part before a slash is checked. An empty word is allowed and fits
// lines of any kind.
scripted::Line toLine(std::string_view text)
{
    static const std::set<std::string_view> words{"",       "say",    "add",   "hush", "sound",   "music",      "stop",
                                                  "volume", "send",   "frame", "http", "connect", "disconnect", "ask",
                                                  "write",  "delete", "copy",  "save", "view",    "log",        "exit"};
    text = scripted::trimmed(text);
    const std::string_view word = takeWord(text);
    if (!words.contains(word.substr(0, word.find('/'))))
        throw std::runtime_error(fmt::format("nothing is ever told by \"{}\"", word));
    scripted::Line line{std::string(word), withRepeatedRecords(text)};
    // As a pattern fits whatever begins with it, "c2s_move" would otherwise also fit
    // "c2s_move_to".
    if (NetData::find(text))
        line.text += ' '; // the whole name, and not another that begins so
    return line;
}

std::string toText(const scripted::Line& line)
{
    return std::string(scripted::trimmed(fmt::format("{} {}", line.word, scripted::onOneLine(line.text))));
}

bool fits(const scripted::Line& heard, const scripted::Line& expected)
{
    if (heard.word != expected.word && !expected.word.empty())
        return false;
    std::string text = scripted::onOneLine(heard.text);
    std::string pattern = expected.text;
    if (heard.word == "ask") {
        // Both sides are changed alike, so an empty argument between two blanks does not matter.
        text = withSingleBlanks(text);
        pattern = withSingleBlanks(pattern);
    } else if (heard.word == "frame") {
        text = digits(text);
        pattern = digits(pattern);
    }
    // This comes before the JSON, so a pattern may break off in the middle of a record.
    if (scripted::fits(text, pattern, End::MayFollow))
        return true;
    const auto expectedJson = jsonAtEnd(pattern, parsePattern);
    const auto heardJson = expectedJson ? jsonAtEnd(heard.text, records::parse) : std::nullopt;
    // The words before the JSON must agree to their end, as a message of another name could carry
    // the same record.
    return heardJson && scripted::fits(heardJson->first, expectedJson->first, End::Whole) &&
           fits(heardJson->second, expectedJson->second);
}
