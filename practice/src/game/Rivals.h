#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace practice {

// Somebody with whom a player measures himself. His heroes are those of fight::musterRival.
struct Rival {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t level = 0;
};

// Three hundred of them, the strongest first.
std::span<const Rival> rivals();
const Rival* findRival(std::int32_t role_id);

} // namespace practice
