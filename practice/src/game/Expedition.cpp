#include "practice/src/game/Requests.h"

namespace practice {

void answerExpedition(Requests&) {}

} // namespace practice
