#pragma once

#include "base/src/Game.h"
#include "base/src/packages/mvc/Menu.h"

// Copies a text, and says whether that was done.
void CopyText(Game& game, const std::string& text);

// A long text behind a few words, such as the rules of a contest. A slide up copies the text.
MenuEntry CopyEntry(Game& game, const std::string& lead, const std::string& text);
