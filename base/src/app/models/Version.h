#pragma once

#include "base/src/Game.h"

#include <optional>

// Remembers which version the resource files in the writable folder have.
class Version {
public:
    explicit Version(Game& game) : game(game) {}

    std::optional<int> getResVersion() const;
    void setResVersion(int version);

private:
    Game& game;
};
