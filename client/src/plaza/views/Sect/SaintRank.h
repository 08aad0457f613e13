#pragma once

#include <cstdint>

class PlazaViewBase;

// Asks how the members of a sect have done against a sacred beast, and shows it behind the sect's entry.
void AskForSaintRank(PlazaViewBase& list, std::int32_t club_id, std::int32_t beast);
