#pragma once

#include "practice/src/game/World.h"
#include "practice/src/game/fight/Fighter.h"

namespace practice {

// Who fights for a sect in the war: those who lead its teams, or everybody while nobody does.
std::vector<std::int32_t> warMembers(const Sect& sect);

// With whom he fights there: his team, or else the strongest of his own heroes.
fight::LineUp warLineUp(World& world, std::int32_t role_id);

} // namespace practice
