#pragma once

#include "client/src/plaza/PlazaPagesViewBase.h"

// The user agreement, read paragraph by paragraph.
class UserProto final : public PlazaPagesViewBase {
public:
    explicit UserProto(Game& game) : PlazaPagesViewBase(game) { pagenum = 12; }

protected:
    void onEnter() override;
    void ShowLayer(Speak IsSpeak = Speak::Now, std::optional<SetItem> IsSelect = {}) override;
};
