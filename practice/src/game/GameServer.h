#pragma once

#include "practice/src/game/Requests.h"

namespace practice {

class Visit;

// The game server: it lets a player in, answers what his client asks, and keeps what comes of it.
class GameServer {
public:
    // Requests that it doesn't know are printed.
    GameServer(Accounts& accounts, prop_data::TableFiles tables, const platform::Clock& clock, Print print);

    std::unique_ptr<Host> welcome(Connection& connection);
    // The world goes on, whoever is here. To be called while the server waits, as often as one likes.
    void step();
    // One of a few things that happen without the player's doing comes to everybody who is here.
    void push();

private:
    friend Visit;

    World world;
    Requests requests;
    Print print;
    std::size_t pushes = 0;
};

} // namespace practice
