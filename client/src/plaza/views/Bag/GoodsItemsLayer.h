#pragma once

#include "client/src/plaza/PlazaViewBase.h"

class GoodsItemsLayer;

// What a list offers, as the screen that opens it wants it.
struct GoodsMode {
    std::string whenEmpty;                              // said in place of a list without entries
    std::function<Menu(GoodsItemsLayer& list)> entries; // with the id of what each of them tells of as its key
    std::string prompt{};                               // said before the first entry
};

// A list of things that the player owns. What is listed, and what a slide up does with it, is the mode's.
class GoodsItemsLayer final : public PlazaViewBase {
public:
    // A reminder opens it on the item that it is about.
    GoodsItemsLayer(Game& game, GoodsMode mode, std::int32_t item_id = 0)
        : PlazaViewBase(game), mode(std::move(mode)), item_id(item_id)
    {
    }

    void onEnter() override;
    void onActive() override;

private:
    const GoodsMode mode;
    const std::int32_t item_id;
};
