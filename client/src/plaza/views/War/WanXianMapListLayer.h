#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/WarField.h"

// What the player finds within a step of his place on the field of the sect war: charts and orbs to pick up, and others
// to fight, or to hand on to what he carries.
class WanXianMapListLayer final : public PlazaViewBase {
public:
    explicit WanXianMapListLayer(Game& game);

    void onEnter() override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek = Speak::Now) override;

private:
    Menu Entries();
    MenuEntry ObjectEntry(const SectWarObjectRecord& object);
    MenuEntry RoleEntry(const SectWarNearbyRecord& near, const SectWarRoleRecord& role);
    void TouchPickUp(std::int32_t perfab_id);
    void TouchTransfer(std::int32_t role_id);
    void TouchChallenge(std::int32_t role_id);

    const WarField& field;
    SectWarObjectRecord heard; // where he stands; without a type if that is a player
};
