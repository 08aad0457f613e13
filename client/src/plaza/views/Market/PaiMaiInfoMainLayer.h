#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct RuneListing;

// The runes that other players sell.
class PaiMaiInfoMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onActive() override { RenewMenu(); } // what he has looked at may have gone
    void onExit() override;

private:
    struct Order;
    static const std::array<Order, 3> orders;

    void ShowLayer(Speak IsSpeak); // from the first entry on
    Menu Entries();
    MenuEntry EntryOf(const RuneListing& listing);
    void ShowKylin();
    void ChangeOrder();

    std::int32_t ShowType1 = 0; // the only kind of runes that is listed; 0: all
    std::size_t ShowType2 = 0;  // the order
};
