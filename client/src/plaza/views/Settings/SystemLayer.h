#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/logon/LoginService.h"

#include <functional>
#include <string>

// The system menu: how the game sounds, its help and agreement, the player's account, and the way out.
class SystemLayer final : public ViewBase {
public:
    // ExitClient leads back to the login, for another account.
    SystemLayer(Game& game, std::function<void()> ExitClient) : ViewBase(game), ExitClient(std::move(ExitClient)) {}

    void OnSlidedDown(double focusX, double focusY, int fingers) override;

protected:
    void onEnter() override;

private:
    void ShowLayer();
    void TouchUserProtoEvent();
    void TouchBindPhone();
    void onDialogAnswer(const std::string& text);
    void SaveAssounts(const std::string& account, const std::string& digest, const LoginReply& reply);

    const std::function<void()> ExitClient;
};
