#pragma once

#include "base/src/Game.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

// What the login service says of the current versions, and where the updates lie.
struct VersionData {
    std::string downUrl;
    std::string notice;
    std::string iosUrl;
    std::optional<std::int32_t> verApp;
    std::optional<std::int32_t> verRes;
};

// Gives nothing when the service does not answer, or refuses.
void askVersion(Game& game, std::string_view platform, std::function<void(std::optional<VersionData>)> callback);
