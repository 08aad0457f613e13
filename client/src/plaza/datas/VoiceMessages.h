#pragma once

#include "client/src/plaza/models/StoreSubject.h"

// What others have said with their own voices, played one after the other.
class VoiceMessages final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;
};
