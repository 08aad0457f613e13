#pragma once

#include "practice/src/Server.h"

#include <filesystem>
#include <optional>

namespace practice {

// The update server: the list of the resources with their digests, the resources themselves, and the app package when
// there is one in "apps".
class UpdateService {
public:
    explicit UpdateService(std::filesystem::path folder) : folder(std::move(folder)) {}

    std::optional<Answer> answer(const Request& request) const; // nothing for a path that it does not know

private:
    std::string list() const;

    std::filesystem::path folder;
};

} // namespace practice
