#include "practice/src/game/Requests.h"

namespace practice {

void answerShops(Requests&) {}

} // namespace practice
