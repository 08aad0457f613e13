#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Heroes/HeroEntries.h"

#include <functional>
#include <optional>
#include <vector>

class YingjieLayer;

// Whom another screen lets the player choose, and what becomes of the chosen one.
struct HeroPicker {
    std::vector<std::int64_t> heroes;              // by id, in the order in which he hears them
    std::function<bool(std::int64_t id)> isPlaced; // of such a one he is asked whether he wants to place him anew
    std::function<void(std::int64_t id)> choose;   // once the list has closed
    HeroSource source = ownHeroes;
    std::string prompt{};                                            // said before the first one
    std::function<void(YingjieLayer& list, std::int64_t id)> goOn{}; // in place of `choose`: the list stays open below
};

// The list of heroes. The player's own leads to the menu of each of them; another screen's picker gives it the one whom
// he chooses.
class YingjieLayer final : public PlazaViewBase {
public:
    explicit YingjieLayer(Game& game);
    YingjieLayer(Game& game, HeroPicker picker);

    void onEnter() override;
    void onExit() override;

private:
    void TouchYingjieOperation(std::int64_t id);
    void choose(std::int64_t id);
    void hushArrival();

    const std::optional<HeroPicker> picker;
    const std::vector<std::int64_t> heroes; // he finds them in this order, however strong they become meanwhile
    std::optional<std::int32_t> arrived;    // the hero whose arrival may still be heard
};
