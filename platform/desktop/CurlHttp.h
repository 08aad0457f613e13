#pragma once

#include "platform/Http.h"

#include <deque>
#include <memory>
#include <vector>

namespace platform {

class DiskFiles;

// HTTP requests, any number at once, moved on once a frame. A download gets its name only when it is whole.
class CurlHttp final : public Http {
public:
    explicit CurlHttp(const DiskFiles& files);
    ~CurlHttp() override;

    void start(HttpRequest request, Done done, Progress progress) override;
    void poll();

private:
    struct Transfer;

    void finish(void* easy, int result);

    const DiskFiles& files;
    void* multi;
    std::vector<std::shared_ptr<Transfer>> transfers;
    std::deque<std::function<void()>> answers;
};

} // namespace platform
