#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <array>
#include <optional>

// The tools of those who run the game. What they send is heard as sent: the server does it or not, and mostly doesn't
// answer.
class ManagerLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    Menu Tools();
    void ShowTool(int Num_H, std::function<Menu()> entries);
    void TouchOrderEvent();
    void TouchOprtEvent();
    void TellSent(bool isSent);

    std::array<std::optional<std::int32_t>, 3> command; // for one player: his ID, and two numbers that the server knows
};

// What is heard when one of the tools opens.
void PlayToolSound(Game& game);
