#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <functional>
#include <string>

// Binds the player's role to his phone number, which a code sent to the phone proves. Without an account for that
// number he is led to its registration first.
class BindWxToPhone final : public PlazaViewBase {
public:
    BindWxToPhone(Game& game, std::function<void()> TouchBindPhone)
        : PlazaViewBase(game), TouchBindPhone(std::move(TouchBindPhone))
    {
    }

protected:
    void onEnter() override;

private:
    void ShowLayer();
    void askText(const std::string& title, std::int32_t longest, std::string BindWxToPhone::*text);
    void TouchSendCode();
    void TouchBind();

    const std::function<void()> TouchBindPhone;
    std::string Phone;
    std::string Code;
};
