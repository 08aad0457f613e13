#pragma once

#include <string_view>

class Session;

// Slides right, then left, until an entry that begins with this text is heard, or else one that contains it.
bool goTo(Session& session, std::string_view entry);
