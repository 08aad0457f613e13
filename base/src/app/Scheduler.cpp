#include "base/src/app/Scheduler.h"

#include "base/src/packages/mvc/Node.h"

#include <algorithm>
#include <cmath>

struct Scheduler::Timer {
    std::function<void()> function;
    platform::Microseconds interval{0};
    platform::Microseconds due{0};
    std::weak_ptr<const bool> owner;
    bool hasOwner = false;
    bool repeats = true;
    bool isStopped = false;

    bool hasLostOwner() const { return hasOwner && owner.expired(); }
    bool waitsForOwner() const
    {
        const auto entered = owner.lock();
        return entered && !*entered;
    }
};

Scheduler::Handle Scheduler::repeat(double seconds, std::function<void()> function, const Node* owner)
{
    return start(seconds, std::move(function), owner, true);
}

Scheduler::Handle Scheduler::once(double seconds, std::function<void()> function, const Node* owner)
{
    return start(seconds, std::move(function), owner, false);
}

Scheduler::Handle Scheduler::start(double seconds, std::function<void()> function, const Node* owner, bool repeats)
{
    auto timer = std::make_shared<Timer>();
    timer->function = std::move(function);
    timer->interval = platform::Microseconds(std::llround(seconds * 1e6));
    timer->due = clock.steady() + timer->interval;
    timer->repeats = repeats;
    if (owner) {
        timer->hasOwner = true;
        timer->owner = owner->presence();
    }
    timers.push_back(timer);
    return timer;
}

void Scheduler::stop(const Handle& handle)
{
    if (const auto timer = handle.lock()) {
        timer->isStopped = true;
        std::erase(timers, timer);
    }
}

void Scheduler::run()
{
    const platform::Microseconds now = clock.steady();
    const platform::Microseconds elapsed = now - lastRun;
    lastRun = now;

    // In the order in which they fall due; a callback may stop and start any of them.
    std::vector<std::shared_ptr<Timer>> dueNow;
    std::erase_if(timers, [](const auto& timer) { return timer->hasLostOwner(); });
    for (const auto& timer : timers) {
        if (timer->waitsForOwner())
            timer->due += elapsed;
        else if (timer->due <= now)
            dueNow.push_back(timer);
    }
    std::stable_sort(dueNow.begin(), dueNow.end(), [](const auto& a, const auto& b) { return a->due < b->due; });
    for (const auto& timer : dueNow) {
        if (timer->isStopped || timer->hasLostOwner())
            continue;
        if (timer->repeats)
            timer->due = std::max(timer->due + timer->interval, now); // a late step is made up for once, not in a burst
        else
            stop(timer);
        timer->function();
    }
}
