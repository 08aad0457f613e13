#include "tests/transcript/Session.h"

#include "client/src/network/MessageJson.h"

#include <fmt/format.h>

#include <stdexcept>

std::vector<scripted::Line> describe(std::string_view frame)
{
    std::string fault;
    const auto message = frameToJson(frame, JsonTexts::AsJson, fault);
    if (!message)
        return {};
    const std::string text = fmt::format("{} {}", message->name, message->json.empty() ? "{}" : message->json);
    return {{"send", text}, {fmt::format("send/{}", message->channel), text}};
}

Session::Session(Create create) : create(std::move(create))
{
    platform.webSocket().describe = describe;
}

void Session::start()
{
    stop();
    running = create(platform);
}

void Session::stop()
{
    running.reset();
    platform.endProgram();
}

platform::App& Session::app()
{
    if (!running)
        throw std::runtime_error("the client does not run");
    return *running;
}

void Session::run(platform::Microseconds time)
{
    if (running)
        platform.run(*running, time);
    else
        platform.clock().move(time);
    if (platform.exitStatus())
        stop();
}

void Session::settle()
{
    if (running)
        platform.step(*running);
    run(platform::Microseconds::zero());
}
