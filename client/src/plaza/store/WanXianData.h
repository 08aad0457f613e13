#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "client/src/plaza/store/StoreSubject.h"
#include "client/src/plaza/store/WarField.h"
#include "client/src/plaza/store/WarTeams.h"

// The sect war as the server tells of it: the field, and the teams that the player's own sect sends there.
class WanXianData final : public StoreSubject {
public:
    static constexpr std::int32_t battleType = 8; // of s2c_battle_start

    explicit WanXianData(Store& store);

    void OnInitData() override;

    WarField Field;
    WarTeams Teams;
    s2c_club_battle_get_rank Ranks; // when he last asked
    Slot<const WarNews&> OnNews;    // the map's

private:
    template <class Message, class Push = Message>
    void Follow(Store& store)
    {
        store.Pushes.Keep<Message>([this](const Push& push) {
            if (Field.IsRunning())
                OnNews(Field.Apply(push));
        });
    }
};
