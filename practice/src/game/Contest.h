#pragma once

#include "practice/src/game/ContestTeam.h"
#include "practice/src/game/Player.h"

namespace practice {

class Requests;

ContestTeam* contestTeamOf(World& world, std::int32_t role_id); // null if he is in none
void tellTeam(World& world, const ContestTeam& team);           // how it stands

bool isKnockout(const World& world); // in the evening; before it everybody plays

// From the sign-up to the last part of the match.
void signUp(World& world, ContestTeam& team);
void goOn(World& world, ContestTeam& team);
void answerContestMatches(Requests& requests);

} // namespace practice
