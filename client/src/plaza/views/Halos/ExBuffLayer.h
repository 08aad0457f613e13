#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The leaders of the four directions: heroes who each strengthen all others by their own progress.
class ExBuffLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    std::string State(std::size_t pos) const;
};
