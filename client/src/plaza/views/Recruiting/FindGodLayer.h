#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Recruiting: the player visits an immortal who may join him, and draws the cards of heroes. A reminder opens it on
// the entry that it tells of.
class FindGodLayer final : public PlazaViewBase {
public:
    static constexpr int visitEntry = 1;
    static constexpr int drawEntry = 2;
    explicit FindGodLayer(Game& game, int SelectIndex = visitEntry) : PlazaViewBase(game), SelectIndex(SelectIndex) {}

    void onEnter() override;

private:
    void TouchVisit();
    void TouchOneDraw();
    void TouchTenDraw();

    void VisitGod();
    void Draw(std::int32_t type, std::string_view wait);
    void ShowCard(std::int32_t card);
    void ShowCards(const std::vector<std::int32_t>& cards, std::size_t next);

    const int SelectIndex;
};
