#pragma once

#include "client/src/logon/PhoneCodeLayer.h"

// The other phone. Its code carries the exchange or the transfer out.
class ChangeAccounts_2 final : public PhoneCodeLayer {
public:
    ChangeAccounts_2(Game& game, const TransSmsCode& role);

private:
    void OnGetCode() override;
    void OnNext() override;
};
