#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <string>

struct s2c_daily_vita_result;

// The player's own role: what he is and has. From here he changes his name and gender, and claims the day's gifts of
// stamina.
class PersonLayer final : public PlazaViewBase {
public:
    // A reminder opens it on the entry that it is about.
    static constexpr int genderEntry = 1, staminaEntry = 2;
    explicit PersonLayer(Game& game, int SelectIndex = 0) : PlazaViewBase(game), SelectIndex(SelectIndex) {}

    void onEnter() override;

private:
    void ShowLayer(int entry, const char* prompt = "");
    std::string levelText() const;
    std::string TiLiText() const;
    std::int64_t GetAndUpdataString() const;

    void TouchNickname();
    void ShuRuNiCheng();
    void TouchGender();
    void TouchTiLi();
    void OnTiLiResult(const s2c_daily_vita_result& answer);

    const int SelectIndex;
    std::int32_t TiLiState = 0; // the gift that was open when the player came, 1 to 3; 0 for none
};
