#pragma once

#include <cstddef>
#include <string>

// Members of messages for which C++ has no type of its own.

// A text that takes exactly Width bytes in a frame. Shorter ones are filled up with zeros, longer ones lose their last
// characters.
template <std::size_t Width>
struct FixedText {
    std::string text;
};

// A whole number that takes one byte for every seven bits of it that matter.
template <class Number>
struct VarInt {
    Number value = 0;
};
