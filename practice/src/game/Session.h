#pragma once

#include "practice/src/game/Player.h"

namespace practice {

// What the client waits for before it shows the main menu.
void welcome(Player& player);

// Before each request: the time that he has been here counts, and a new day or month begins.
void countTime(Player& player);

// A guide of the tutorial ends when the player has done what it teaches: when its count grows with one of his requests.
struct Lesson {
    std::int32_t guide;
    std::int64_t count;
};
Lesson lessonOf(const Progress& own);
void followLesson(Player& player, const Lesson& before);

// What has come of the time since his last request. Each is true if there is something to tell: he has been paid for
// his place on the ladder or for the beasts that he has hunted, or has had to leave his cave.
bool payRank(Player& player);
bool payHunts(Player& player);
bool leaveCave(Player& player);
void beginLadderDay(Player& player);

void sendMails(Player& player);
void hear(Player& player, s2c_im_message_body message); // which gets its time and number
void sendApplicants(Player& player);
void sendDailyState(Player& player);
void sendTasks(Player& player);

} // namespace practice
