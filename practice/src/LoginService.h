#pragma once

#include "practice/src/Accounts.h"
#include "practice/src/Server.h"

#include <optional>

namespace practice {

// The login service and the account service: versions, servers, accounts, new roles, and roles that change their
// phone. It prints the SMS codes that a player would get on his phone.
class LoginService {
public:
    using Print = std::function<void(std::string_view)>;

    LoginService(Accounts& accounts, Print print) : accounts(accounts), print(std::move(print)) {}

    std::optional<Answer> answer(const Request& request); // nothing for a path that it does not know

private:
    Answer version(const Request& request);
    Answer servers(const Request& request);
    Answer login(const Request& request);
    Answer enroll(const Request& request);
    Answer weChat(const Request& request);
    Answer modifyPassword(const Request& request);
    Answer resetPassword(const Request& request);
    Answer renameAccount(const Request& request);
    Answer createRole(const Request& request);
    Answer sendSmsCode(const Request& request);
    Answer moveRole(const Request& request);

    Answer welcome(Account& account, std::int32_t server_id, std::uint16_t port);
    void sendCode(const std::string& mobile);

    Accounts& accounts;
    Print print;
    std::map<std::string, std::string> codes; // by phone number
};

} // namespace practice
