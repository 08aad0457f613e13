#pragma once

#include "platform/Clock.h"

#include <functional>
#include <memory>
#include <vector>

class Node;

// Callbacks on the frame loop. A repeating one runs at most once a step, the first time one interval after its start.
class Scheduler {
public:
    struct Timer;
    using Handle = std::weak_ptr<Timer>; // expires when the timer has ended

    explicit Scheduler(const platform::Clock& clock) : clock(clock), lastRun(clock.steady()) {}

    // With an owner it waits until the owner enters the scene, and ends when the owner leaves it.
    Handle repeat(double seconds, std::function<void()> function, const Node* owner = nullptr);
    Handle once(double seconds, std::function<void()> function, const Node* owner = nullptr);
    void stop(const Handle& handle);
    void run();

private:
    Handle start(double seconds, std::function<void()> function, const Node* owner, bool repeats);

    const platform::Clock& clock;
    std::vector<std::shared_ptr<Timer>> timers;
    platform::Microseconds lastRun;
};
