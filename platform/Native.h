#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

// The phone's own layer: text dialogs, payment, recording, and whatever else only the phone can do.
class Native {
public:
    using Answer = std::function<void(std::string)>;

    virtual ~Native() = default;
    // What the operation gives back at once, or nothing when it failed or does not exist. An operation that is
    // answered later, such as a dialog, calls answer once.
    virtual std::optional<std::string> call(std::string_view name, const std::vector<std::string>& arguments,
                                            Answer answer = {}) = 0;
};

} // namespace platform
