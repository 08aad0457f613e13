#pragma once

#include "platform/scripted/Files.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/GameServer.h"

namespace practice {

// One run of the game server on the file that a folder keeps. Its only account has a role in mid-game, and the token
// "token".
struct Evening {
    static constexpr std::string_view account = "13800000001";
    static constexpr std::string_view digest = "e10adc3949ba59abbe56e057f20f883e"; // of 123456

    Evening(const std::filesystem::path& folder, const platform::Clock& clock, const Print& print)
        : accounts(folder / "practice.json"), server(accounts, {scripted::shippedTable, print}, clock, print)
    {
        if (accounts.all().empty()) {
            const Tables tables({scripted::shippedTable, print});
            accounts.addRole({.account_id = accounts.add(account, digest).account_id,
                              .server_id = 1,
                              .nickname = "云中子",
                              .progress = seasonedRole(tables, {clock.wall(), clock})});
        }
        accounts.find(account)->token = "token";
    }

    Accounts accounts;
    GameServer server;
};

// The client's end of a game connection, without a socket.
struct ClientEnd final : Connection {
    explicit ClientEnd(GameServer& server) : host(server.welcome(*this)) {}
    void send(std::string frame) override { frames.push_back(std::move(frame)); }
    void close() override { isClosed = true; }

    std::vector<std::string> frames; // that the client has not received yet
    bool isClosed = false;
    std::unique_ptr<Host> host;
};

} // namespace practice
