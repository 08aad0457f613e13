#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <cstdint>
#include <functional>
#include <string_view>
#include <vector>

// Covers the screen until it is known what these players are called. Then it goes on.
void AskForNames(ViewBase& screen, const std::vector<std::int32_t>& role_ids, std::string_view wait,
                 std::function<void()> then);
