#include "practice/src/game/Requests.h"

namespace practice {

void answerCaves(Requests&) {}

} // namespace practice
