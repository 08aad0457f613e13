#pragma once

#include "practice/src/LoginService.h"
#include "practice/src/UpdateService.h"
#include "practice/src/game/GameServer.h"

namespace practice {

struct PracticeOptions {
    std::uint16_t port = 0;
    std::filesystem::path accounts;    // the file that keeps them
    std::filesystem::path resources;   // the folder that holds client/res
    std::chrono::seconds pushes{0};    // how often something happens by itself; 0: never
    std::optional<std::int64_t> begin; // what time it is at the start; else the machine's own
    Print print;
};

// The time in the game, which counts its days in one zone.
class GameClock final : public platform::Clock {
public:
    static constexpr std::int32_t zone = 8 * 3600;

    explicit GameClock(std::optional<std::int64_t> begin);

    platform::Microseconds steady() const override;
    std::int64_t wall() const override;
    std::int32_t zoneOffset(std::int64_t) const override { return zone; }

private:
    std::int64_t ahead = 0; // of the machine's own
};

// All the services that a client needs, for a player who tries it out on this machine.
class Practice {
public:
    explicit Practice(const PracticeOptions& options);

    void listAccounts();
    void serve(std::chrono::milliseconds time);

    Accounts accounts;
    LoginService loginService;
    UpdateService updateService;
    GameClock clock;
    GameServer gameServer;
    Server server;

private:
    Answer answer(const Request& request);

    Print print;
    std::chrono::seconds pushes;
    platform::Microseconds nextPush;
};

} // namespace practice
