#pragma once

#include "client/src/logon/PhoneCodeLayer.h"

// The phone whose role moves. Once its code has been checked, the other phone's turn comes.
class ChangeAccounts_1 final : public PhoneCodeLayer {
public:
    ChangeAccounts_1(Game& game, const TransSmsCode& role);

private:
    void OnGetCode() override;
    void OnNext() override;

    NodePointer<ViewBase> otherPhone;
};
