#pragma once

#include "client/src/plaza/rules/yl/ServerTime.h"
#include "client/src/prop_data/SharedRows.h"
#include "practice/src/game/World.h"

namespace practice {

// A player while one of his requests is answered, or while others do something to him. Whatever changes of his level,
// money, heroes and items, his client hears of it before the next message, or in that message, if it has a `refresh`.
class Player {
public:
    Player(World& world, Role& role, Presence* presence)
        : world(world), tables(world.tables), role(role), own(role.progress), presence(presence)
    {
    }

    bool isHere() const { return presence; }

    yl::ServerTime time() const { return {world.clock.wall(), world.clock}; }
    std::int32_t now() const { return world.now(); }
    bool hasStruck(std::int32_t hour) const; // since his last request
    s2c_role_info info() const;

    // One message, or a list of them.
    void send(const auto& message)
    {
        tellChanges();
        if (presence)
            presence->line.send(message);
    }
    // His client says any text that comes as a refusal.
    void tell(std::string_view text) { send(s2c_error{.msg = std::string(text)}); }
    void refuse(std::string_view reason) { tell(reason); }
    std::string refresh(); // what has changed since the client last heard
    void tellChanges();

    s2c_role_hero* hero(std::int32_t id) const; // null if he has no such one
    // An item, or one of the currencies and counters that stand for one below 100.
    std::int64_t has(std::int32_t product) const;
    void gain(std::int32_t product, std::int64_t num);
    void gain(const std::vector<RewardEntry>& reward);
    void train(s2c_role_hero& hero, std::int64_t experience);
    bool pay(std::int32_t product, std::int64_t num); // false, and refused, if he has less

    World& world;
    const Tables& tables;
    Role& role;
    Progress& own;

private:
    void gainExperience(std::int64_t num);
    KnownRows rows() const;

    Presence* presence; // null while he is elsewhere
};

double powerOf(const Player& player, const s2c_role_hero& hero); // as his client tells it
double teamPower(const Player& player);                          // of his five strongest heroes

} // namespace practice
