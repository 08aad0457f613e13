#pragma once

#include "client/src/plaza/views/Arena/ArenaViewBase.h"

// The ZhenMing arena, where the player fights others with his own heroes.
class ZhenMingLayer final : public ArenaViewBase {
public:
    using ArenaViewBase::ArenaViewBase;

    void onEnter() override;

private:
    Menu Entries();

    std::string rules;
};
