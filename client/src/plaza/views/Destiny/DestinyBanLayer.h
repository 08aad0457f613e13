#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The vote on who is banned from the Destiny arena next week.
class DestinyBanLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchChoose();
    void TouchVote(std::int32_t hero_id);
};

// How the vote stands, and what comes of it.
MenuEntry VoteRanking(PlazaViewBase& screen);
MenuEntry BanRules(Game& game, const std::string& lead);
