#pragma once

#include "practice/src/Accounts.h"
#include "practice/src/Server.h"
#include "practice/src/SmsCodes.h"

#include <optional>

namespace practice {

// The login service and the account service: versions, servers, accounts, new roles, and roles that change phones.
class LoginService {
public:
    LoginService(Accounts& accounts, Print print) : accounts(accounts), codes(std::move(print)) {}

    std::optional<Answer> answer(const Request& request); // nothing for a path that it does not know

private:
    Answer version(const Request& request);
    Answer servers(const Request& request);
    Answer login(const Request& request);
    Answer enrollPhone(const Request& request);
    Answer enroll(const Request& request);
    Answer weChat(const Request& request);
    Answer modifyPassword(const Request& request);
    Answer resetPassword(const Request& request);
    Answer renameAccount(const Request& request);
    Answer createRole(const Request& request);
    Answer sendSmsCode(const Request& request);
    Answer moveRole(const Request& request);

    Answer welcome(Account& account, std::int32_t server_id, std::uint16_t port);

    Accounts& accounts;
    SmsCodes codes;
};

} // namespace practice
