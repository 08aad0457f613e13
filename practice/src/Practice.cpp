#include "practice/src/Practice.h"

#include "platform/Platform.h"

#include <fmt/format.h>

namespace practice {

namespace {

// Known to everyone, like the accounts themselves: they open nothing but this machine's own practice server.
constexpr std::string_view firstPassword = "123456";

void addFirstAccounts(Accounts& accounts)
{
    const std::string digest = platform::md5(firstPassword);
    const std::int32_t withRole = accounts.add("13800000001", digest).account_id;
    accounts.add("13800000002", digest);
    accounts.addRole({.account_id = withRole, .server_id = 1, .nickname = "云中子"});
    accounts.save();
}

} // namespace

Practice::Practice(const PracticeOptions& options)
    : accounts(options.accounts), loginService(accounts, options.print), updateService(options.resources),
      server(options.port, [this](const Request& request) { return answer(request); }, {}), print(options.print)
{
    if (accounts.all().empty())
        addFirstAccounts(accounts);
}

Answer Practice::answer(const Request& request)
{
    if (std::optional<Answer> answer = loginService.answer(request))
        return *answer;
    return updateService.answer(request).value_or(Answer{.status = 404});
}

void Practice::listAccounts()
{
    const std::string digest = platform::md5(firstPassword);
    for (const Account& account : accounts.all()) {
        const Role* role = accounts.findRole(account.account_id, 1);
        print(fmt::format("  {}, {}, {}", account.name,
                          Accounts::isPassword(account, digest) ? fmt::format("password {}", firstPassword)
                                                                : "with a password of your own",
                          role ? "plays " + role->nickname : "without a role on server 1"));
    }
}

} // namespace practice
