#include "platform/scripted/Platform.h"

#include "platform/App.h"

namespace scripted {

std::string Platform::option(std::string_view name) const
{
    static const std::map<std::string, std::string, std::less<>> defaults{
        {"URL_LOGIN", "http://login.test/game"},
        {"URL_LOGIN_cs", "http://account.test:9000"},
        {"http_url_sound", "http://sound.test:3377"},
        {"http_url_download", "http://login.test"},
        {"HTTP_URL", "http://home.test"},
        {"TestAccount", "13800000001"},
        {"TestRegisterAccount", "13800000002"},
        {"TestPassword", "123456"},
    };
    if (const auto chosen = options.find(name); chosen != options.end())
        return chosen->second;
    if (name == "ISTEST")
        return isDesktop(chosenRules) ? "true" : "false";
    const auto found = defaults.find(name);
    return found == defaults.end() ? "" : found->second;
}

void Platform::viewEntered(std::string_view path)
{
    // The path from the root, and what follows each folder: "client.src.plaza.ClientScene", "plaza.ClientScene".
    std::vector<Line> lines{{"view", std::string(path)}};
    for (std::size_t dot = path.find('.'); dot != std::string_view::npos; dot = path.find('.', dot + 1))
        lines.push_back({"view", std::string(path.substr(dot + 1))});
    theJournal.add(std::move(lines));
}

void Platform::exit(int exitStatus)
{
    if (status)
        return;
    status = exitStatus;
    theJournal.add("exit", std::to_string(exitStatus));
    theJournal.isOver = true;
}

void Platform::run(platform::App& app, platform::Microseconds time)
{
    constexpr platform::Microseconds frame{10'000};
    for (; time >= frame && !status; time -= frame) {
        theClock.move(frame);
        step(app);
    }
}

void Platform::step(platform::App& app)
{
    theAudio.reportFinished();
    theSecrets.answerLookups();
    app.step();
    if (theWindow.takeChanged())
        app.draw(theWindow);
}

void Platform::endProgram()
{
    status.reset();
    theJournal.isOver = false;
    theAudio.endProgram();
    theHttp.endProgram();
    theNative.endProgram();
    theSecrets.endProgram();
    theSpeecher.endProgram();
    theWindow.endProgram();
}

} // namespace scripted
