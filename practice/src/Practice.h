#pragma once

#include "practice/src/LoginService.h"
#include "practice/src/UpdateService.h"

namespace practice {

struct PracticeOptions {
    std::uint16_t port = 0;
    std::filesystem::path accounts;  // the file that keeps them
    std::filesystem::path resources; // the folder that holds client/res
    LoginService::Print print;
};

// All the services that a client needs, for a player who tries it out on this machine.
class Practice {
public:
    explicit Practice(const PracticeOptions& options);

    void listAccounts();

    Accounts accounts;
    LoginService loginService;
    UpdateService updateService;
    Server server;

private:
    Answer answer(const Request& request);

    LoginService::Print print;
};

} // namespace practice
