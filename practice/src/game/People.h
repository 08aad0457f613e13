#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace practice {

struct Tables;

// Somebody who lives in the world beside the players. His heroes are those of fight::musterRival.
struct Person {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    std::int32_t gender = 1; // 1 male, 2 female
    bool isHere = false;

    // Who isn't too far below him finds a friend in him.
    bool likes(std::int32_t otherLevel) const { return level <= otherLevel + 20; }
};

std::span<const Person> neighbours(); // the few whom a player comes to know
std::span<const Person> rivals();     // three hundred with whom he measures himself, the strongest first
const Person* findPerson(std::int32_t role_id);
double powerOf(const Tables& tables, const Person& person);

inline constexpr const char* spokenAnswer = "spoken-answer"; // the voice message of those who don't like to type

} // namespace practice
