#include "practice/src/game/Members.h"

#include "practice/src/game/World.h"

namespace practice {

std::vector<TeamMemberRecord> memberRows(World& world, const Ids& ids)
{
    std::vector<TeamMemberRecord> rows;
    for (const std::int32_t id : ids)
        if (const std::optional<FriendEntry> person = world.find(id))
            rows.push_back({id, person->nickname, person->level, person->power, person->online});
    return rows;
}

} // namespace practice
