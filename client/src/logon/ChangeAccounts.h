#pragma once

#include "client/src/logon/LoginService.h"
#include "client/src/plaza/PlazaViewBase.h"

// Moves roles between two phones: the player hears what it means, and chooses the server and the way.
class ChangeAccounts final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

protected:
    void onEnter() override;

private:
    void OnSelectServer();
    void OnSelectType(TransSmsCode::Type ChangeType);

    std::int32_t QuFu = 1;
};
