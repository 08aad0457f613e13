#pragma once

#include "practice/src/game/fight/Fighter.h"
#include "practice/src/game/fight/States.h"

#include <map>
#include <random>

namespace practice::fight {

enum class Side { Attacker, Defender };

constexpr Side against(Side side)
{
    return side == Side::Attacker ? Side::Defender : Side::Attacker;
}

// Something that lasts for a few of his turns: a state, or changed attributes.
struct Lasting {
    std::optional<std::int32_t> state;
    double AttributeSet::*column = nullptr;
    double strength = 0; // in percent, or the life that a wound costs each turn
    std::int32_t turns = 0;
    std::int32_t from = 0; // the id of who did it
    bool isNew = true;     // until the turn in which it came is over

    bool isOfWholeFight() const { return turns > 50; }
};

// A fighter in the midst of a fight.
struct Combatant : Fighter {
    Combatant(const Fighter& fighter, Side ownSide, std::size_t place, std::int32_t number)
        : Fighter(fighter), side(ownSide), position(place), id(number), life(fighter.attributes.hp)
    {
    }

    bool isAlive() const { return life > 0; }
    bool isInFront() const { return position < 3; }
    const Lasting* find(std::int32_t state) const;
    bool is(std::int32_t state) const { return find(state) != nullptr; }
    double get(double AttributeSet::*column) const; // as it is now
    void endTurn();

    Side side;
    std::size_t position;
    std::int32_t id;
    double life;
    double refilled = 0;     // of a sacred one
    bool isPrepared = false; // his magic weapon comes next
    bool hasActed = false;   // in this round
    std::int32_t turns = 0;
    std::map<std::int32_t, std::int32_t> ready; // the turn from which on a skill can be used again
    std::vector<Lasting> lasting;
};

class Chance {
public:
    explicit Chance(std::uint32_t seed) : numbers(seed) {}
    double upTo(double limit) { return limit * static_cast<double>(numbers()) / 4294967296.0; }
    bool is(double percent) { return upTo(100) < percent; }

private:
    std::mt19937 numbers;
};

} // namespace practice::fight
