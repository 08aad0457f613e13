#include "practice/src/game/Neighbours.h"

#include <algorithm>

namespace practice {

std::span<const FriendEntry> neighbours()
{
    static const FriendEntry all[] = {
        {.role_id = 900001, .nickname = "清风明月", .level = 34, .power = 77600, .online = 2, .gender = 1},
        {.role_id = 900002, .nickname = "采药人", .level = 27, .power = 44300, .online = 2, .gender = 2},
        {.role_id = 900003, .nickname = "听雨楼主", .level = 52, .power = 313300, .online = 1, .gender = 1},
        {.role_id = 900004, .nickname = "小竹", .level = 8, .power = 7900, .online = 1, .gender = 2},
    };
    return all;
}

const FriendEntry* findNeighbour(std::int32_t role_id)
{
    const auto found = std::ranges::find(neighbours(), role_id, &FriendEntry::role_id);
    return found == neighbours().end() ? nullptr : &*found;
}

} // namespace practice
