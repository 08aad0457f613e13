#pragma once

#include "platform/scripted/Journal.h"

#include <string>
#include <string_view>

// What a transcript expects after its arrow. Throws if nothing is ever told by such a word.
scripted::Line toLine(std::string_view text);
std::string toText(const scripted::Line& line);
// Whether a line that came is the one that a transcript expects: "..." stands for any text, the end may be left out,
// and of a JSON value at the end only the members that are given have to agree.
bool fits(const scripted::Line& heard, const scripted::Line& expected);
