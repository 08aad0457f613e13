#include "tests/transcript/ServedClient.h"

#include "platform/common/WholeFile.h"
#include "practice/src/Random.h"
#include "practice/src/game/Beginnings.h"

#include <fmt/format.h>

#include <unistd.h>

#include <deque>

prop_data::TableFiles shippedTables(scripted::Platform& platform)
{
    return {.read =
                [](std::string_view table) {
                    return platform::readWhole(scripted::projectFolder() /
                                               fmt::format("client/res/prop_data/{}.json", table))
                        .value_or("");
                },
            .report = [&platform](const std::string& error) { platform.log(error); }};
}

std::string bytesOf(std::string_view hexadecimal)
{
    std::string bytes;
    for (std::size_t position = 0; position + 1 < hexadecimal.size(); position += 3)
        bytes += static_cast<char>(std::stoi(std::string(hexadecimal.substr(position, 2)), nullptr, 16));
    return bytes;
}

PracticeEvening::PracticeEvening(scripted::Platform& machine)
    : platform(machine), folder(std::filesystem::temp_directory_path() / fmt::format("practice-evening-{}", getpid())),
      accounts(folder / "practice.json"), server(accounts, shippedTables(machine), machine.clock(),
                                                 [&machine](std::string_view line) { machine.log(line); })
{
    practice::repeatRandomNumbers();
    accounts.add("a", "").token = "token";
    const practice::Tables tables(shippedTables(machine));
    accounts.addRole({.account_id = 1,
                      .nickname = "云中子",
                      .progress = practice::seasonedRole(tables, {machine.clock().wall(), machine.clock()})});
}

PracticeEvening::~PracticeEvening()
{
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

struct ServedClient::Line final : practice::Connection {
    explicit Line(practice::GameServer& server) : host(server.welcome(*this)) {}
    void send(std::string frame) override { frames.push_back(std::move(frame)); }
    void close() override { isClosed = true; }

    std::deque<std::string> frames;
    bool isClosed = false;
    std::unique_ptr<practice::Host> host;
};

ServedClient::ServedClient(PracticeEvening& where)
    : evening(where), carried(where.platform.journal().events().size()), client(where.platform)
{
}

ServedClient::~ServedClient() = default;

void ServedClient::step()
{
    client.step();
    for (; carried < evening.platform.journal().events().size(); ++carried) {
        const scripted::Line done = evening.platform.journal().events()[carried].lines.back();
        if (done.word == "connect")
            line = std::make_unique<Line>(evening.server);
        else if (done.word == "disconnect")
            line.reset();
        else if (done.word == "frame" && line)
            line->host->receive(bytesOf(done.text));
    }
    while (line && !line->frames.empty()) {
        const std::string frame = std::move(line->frames.front());
        line->frames.pop_front();
        evening.platform.webSocket().receive(frame);
    }
    if (line && line->isClosed) {
        line.reset();
        evening.platform.webSocket().close();
    }
}
