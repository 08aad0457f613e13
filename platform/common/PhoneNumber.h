#pragma once

#include <string_view>

namespace platform {

// Whether digits are a phone number, which is read digit by digit, and not an amount of eleven figures: what stands
// before them names a number or an account.
inline bool isPhoneNumber(std::string_view digits, std::string_view before)
{
    const bool isName = before.empty() || before.ends_with("号") || before.ends_with("号：") ||
                        before.ends_with("号，") || before.ends_with("号为");
    return isName && digits.size() == 11 && digits[0] == '1' && digits[1] >= '3';
}

} // namespace platform
