#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/rules/SectRules.h"

#include <optional>

// What there is to know of a sect. In his own one, the player may have the right to change its words.
class XianMenInfoDetailLayer final : public PlazaViewBase {
public:
    XianMenInfoDetailLayer(Game& game, std::optional<SectListEntry> other = {})
        : PlazaViewBase(game), other(std::move(other))
    {
    }

    void onEnter() override;

private:
    const SectListEntry& Sect() const;
    void ShowHalls(std::span<const SectHall> halls);

    const std::optional<SectListEntry> other; // than his own
};
