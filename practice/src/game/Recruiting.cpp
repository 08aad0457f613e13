#include "practice/src/game/Requests.h"

namespace practice {

void answerRecruiting(Requests&) {}

} // namespace practice
