#pragma once

#include "client/src/external/MultiPlatform.h"
#include "client/src/logon/LoginService.h"

class ViewBase;

// Who has been let in, and with which password digest.
using Entered = std::function<void(const std::string& account, const std::string& digest, const LoginReply& reply)>;

// What a screen does with the answer to a login that it waits for: a refusal is spoken, a success goes on.
LoginService::Answer OnHttpResult(ViewBase& screen, const std::string& account, const std::string& digest,
                                  Entered entered);

// Logs in or registers, as the player has asked for in an account dialog.
void enterAccount(ViewBase& screen, const AccountAnswer& typed, Entered entered);
