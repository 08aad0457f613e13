#include "practice/src/game/Requests.h"

namespace practice {

void answerBattles(Requests&) {}

} // namespace practice
