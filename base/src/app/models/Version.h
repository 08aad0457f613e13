#pragma once

#include "base/src/Game.h"

#include <optional>

// Remembers which version the resource files in the writable folder have.
class Version {
public:
    explicit Version(Game& game) : game(game) {}

    std::optional<int> getResVersion() const;
    void setResVersion(int version);
    bool isSaved() const { return !unsaved; }

private:
    Game& game;
    std::optional<int> unsaved; // the disk takes nothing, and this run goes by what it knows
};
