#include "practice/src/game/World.h"

#include "client/src/network/PersonCodes.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Player.h"

#include <algorithm>

namespace practice {

std::optional<Player> World::player(std::int32_t role_id)
{
    Role* role = accounts.findRole(role_id);
    if (!role)
        return std::nullopt;
    const auto found = std::ranges::find(present, role_id, &Presence::role_id);
    return Player(*this, *role, found == present.end() ? nullptr : *found);
}

std::vector<Player> World::players()
{
    std::vector<Player> here;
    for (Presence* each : present)
        if (Role* role = accounts.findRole(each->role_id))
            here.emplace_back(*this, *role, each);
    return here;
}

std::optional<FriendEntry> World::find(std::int32_t role_id)
{
    if (const std::optional<Player> player = this->player(role_id))
        return FriendEntry{.role_id = role_id,
                           .nickname = player->role.nickname,
                           .level = player->own.info.level,
                           .power = teamPower(*player),
                           .online = player->isHere() ? online : offline,
                           .gender = player->role.gender};
    const Person* person = findPerson(role_id);
    if (!person)
        return std::nullopt;
    return FriendEntry{.role_id = role_id,
                       .nickname = person->nickname,
                       .level = person->level,
                       .power = powerOf(tables, *person),
                       .online = person->isHere ? online : offline,
                       .gender = person->gender};
}

bool World::isTurnOf(std::int32_t role_id, std::int32_t seconds) const
{
    constexpr std::int64_t apart = 7919; // those whose ids follow each other
    const std::int64_t own = role_id * apart;
    return (step + own) / seconds != (lastStep + own) / seconds;
}

} // namespace practice
