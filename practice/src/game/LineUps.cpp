#include "practice/src/game/Requests.h"

namespace practice {

void answerLineUps(Requests&) {}

} // namespace practice
