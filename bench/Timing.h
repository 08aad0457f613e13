#pragma once

#include <algorithm>
#include <array>
#include <chrono>

using Time = std::chrono::steady_clock::time_point;

inline Time now()
{
    return std::chrono::steady_clock::now();
}

inline double milliseconds(Time from, Time to)
{
    return std::chrono::duration<double, std::milli>(to - from).count();
}

// In milliseconds, of many runs.
template <class Run>
double median(const Run& run)
{
    std::array<double, 101> times{};
    for (double& each : times) {
        const Time start = now();
        run();
        each = milliseconds(start, now());
    }
    std::ranges::nth_element(times, times.begin() + times.size() / 2);
    return times[times.size() / 2];
}
