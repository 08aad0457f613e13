#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <cstdint>
#include <functional>
#include <string>

// An item or a currency, by the ids that rewards have too, and how much of it.
struct Price {
    std::int32_t id = 0;
    std::int64_t num = 0;
};

// Whether the player has as much; if not, he hears of what he has too little.
bool HasEnough(Game& game, const Price& price);

// A spoken question; `agree` is done if the player confirms.
void AskToConfirm(ViewBase& screen, const std::string& question, std::function<void()> agree,
                  std::function<void()> decline = {});

// A spoken question before something is paid or used up. What the player has is looked at when he confirms.
void AskToSpend(ViewBase& screen, const std::string& question, const Price& price, std::function<void()> spend,
                std::function<void()> decline = {});

// How many of what he has the player wants to give. Of a single one he only hears the question; `amount` names what he
// chooses otherwise, such as "使用数量".
void AskAmount(ViewBase& screen, const std::string& question, const std::string& amount, std::int64_t most,
               std::function<void(std::int32_t num)> give);
