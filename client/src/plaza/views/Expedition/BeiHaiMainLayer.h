#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The expedition to the northern sea. The player first says how hard it is to be. Then he sends his heroes against one
// rebel after the other, and hears at once what has come of it.
class BeiHaiMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void Begin(Speak speak);
    void ShowDifficulties(Speak speak);
    void TouchDifficulty(std::int32_t difficulty);
    void ShowLayer(const BindOptions& options);
    void ShowAgain(const char* prompt = "");
    void ShowHeroes();
    void expeditionChallenge(std::int32_t hero_id, const std::string& hero = ""); // without a name, all of them
    void TellFight(const std::string& fight, const std::string& won);
    void TouchReset();
};
