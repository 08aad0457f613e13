#include "practice/src/game/Requests.h"

namespace practice {

void answerRunes(Requests&) {}

} // namespace practice
