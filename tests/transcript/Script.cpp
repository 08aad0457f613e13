#include "tests/transcript/Script.h"

#include "platform/scripted/Text.h"
#include "tests/transcript/Pattern.h"
#include "tests/transcript/Placeholders.h"
#include "tests/transcript/Words.h"

#include <fmt/format.h>

#include <fstream>
#include <iostream>
#include <utility>

using namespace std::chrono_literals;

Script::Script(Session::Create create, std::ostream* printed) : session(std::move(create)), printed(printed) {}

void Script::run(const std::filesystem::path& file)
{
    std::ifstream lines(file);
    if (!lines || std::filesystem::is_directory(file))
        throw TranscriptFailed(fmt::format("{}: cannot be read", file.string()));
    std::filesystem::path beside = std::filesystem::absolute(file).parent_path();
    if (beside.filename() == "fixtures") // a fixture that uses another
        beside = beside.parent_path();
    const std::filesystem::path outer = std::exchange(folder, std::move(beside));
    run(lines, file.string());
    folder = outer;
}

void Script::run(std::istream& lines, const std::string& name)
{
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        if (number == 1 && line.starts_with("\xEF\xBB\xBF"))
            line.erase(0, 3);
        const std::string_view text = scripted::trimmed(line);
        try {
            perform(text);
        } catch (const TranscriptFailed& inside) {
            throw TranscriptFailed(fmt::format("{}\n  after {}:{}: {}", inside.what(), name, number, text));
        } catch (const std::exception& error) {
            throw TranscriptFailed(fmt::format("{}:{}: {}\n  {}", name, number, text, error.what()));
        }
    }
    printHeard();
}

void Script::perform(std::string_view line)
{
    if (line.starts_with("!>"))
        return refuse(line.substr(2));
    if (line.starts_with('>'))
        return expect(line.substr(1));
    if (line.empty() || line.starts_with('#'))
        return;
    printHeard();
    if (printed)
        *printed << line << '\n';
    std::string_view text = line;
    const std::string_view word = takeWord(text);
    if (word == "use")
        return use(text);
    if (const auto setting = settings.find(word); setting != settings.end())
        return setting->second(session, withTime(withRepeatedRecords(text), session.platform.clock().wall()));
    input(line);
}

void Script::input(std::string_view line)
{
    const int times = takeRepeats(line);
    const std::string_view word = takeWord(line);
    const auto exact = exactInputs.find(word);
    const auto command = inputs.find(word);
    clockStands = exact != exactInputs.end();
    if (!clockStands && command == inputs.end())
        throw std::runtime_error(fmt::format("there is no line \"{}\"", word));

    session.hearing.inputBegins();
    const std::string text = withRepeatedRecords(line);
    for (int count = 1; count <= times; ++count) {
        const std::string once = withTime(withCount(text, count), session.platform.clock().wall());
        if (clockStands) {
            exact->second(session, once);
        } else {
            command->second(session, once);
            session.run(200ms);
        }
    }
}

void Script::expect(std::string_view text)
{
    const scripted::Line expected = toLine(text);
    platform::Microseconds left = clockStands ? 0s : 5s;
    while (!session.hearing.name(expected)) {
        if (left <= 0s)
            throw std::runtime_error("heard instead:" + session.hearing.report());
        session.run(10ms);
        left -= 10ms;
    }
}

void Script::refuse(std::string_view text)
{
    const std::string unnamed = session.hearing.unnamed(toLine(text));
    if (!unnamed.empty())
        throw std::runtime_error("heard: " + unnamed);
}

void Script::use(std::string_view name)
{
    const std::string path = fmt::format("fixtures/{}.transcript", name);
    for (const std::filesystem::path& place : {folder, scripted::projectFolder() / "tests/transcripts"}) {
        if (std::filesystem::exists(place / path))
            return run(place / path);
    }
    throw std::runtime_error("there is no such fixture");
}

void Script::printHeard()
{
    const std::vector<scripted::Event>& events = session.platform.journal().events();
    for (; printed && printedEvents < events.size(); ++printedEvents) {
        *printed << "> " << toText(events[printedEvents].lines.front()) << '\n';
    }
}
