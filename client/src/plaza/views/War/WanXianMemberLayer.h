#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <set>

// Who fights for the sect in this war, each with his team.
class WanXianMemberLayer final : public PlazaViewBase {
public:
    WanXianMemberLayer(Game& game, std::set<std::int32_t> online) : PlazaViewBase(game), online(std::move(online)) {}

    void onEnter() override;

private:
    const std::set<std::int32_t> online; // of the sect's members
};
