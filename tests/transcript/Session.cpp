#include "tests/transcript/Session.h"

#include "tests/transcript/Wire.h"

#include <stdexcept>

Session::Session(Create create) : create(std::move(create))
{
    platform.webSocket().describe = wire::describe;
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
