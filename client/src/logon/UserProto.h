#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The user agreement, read paragraph by paragraph.
class UserProto final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

protected:
    void onEnter() override;
};
