#pragma once

#include <filesystem>
#include <vector>

// Where a desktop expects the client's files.
namespace platform::folders {

// Settings, downloads and whatever else the client keeps for this player.
std::filesystem::path data();
// Where settings of the deployment may lie, the player's own folder first.
std::vector<std::filesystem::path> configuration();
// The root of the packaged resources: the project's folder when the program was built there, else the installed one.
std::filesystem::path resources();

} // namespace platform::folders
