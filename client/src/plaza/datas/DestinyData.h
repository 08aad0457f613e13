#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// The player's day in the Destiny arena: the heroes that he picked, what he made of them, and how far he has come.
class DestinyData final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
