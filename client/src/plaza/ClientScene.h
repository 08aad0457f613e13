#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The hub: the main menu, from which a player who has logged in reaches the whole game. It opens the connection to the
// game server, and its entries come one after another as the player learns the game.
class ClientScene final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

    // Back to the login, to play with another account.
    void ExitClient();

protected:
    void onExit() override;
    bool takesGesture(Gesture event, double x, double y, int fingers) override;

private:
    struct Entry;
    static const Entry entries[];

    void AwaitSession();
    void giveUpLoading();
    void onInit();
    void onLoggedIn();
    void ShowLayer();
    void TouchEntry(const Entry& entry);
    void onBackground(bool isBack);

    std::shared_ptr<void> hush; // while the player has left the program
};
