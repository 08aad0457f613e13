#pragma once

#include <span>
#include <string>

namespace practice {

std::string hexadecimal(std::span<const unsigned char> bytes);
std::string randomText(); // 32 hexadecimal digits that nobody can guess
std::string randomCode(); // the six digits of an SMS code

} // namespace practice
