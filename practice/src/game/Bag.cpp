#include "practice/src/game/Requests.h"

namespace practice {

void answerBag(Requests&) {}

} // namespace practice
