#pragma once

#include <string>

// The words of the game that a phone mishears when the player dictates.
namespace WronglyWord {

std::string Correct(std::string text);

} // namespace WronglyWord
