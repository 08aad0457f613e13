#pragma once

#include <string_view>
#include <vector>

// The characters of a text, cut by their first byte. A byte that begins no character stands for itself, and a character
// that the end of the text cuts off keeps what is there; joined again they give the same text.
std::vector<std::string_view> Characters(std::string_view text);
