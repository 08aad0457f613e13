#pragma once

#include "platform/Clock.h"

#include <boost/json/fwd.hpp>

#include <string>
#include <string_view>

// Takes the first word off a line, or what stands before another separator. The rest loses its leading blanks.
std::string_view takeWord(std::string_view& text, char separator = ' ');

// These throw if the text is not of that kind.
double toNumber(std::string_view text);
platform::Microseconds toSeconds(std::string_view text);
boost::json::value asJson(std::string_view text);

// In a text \n is a line break; JSON has its own.
std::string asText(std::string_view text);
