#pragma once

#include "client/src/plaza/PlazaViewBase.h"

class SocialLayer;

// The player's private conversations, over the chat until he has chosen one. The buttons in the lower corners let him
// speak to a friend who has never written.
class SoundTransLayer final : public PlazaViewBase {
public:
    SoundTransLayer(Game& game, SocialLayer& chat) : PlazaViewBase(game), chat(chat) {}

    void onEnter() override;

    // These are the chat's own, but for the way back.
    void OnSignleLongPressed(double focusX, double focusY, int fingers) override;
    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    Menu conversations();
    void touchFriends();
    void talkTo(std::int32_t role_id);

    SocialLayer& chat;
    bool hasSlidAway = false; // from the button that he has touched last
};
