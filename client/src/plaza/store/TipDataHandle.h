#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <cstdint>
#include <set>
#include <string>
#include <vector>

// Something that the player could do now.
struct TipItem {
    std::int32_t type = 0; // ENUM.TIPTYPE
    std::string TipString;
    std::int32_t ID = 0;         // of the hero, card, task or position that it is about, or the kind of land
    std::int32_t EquipIndex = 0; // which of a hero's pieces of equipment, from 0, or which plot of the land

    std::int64_t key() const;
};

// Reminds the player of what awaits him, once he has learnt the game. The reminders always tell of things as they are
// now; a chime says that there is a new one.
class TipDataHandle final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;

    void OnInitData() override { announced.clear(); }
    void OnStartTip(); // the session has begun
    // What they tell of may have changed on a screen that has closed (ENUM.REQ_TYPE).
    void AskAgain(std::int32_t kind) const;

    // In the order in which the player hears them.
    std::vector<TipItem> TipItems() const;
    std::int32_t onGetTipNum() const { return static_cast<std::int32_t>(TipItems().size()); }

    void onOpenCard(std::int32_t card_id); // he has seen it, and is never reminded of it again

private:
    void FlushTip();
    bool isReminding(std::int32_t card_id) const;

    std::set<std::int64_t> announced;
};
