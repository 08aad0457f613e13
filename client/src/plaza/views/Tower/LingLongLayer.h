#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The tower: a higher floor to open, the heroes who practise there, and the positions that await one.
class LingLongLayer final : public PlazaViewBase {
public:
    // A reminder opens it on the position that it is about.
    explicit LingLongLayer(Game& game, std::int32_t select_index = 0) : PlazaViewBase(game), select_index(select_index)
    {
    }

    void onEnter() override;

private:
    std::string FloorText() const;
    void TouchFloor();
    void TouchPosition(std::int32_t position);
    void SendHero(std::int32_t position);
    void AskToQuit(std::int32_t position);
    void Quit(std::int32_t position);

    const std::int32_t select_index;
};

// Opens it once the server has told how things stand there.
void EnterLingLong(PlazaViewBase& screen, std::int32_t select_index = 0);
