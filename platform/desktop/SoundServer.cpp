#include "platform/desktop/SoundServer.h"

#include "platform/desktop/Mixer.h"

#include <SDL_thread.h>
#include <pulse/pulseaudio.h>

#include <algorithm>
#include <stdexcept>

namespace platform {

namespace {

constexpr std::int64_t held = mixRate / 12; // frames: longer than a busy machine keeps a thread waiting
constexpr std::int64_t part = 128;          // 3 ms: as much as is asked for at once, and what is new waits for
constexpr std::int64_t margin = 64;
constexpr double memory = 0.25; // seconds

double seconds()
{
    return std::chrono::duration<double>(SoundServer::Clock::now().time_since_epoch()).count();
}

} // namespace

SoundServer::SoundServer(Mixer& mixer)
    : mixer(mixer), loop(pa_mainloop_new(), pa_mainloop_free),
      context(pa_context_new(pa_mainloop_get_api(loop.get()), "灼澜"), pa_context_unref),
      stream(nullptr, pa_stream_unref)
{
    connect();
    mixer.keep(held, [this] {
        isChanged = true;
        pa_mainloop_wakeup(loop.get());
    });
    thread = std::jthread([this](const std::stop_token& stop) { run(stop); });
}

SoundServer::~SoundServer()
{
    mixer.keep(0, [] {});
    thread.request_stop();
    pa_mainloop_wakeup(loop.get());
    thread.join();
    pa_stream_disconnect(stream.get());
    pa_context_disconnect(context.get());
}

void SoundServer::connect()
{
    const auto await = [this](auto isReady, auto isGood) {
        while (!isReady()) {
            if (!isGood() || pa_mainloop_iterate(loop.get(), 1, nullptr) < 0)
                throw std::runtime_error(pa_strerror(pa_context_errno(context.get())));
        }
    };
    pa_context_connect(context.get(), nullptr, PA_CONTEXT_NOFLAGS, nullptr);
    await([this] { return pa_context_get_state(context.get()) == PA_CONTEXT_READY; },
          [this] { return PA_CONTEXT_IS_GOOD(pa_context_get_state(context.get())); });

    const pa_sample_spec format{PA_SAMPLE_FLOAT32NE, mixRate, 2};
    stream.reset(pa_stream_new(context.get(), "灼澜", &format, nullptr));
    const pa_buffer_attr buffer{.maxlength = std::uint32_t(-1),
                                .tlength = held * sizeof(Frame),
                                .prebuf = part * sizeof(Frame),
                                .minreq = part * sizeof(Frame),
                                .fragsize = std::uint32_t(-1)};
    pa_stream_connect_playback(stream.get(), nullptr, &buffer, PA_STREAM_EARLY_REQUESTS, nullptr, nullptr);
    await([this] { return pa_stream_get_state(stream.get()) == PA_STREAM_READY; },
          [this] { return PA_STREAM_IS_GOOD(pa_stream_get_state(stream.get())); });
}

void SoundServer::run(const std::stop_token& stop)
{
    SDL_SetThreadPriority(SDL_THREAD_PRIORITY_TIME_CRITICAL);
    bool isAwaiting = false;
    while (!stop.stop_requested() && supply(isAwaiting)) {
        isAwaiting = mixer.isAwaiting();
        if (pa_mainloop_prepare(loop.get(), isAwaiting ? 500 : -1) < 0 || pa_mainloop_poll(loop.get()) < 0 ||
            pa_mainloop_dispatch(loop.get()) < 0)
            break;
    }
    gone = true;
}

// What the server asks for, and what is new.
bool SoundServer::supply(bool isAwaiting)
{
    const std::size_t bytes = pa_stream_writable_size(stream.get());
    if (bytes == std::size_t(-1))
        return false;
    const auto wanted = std::int64_t(bytes / sizeof(Frame));
    const std::int64_t left = unread(wanted);
    const bool isNew = isChanged.exchange(false) || (isAwaiting && (wanted > 0 || mixer.hasNews()));
    write(wanted, isNew ? left : 0);
    return true;
}

// How much of what was written the server will not have read when it gets what takes its place. It reads steadily, but
// stays behind after it stood still, so only the latest requests count. On a busy machine these come late, and what is
// sent to it arrives as late.
std::int64_t SoundServer::unread(std::int64_t wanted)
{
    const double now = seconds();
    if (wanted > 0 || requests.empty()) {
        const std::int64_t length = pa_stream_get_buffer_attr(stream.get())->tlength / sizeof(Frame);
        requests.push_back({now, double(written + wanted - length) / mixRate - now});
        while (now - requests.front().time > memory)
            requests.pop_front();
        taken = Clock::now();
    }
    double lead = requests.front().lead;
    double sum = 0;
    for (const Request& each : requests) {
        lead = std::max(lead, each.lead);
        sum += each.lead;
    }
    const double late = lead - sum / double(requests.size());
    const double position = (now + lead + 4 * late) * mixRate;
    return std::clamp(written - std::int64_t(position) - margin, std::int64_t(0), held);
}

void SoundServer::write(std::int64_t more, std::int64_t again)
{
    if (more + again == 0)
        return;
    mixer.takeBack(std::size_t(again));
    frames.resize(std::size_t(more + again));
    mixer.render(frames);
    pa_stream_write(stream.get(), frames.data(), frames.size() * sizeof(Frame), nullptr,
                    -again * std::int64_t(sizeof(Frame)), PA_SEEK_RELATIVE);
    written += more;
}

} // namespace platform
