#include "platform/desktop/VoiceProcess.h"

#include <algorithm>
#include <array>
#include <cerrno>
#include <chrono>
#include <csignal>
#include <cstdint>
#include <cstring>
#include <system_error>
#include <utility>

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace platform {

namespace {

constexpr int voiceRate = 22050;
constexpr std::size_t headerBytes = 44; // of the WAV file that the voice believes it writes
constexpr int quiet = 100;              // softer than this the voice has not yet begun
constexpr std::chrono::seconds patience{3};

class PipeSamples final : public Samples {
public:
    PipeSamples(int pipe, double pause) : pipe(pipe), pause(std::size_t(pause * voiceRate)) {}
    ~PipeSamples() override { close(pipe); }

    std::size_t read(std::span<Frame> frames) override
    {
        if (pause > 0) {
            const std::size_t count = std::min(pause, frames.size());
            std::ranges::fill(frames.first(count), Frame{});
            pause -= count;
            return count;
        }
        std::size_t made = 0;
        while (made < frames.size() && !ended && fill((frames.size() - made) * sizeof(std::int16_t))) {
            for (; held.size() - used >= sizeof(std::int16_t); used += sizeof(std::int16_t)) {
                std::int16_t sample = 0;
                std::memcpy(&sample, held.data() + used, sizeof sample);
                hasBegun = hasBegun || std::abs(int(sample)) > quiet;
                if (hasBegun)
                    frames[made++] = {float(sample) / 32768, float(sample) / 32768};
            }
        }
        return made;
    }

    bool atEnd() const override { return ended; }
    void rewind() override {}

private:
    // Takes what has come, without waiting. A voice that hangs must not keep others waiting for its end.
    bool fill(std::size_t wanted)
    {
        held.erase(0, used);
        used = 0;
        std::array<char, 2048> bytes{};
        const ssize_t count = ::read(pipe, bytes.data(), std::min(wanted + header, bytes.size()));
        if (count <= 0) {
            const bool isWaiting = count < 0 && (errno == EAGAIN || errno == EINTR);
            ended = !isWaiting || std::chrono::steady_clock::now() - lastSign > patience;
            return false;
        }
        lastSign = std::chrono::steady_clock::now();
        const std::size_t skipped = std::min(header, std::size_t(count));
        header -= skipped;
        held.append(bytes.data() + skipped, std::size_t(count) - skipped);
        return true;
    }

    int pipe;
    std::size_t pause;
    std::size_t header = headerBytes;
    std::string held;
    std::size_t used = 0;
    std::chrono::steady_clock::time_point lastSign = std::chrono::steady_clock::now();
    bool hasBegun = false;
    bool ended = false;
};

} // namespace

VoiceProcess::VoiceProcess(std::vector<std::string> arguments)
{
    std::array<int, 2> to{}, from{};
    if (pipe2(to.data(), O_CLOEXEC) != 0)
        throw std::system_error(errno, std::generic_category(), "pipe");
    if (pipe2(from.data(), O_CLOEXEC) != 0) {
        const int error = errno;
        close(to[0]);
        close(to[1]);
        throw std::system_error(error, std::generic_category(), "pipe");
    }
    input = to[1];
    output = from[0];
    fcntl(input, F_SETFL, O_NONBLOCK);
    fcntl(output, F_SETFL, O_NONBLOCK);

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, to[0], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&files, from[1], STDOUT_FILENO);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1); // or it keeps the client's connections open
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    sigset_t signals;
    sigemptyset(&signals);
    posix_spawnattr_setsigmask(&attributes, &signals);
    sigaddset(&signals, SIGPIPE); // so that the voice ends with the client
    posix_spawnattr_setsigdefault(&attributes, &signals);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGDEF | POSIX_SPAWN_SETSIGMASK);

    std::vector<char*> words;
    for (std::string& argument : arguments)
        words.push_back(argument.data());
    words.push_back(nullptr);
    const int error = posix_spawnp(&process, words[0], &files, &attributes, words.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&attributes);
    close(to[0]);
    close(from[1]);
    if (error != 0) {
        close(input);
        close(output);
        throw std::system_error(error, std::generic_category(), arguments[0]);
    }
}

VoiceProcess::~VoiceProcess()
{
    end();
}

std::unique_ptr<Samples> VoiceProcess::speak(std::string_view text, double pause)
{
    const ssize_t written = write(input, text.data(), text.size());
    close(std::exchange(input, -1));
    if (written != ssize_t(text.size()))
        return nullptr;
    return atMixRate(std::make_unique<PipeSamples>(std::exchange(output, -1), pause), voiceRate);
}

void VoiceProcess::end()
{
    for (int* pipe : {&input, &output}) {
        if (*pipe >= 0)
            close(std::exchange(*pipe, -1));
    }
    if (process > 0)
        kill(process, SIGKILL);
}

bool VoiceProcess::isGone()
{
    if (process > 0 && waitpid(process, nullptr, WNOHANG) != 0)
        process = 0;
    return process == 0;
}

} // namespace platform
