#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Who leads in one direction: the player appoints one of his heroes, or dismisses the leader.
class ExBuffDetailLayer final : public PlazaViewBase {
public:
    // From 0: east, south, west, north.
    ExBuffDetailLayer(Game& game, std::size_t Type);

    void onEnter() override;

private:
    void ShowLayer(const char* prompt);
    void TouchAppoint(std::int32_t hero_id);
    void Set(std::int32_t type, std::int32_t hero_id, const char* success);

    const std::size_t Type;
    const std::vector<std::int32_t> heroes; // he finds them in this order, whomever he appoints meanwhile
};
