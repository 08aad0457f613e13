#include "practice/src/game/Requests.h"

namespace practice {

void answerGuides(Requests&) {}

} // namespace practice
