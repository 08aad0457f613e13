#pragma once

#include <functional>

class Node;

// Does something once a screen has closed, and the player is back on the one below.
void WhenClosed(Node& screen, std::function<void()> then);
