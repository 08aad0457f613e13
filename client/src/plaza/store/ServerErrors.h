#pragma once

#include "client/src/plaza/store/StoreSubject.h"

// The server refuses something, or ends the session: the player hears why, and no longer waits. Codes from 10000 up
// answer a request, and belong to the screen that made it.
class ServerErrors final : public StoreSubject {
public:
    explicit ServerErrors(Store& store);
};
