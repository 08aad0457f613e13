#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Takes *4 off the end of a line, and tells the number; 1 if there is none.
int takeRepeats(std::string_view& line);
// $n becomes a count.
std::string withCount(std::string_view text, int count);
// A record in a list that is followed by *4 becomes four, in which $n counts from 1.
std::string withRepeatedRecords(std::string_view text);
// $now, with a number of seconds added or taken away if one follows, becomes the wall time.
std::string withTime(std::string_view text, std::int64_t now);
