#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Takes one piece of an item from a player. Its only entry says what comes next: the item, the player's account, and
// then the removal.
class RemoveItemLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    std::string EntryText() const;
    void OnNumber(std::int64_t number);
    void TouchOrderListEvent();
    void FindRole();
    void Remove();

    std::int32_t ItemID = 0;
    std::int64_t UserID = 0;
    std::int32_t role_id = 0; // whose item it is; 0 until he has been found
};
