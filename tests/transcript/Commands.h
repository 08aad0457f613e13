#pragma once

#include <map>
#include <string_view>

class Session;

// What each line does, by its first word.
using Commands = std::map<std::string_view, void (*)(Session& session, std::string_view text)>;

extern const Commands settings;    // what is so
extern const Commands inputs;      // what happens, and the clock runs on
extern const Commands exactInputs; // what happens while the clock stands still
