#include "practice/src/game/Requests.h"

namespace practice {

void answerRankings(Requests&) {}

} // namespace practice
