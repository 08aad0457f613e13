#pragma once

#include "client/src/network/messages/Teams.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace practice {

struct World;

// Players and people, as lists keep them.
using Ids = std::vector<std::int32_t>;

inline bool has(const Ids& ids, std::int32_t id)
{
    return std::ranges::find(ids, id) != ids.end();
}

std::vector<TeamMemberRecord> memberRows(World& world, const Ids& ids);

} // namespace practice
