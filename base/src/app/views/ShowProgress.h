#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <cstdint>
#include <functional>
#include <string>

// Confirmed or not, the number is within the range that was given.
using ProgressAnswer = std::function<void(std::int32_t number, bool confirmed)>;

// Lets the player choose an amount: slides change it by 1, two fingers by 10, and a double tap opens the keypad. The
// answer comes once, after the chooser has closed.
void ShowProgress(ViewBase& context, const std::string& message, ProgressAnswer callback, std::int64_t minNum,
                  std::int64_t maxNum);
