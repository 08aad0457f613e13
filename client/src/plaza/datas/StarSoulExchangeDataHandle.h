#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// The star souls that the player wants and those that he gives for them.
class StarSoulExchangeDataHandle final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
