#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// The field of the sect war as the server tells of it: what lies there, who is near, and who carries what.
class WanXianData final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
