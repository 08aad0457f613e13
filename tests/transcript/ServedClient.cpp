#include "tests/transcript/ServedClient.h"

#include "platform/scripted/Text.h"
#include "practice/src/Random.h"
#include "tests/TestFolder.h"

#include <optional>
#include <utility>

ServedClient::ServedClient(scripted::Platform& platform, practice::Evening& evening)
    : evening(evening), platform(platform), carried(platform.journal().events().size()), client(platform)
{
}

void ServedClient::step()
{
    client.step();
    for (; carried < platform.journal().events().size(); ++carried) {
        const scripted::Line done = platform.journal().events()[carried].lines.back();
        if (done.word == "connect")
            line = std::make_unique<practice::ClientEnd>(evening.server);
        else if (done.word == "disconnect")
            line.reset();
        else if (done.word == "frame" && line)
            line->host->receive(scripted::toBytes(done.text));
    }
    evening.server.step();
    if (!line)
        return;
    for (const std::string& frame : std::exchange(line->frames, {}))
        platform.webSocket().receive(frame);
    if (line->isClosed) {
        line.reset();
        platform.webSocket().close();
    }
}

Session::Create served()
{
    struct Home {
        TestFolder folder;
        std::optional<practice::Evening> evening;
    };
    return [home = std::make_shared<Home>()](platform::Platform& platform) {
        if (!home->evening) {
            practice::repeatRandomNumbers();
            home->evening.emplace(home->folder.path, platform.clock(),
                                  [&platform](std::string_view line) { platform.log(line); });
        }
        return std::make_unique<ServedClient>(dynamic_cast<scripted::Platform&>(platform), *home->evening);
    };
}
