#pragma once

#include "client/src/external/MultiPlatform.h"

class ViewBase;

// Lets the player type a line of text. What he confirms, which may be empty, comes to the screen if it is still there.
void AskText(ViewBase& screen, const OriginalViewOptions& options, std::function<void(const std::string&)> typed);
