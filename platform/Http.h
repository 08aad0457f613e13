#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace platform {

enum class HttpMethod { Get, Post };

struct HttpRequest {
    HttpMethod method = HttpMethod::Get;
    std::string url; // sent as it is
    std::string body;
    std::vector<std::pair<std::string, std::string>> headers;
    std::string uploadField; // with uploadPath: a multipart upload of that file of the writable folder
    std::string uploadPath;
    // The reply's body goes into this file, not into the reply: one of the writable folder, or on a phone, with its
    // whole path, one of the folder that the phone named.
    std::string savePath;
    // A reply that is larger, or takes longer, is given up: nobody waits for a server that never ends.
    std::int64_t largest = 16 << 20; // bytes
    int longest = 60;                // seconds; 0: as long as something comes
};

struct HttpReply {
    int status = 0; // 0: the request did not complete
    std::string body;
    std::string error; // why it did not complete, for the log
};

class Http {
public:
    using Done = std::function<void(HttpReply)>;
    using Progress = std::function<void(int percent)>;

    virtual ~Http() = default;
    // Both functions are called on the frame thread, never from within start.
    virtual void start(HttpRequest request, Done done, Progress progress = {}) = 0;
};

} // namespace platform
