#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/external/MultiPlatform.h"
#include "client/src/logon/LoginService.h"

// Who has been let in, and with which password digest.
using Entered = std::function<void(const std::string& account, const std::string& digest, const LoginReply& reply)>;

// Whether a screen still waits for what it waits for now. Once the player has been let go, he may try another account,
// and what comes of the first one would be told of the second.
std::function<bool()> stillAwaited(const ViewBase& screen);

// For the answer that the screen waits for.
template <class Answer>
auto whileAwaited(const ViewBase& screen, Answer answer)
{
    return screen.whileHere([isAwaited = stillAwaited(screen), answer = std::move(answer)](const auto& reply) {
        if (isAwaited())
            answer(reply);
    });
}

// What a screen does with the answer to a login that it waits for: a refusal is spoken, a success goes on.
LoginService::Answer OnHttpResult(ViewBase& screen, const std::string& account, const std::string& digest,
                                  Entered entered);

// Logs in or registers, as the player has asked for in an account dialog.
void enterAccount(ViewBase& screen, const AccountAnswer& typed, Entered entered);
