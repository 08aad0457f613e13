#pragma once

#include <string>

struct Game;

// The next gesture towards what the running tutorial asks for, as lines of a transcript.
std::string lesson(Game& game);
