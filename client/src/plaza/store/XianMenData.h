#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "client/src/plaza/rules/SectRules.h"
#include "client/src/plaza/store/StoreSubject.h"

// The player's sect, as the server described it last. Without one `club_id` is 0.
class XianMenData final : public StoreSubject, public s2c_club_info {
public:
    static constexpr std::int32_t contribution = 51; // an item, which donations earn

    explicit XianMenData(Store& store);

    void OnInitData() override { setServerData({}); }
    // At the start of a session. The halos follow, and what the sect has said meanwhile.
    void askServer();
    void setServerData(const s2c_club_info& info); // its halls strengthen the heroes
    void BeginDay() override;                      // he may donate, and choose a beast to fight

    bool May(SectRight right) const { return ::May(power, right); }

    Slot<const std::string&> Expelled; // the player is to be told so where he is then

private:
    void beExpelled(const std::string& reason);

    bool isAsking = false;
};
