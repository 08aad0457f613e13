#include "practice/src/game/Requests.h"

namespace practice {

void answerHalos(Requests&) {}

} // namespace practice
