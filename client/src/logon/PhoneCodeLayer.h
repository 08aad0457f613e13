#pragma once

#include "client/src/logon/LoginService.h"
#include "client/src/plaza/PlazaViewBase.h"

#include <string>

// One phone's half of moving a role: its number, and the code that is sent to it.
class PhoneCodeLayer : public PlazaViewBase {
protected:
    // The name of the entry that takes the number, and of the one that goes on.
    PhoneCodeLayer(Game& game, std::string phoneName, std::string nextName, TransSmsCode role);

    void onEnter() override;

    virtual void OnGetCode() = 0;
    virtual void OnNext() = 0;
    // Takes one step at the service. A refusal is spoken, and the player stays where he is.
    void request(TransSmsCode::Step step, std::function<void()> succeeded);

    TransSmsCode role; // what is known of the move so far
    std::string Phone;
    std::string Code;

private:
    void askText(const std::string& title, std::int32_t longest, std::string PhoneCodeLayer::*text);

    const std::string phoneName;
    const std::string nextName;
    LoginService service{game};
};
