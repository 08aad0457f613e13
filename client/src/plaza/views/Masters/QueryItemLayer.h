#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Asks the server whether a player has so much of an item.
class QueryItemLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchSendMailEvent();

    std::string game_id, item_id, num = "1";
};
