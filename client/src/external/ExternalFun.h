#pragma once

#include <string_view>

class Node;
struct Game;

namespace ExternalFun {

// True when every character is a common Chinese one; also for the empty text.
bool GetStringA_Z_Chinese(std::string_view text);

// Speaks the server's words, and ends the wait of the first view below the node that waits. Who has waited hears of the
// refusal also when the server doesn't say why.
void ServerErrorMessage(Node& node, std::string_view message);

} // namespace ExternalFun
