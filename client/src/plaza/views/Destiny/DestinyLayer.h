#pragma once

#include "client/src/plaza/views/Arena/ArenaViewBase.h"

// The Destiny arena: the player buys his entry for the day, sees to his heroes, and signs up. Until his heroes are
// ready, nothing else is open to him here.
class DestinyLayer final : public ArenaViewBase {
public:
    using ArenaViewBase::ArenaViewBase;

    void onEnter() override;

private:
    Menu Entries();
    std::string RecordText() const;
    bool HasToPrepare() const;
    void PrepareHeroes();
    void AskHowFar();
    void TouchBuyEntry();
    void TouchSetArray();
    void TouchBans();
    void TouchReroll();

    std::string rules;
};
