#include "practice/src/game/Requests.h"

namespace practice {

void answerPayments(Requests&) {}

} // namespace practice
