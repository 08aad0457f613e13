#pragma once

#include <atomic>
#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

namespace platform {

// Writes one file again and again without keeping the frame waiting for the disk. Of texts that come faster than it
// writes, the last one counts; the destructor waits until that is safe.
class LateWriter {
public:
    explicit LateWriter(std::filesystem::path file);
    ~LateWriter();
    LateWriter(const LateWriter&) = delete;
    LateWriter& operator=(const LateWriter&) = delete;

    void write(std::string text);
    bool hasFailed() const { return isFailed; } // the last time

private:
    void work(const std::stop_token& stop);

    const std::filesystem::path file;
    std::mutex mutex;
    std::condition_variable_any wake;
    std::optional<std::string> next;
    std::atomic<bool> isFailed = false;
    std::jthread thread;
};

} // namespace platform
