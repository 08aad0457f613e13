#include "practice/src/Practice.h"

#include "platform/Platform.h"
#include "platform/common/WholeFile.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"

#include <fmt/format.h>

namespace practice {

namespace {

// Known to everyone, like the accounts themselves: they open nothing but this machine's own practice server.
constexpr std::string_view firstPassword = "123456";

void addFirstAccounts(Accounts& accounts, Progress progress)
{
    const std::string digest = platform::md5(firstPassword);
    const std::int32_t withRole = accounts.add("13800000001", digest).account_id;
    accounts.add("13800000002", digest);
    accounts.addRole({.account_id = withRole, .server_id = 1, .nickname = "云中子", .progress = std::move(progress)});
    accounts.save();
}

prop_data::TableFiles tableFiles(const PracticeOptions& options)
{
    const auto read = [folder = options.resources / "client/res/prop_data"](std::string_view table) {
        return platform::readWhole(folder / fmt::format("{}.json", table)).value_or("");
    };
    return {.read = read, .report = options.print};
}

} // namespace

GameClock::GameClock(std::optional<std::int64_t> begin)
{
    if (begin)
        ahead = *begin - wall();
}

platform::Microseconds GameClock::steady() const
{
    return std::chrono::duration_cast<platform::Microseconds>(std::chrono::steady_clock::now().time_since_epoch());
}

std::int64_t GameClock::wall() const
{
    return std::chrono::system_clock::to_time_t(std::chrono::system_clock::now()) + ahead;
}

Practice::Practice(const PracticeOptions& options)
    : accounts(options.accounts), loginService(accounts, options.print), updateService(options.resources),
      clock(options.begin), gameServer(accounts, tableFiles(options), clock, options.print),
      server(
          options.port, [this](const Request& request) { return answer(request); },
          [this](Connection& connection) { return gameServer.welcome(connection); }),
      print(options.print), pushes(options.pushes), nextPush(clock.steady() + pushes)
{
    if (accounts.all().empty())
        addFirstAccounts(accounts, seasonedRole(Tables(tableFiles(options)), {clock.wall(), clock}));
}

void Practice::serve(std::chrono::milliseconds time)
{
    server.wait(time);
    gameServer.step();
    if (pushes.count() == 0 || clock.steady() < nextPush)
        return;
    nextPush = clock.steady() + pushes;
    gameServer.push();
}

Answer Practice::answer(const Request& request)
{
    if (std::optional<Answer> answer = loginService.answer(request))
        return *answer;
    const bool isVoice = request.path == fmt::format("/download/{}", spokenAnswer);
    const Request recording{.path = "/update/client/res/sound/social/neighbour.mp3"};
    return updateService.answer(isVoice ? recording : request).value_or(Answer{.status = 404});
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
