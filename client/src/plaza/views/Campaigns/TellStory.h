#pragma once

#include <functional>
#include <string>
#include <vector>

class ViewBase;

// Tells parts of the story over a screen, one after the other, while the music pauses. The player may cut each of them
// short with a double tap.
void TellStory(ViewBase& screen, const std::vector<std::string>& sounds, std::function<void()> then = {});
