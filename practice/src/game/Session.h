#pragma once

#include "practice/src/game/Player.h"

namespace practice {

class Requests;

// What the client waits for before it shows the main menu.
void welcome(Player& player, const Requests& requests);

// Before each request: the time that he has been here counts, and a new day may begin.
void countTime(Player& player, const Requests& requests);

// A guide of the tutorial ends when the player has done what it teaches: when its count grows with one of his requests.
struct Lesson {
    std::int32_t guide;
    std::int64_t count;
};
Lesson lessonOf(const Progress& own);
void followLesson(Player& player, const Lesson& before);

void sendMails(Player& player);
// Whoever it concerns hears it, or finds it at his next login. It gets its time and number.
void say(World& world, s2c_im_message_body message);
void sendApplicants(Player& player);
void sendDailyState(Player& player);
void sendTasks(Player& player);

} // namespace practice
