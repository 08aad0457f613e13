#pragma once

#include "platform/scripted/Journal.h"

#include <boost/json/fwd.hpp>

#include <string>
#include <string_view>
#include <vector>

// Messages as transcripts write them, to and from the bytes of their frames.
namespace wire {

bool isMessage(std::string_view name);
// The frame of a message, or of a list of them. Throws if it cannot be made.
std::string frame(std::string_view name, const boost::json::value& body);
// What else can be said of a frame besides its bytes.
std::vector<scripted::Line> describe(std::string_view frame);

} // namespace wire
