#pragma once

#include "client/src/plaza/views/Rankings/RankKind.h"

// The list of any ranking. Where there are many places, more of them come as the player goes on.
class RankPagesLayer final : public PlazaViewBase {
public:
    RankPagesLayer(Game& game, const RankKind& kind) : PlazaViewBase(game), kind(kind) {}

    void onEnter() override;

private:
    bool AskForMore();

    const RankKind& kind;
};

// Asks for a ranking, and opens its list.
void OpenRanking(PlazaViewBase& screen, std::int32_t type);
