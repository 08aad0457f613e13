#pragma once

#include <string_view>
#include <vector>

// The lines of a word list; empty ones are left out.
std::vector<std::string_view> Lines(std::string_view text);
