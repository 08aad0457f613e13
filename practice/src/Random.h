#pragma once

#include <cstdint>
#include <span>
#include <string>

namespace practice {

std::string hexadecimal(std::span<const unsigned char> bytes);
std::string randomText(); // 32 hexadecimal digits that nobody can guess
std::string randomCode(); // the six digits of an SMS code
std::int64_t randomNumber(std::int64_t from = 0, std::int64_t to = INT32_MAX); // `to` may come too
bool happens(std::int32_t percent);
void repeatRandomNumbers(); // from now on, they come in the same order in every run: for tests

} // namespace practice
