#pragma once

#include "client/src/external/MultiPlatform.h"

class ViewBase;

// Lets the player type a line of text. What he confirms, which may be empty, comes to the screen if it is still there.
void AskText(ViewBase& screen, const OriginalViewOptions& options, std::function<void(const std::string&)> typed);

// The same for the name of a role. It comes without blanks and punctuation, and only if it has no banned words.
void AskNickname(ViewBase& screen, std::function<void(const std::string&)> typed);
