#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The social menu of the hub: the player's friends, and the places that he shares with others.
class CommunicationEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchXianMenEvent();
    void LeaveSect(const std::string& why);
};
