#include "practice/src/game/Requests.h"

namespace practice {

void answerLadder(Requests&) {}

} // namespace practice
