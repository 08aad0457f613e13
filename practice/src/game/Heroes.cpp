#include "practice/src/game/Requests.h"

namespace practice {

void answerHeroes(Requests&) {}

} // namespace practice
