#include "practice/src/game/Requests.h"

namespace practice {

void answerBeasts(Requests&) {}

} // namespace practice
