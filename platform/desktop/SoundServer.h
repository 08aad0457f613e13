#pragma once

#include <atomic>
#include <chrono>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <thread>
#include <vector>

struct pa_context;
struct pa_mainloop;
struct pa_stream;

namespace platform {

class Mixer;
struct Frame;

// The desktop's sound server. It holds so much of the mix that a busy machine isn't heard, and what is new takes the
// place of what was not heard yet, so that nobody waits for it.
class SoundServer {
public:
    using Clock = std::chrono::steady_clock;

    explicit SoundServer(Mixer& mixer); // Throws std::runtime_error when there is none.
    ~SoundServer();
    SoundServer(const SoundServer&) = delete;
    SoundServer& operator=(const SoundServer&) = delete;

    bool isGone() const { return gone; }
    Clock::time_point lastTaken() const { return taken; }

private:
    template <class Object>
    using Owned = std::unique_ptr<Object, void (*)(Object*)>;

    void connect();
    void run(const std::stop_token& stop);
    bool supply(bool isAwaiting);
    std::int64_t unread(std::int64_t wanted);
    void write(std::int64_t more, std::int64_t again);

    Mixer& mixer;
    Owned<pa_mainloop> loop;
    Owned<pa_context> context;
    Owned<pa_stream> stream;
    std::vector<Frame> frames;
    std::int64_t written = 0;
    // When it came, and how far the server's reading was then ahead of the clock, in seconds.
    struct Request {
        double time = 0, lead = 0;
    };
    std::deque<Request> requests; // the latest
    std::atomic<bool> isChanged = false, gone = false;
    std::atomic<Clock::time_point> taken = Clock::now();
    std::jthread thread;
};

} // namespace platform
