#pragma once

#include "client/src/plaza/rules/yl/ServerTime.h"
#include "practice/src/game/Progress.h"

namespace practice {

struct MailRow;
struct Tables;

// A role that has just been created. The tutorial brings it the first heroes, and what they need.
Progress newRole(const Tables& tables, const yl::ServerTime& time);

// A role that has played for weeks: there is something to hear, to spend and to claim everywhere.
Progress seasonedRole(const Tables& tables, const yl::ServerTime& time);

// A hero who has just joined the player.
s2c_role_hero newHero(std::int32_t id, std::int32_t realm);

// A new rune in his bag.
const s2c_role_rune& addRune(Progress& own, std::int16_t type);

// Each day begins with most of its goals reached, so that its rewards can be claimed without a day's play.
s2c_daily_state firstSteps();

void addMail(Progress& own, std::int32_t now, const MailRow& mail);

} // namespace practice
