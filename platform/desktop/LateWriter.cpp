#include "platform/desktop/LateWriter.h"

#include "platform/common/WholeFile.h"

#include <utility>

namespace platform {

LateWriter::LateWriter(std::filesystem::path file)
    : file(std::move(file)), thread([this](const std::stop_token& stop) { work(stop); })
{
}

LateWriter::~LateWriter()
{
    thread.request_stop();
    thread.join();
}

void LateWriter::write(std::string text)
{
    const std::lock_guard lock(mutex);
    next = std::move(text);
    wake.notify_one();
}

void LateWriter::work(const std::stop_token& stop)
{
    std::unique_lock lock(mutex);
    while (wake.wait(lock, stop, [this] { return next.has_value(); })) {
        const std::string text = *std::exchange(next, std::nullopt);
        lock.unlock();
        isFailed = !writeWhole(file, text);
        lock.lock();
    }
}

} // namespace platform
