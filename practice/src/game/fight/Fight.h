#pragma once

#include "practice/src/game/fight/Combatant.h"
#include "practice/src/game/fight/Course.h"

namespace practice::fight {

class Action;

struct Sides {
    LineUp attackers;
    std::vector<LineUp> defenders; // one after the other; a campaign has up to three such waves
    Side own = Side::Attacker;     // the player's, whose magic weapons wait for his word
    std::int32_t rounds = 20;      // within which the attackers must win
};

// One fighter's turn, as the player is told of it.
struct Step {
    std::int32_t actor = 0;
    std::int32_t skill = 0; // 0 for none
    std::vector<std::int32_t> fallen;
    std::int32_t round = 0; // the first is 0, as is the first wave
    std::int32_t wave = 0;
    std::string report;
};

struct Outcome {
    bool attackersWon = false;
    std::int32_t attackersFallen = 0;
    std::int32_t defendersFallen = 0; // of the last wave
    double damage = 0;                // that the defenders have taken
    Course course;

    std::int32_t stars(Side side) const; // 0 for who has lost, else 3 but for the fallen
};

// A fight of two sides, turn by turn: the fastest acts first, and does the best that he can.
class Fight {
public:
    Fight(const Sides& sides, std::uint32_t seed);
    Fight(const Sides& sides, const Course& before); // again, whatever is ordered now

    std::optional<Step> next(); // nothing once it is over
    bool isOver() const;
    Outcome outcome() const;

    void setAutomatic(bool isOn);
    void prepareWeapon(std::int32_t id); // it is released in the fighter's next turn, if he has the rage

    const std::vector<Combatant>& fighters() const { return present; } // of both sides, the fallen included

private:
    void order(std::int32_t weapon);
    void obey(const Course::Order& order);
    void bringWave();
    void beginRound();
    Combatant* nextActor();
    bool stands(Side side) const;
    Step take(Combatant& actor);
    std::string perform(Action& action, Combatant& actor, const Learned& chosen);
    const Learned* choose(const Combatant& actor) const;
    bool firesWeapon(const Combatant& actor) const;

    std::vector<LineUp> waves;
    Side own;
    std::int32_t rounds;
    bool isAutomatic = false; // his weapons don't wait
    Course course;
    bool isAgain = false;
    std::int32_t steps = 0; // so far
    Chance chance;
    std::vector<Combatant> present;
    std::int32_t round = 0;
    std::int32_t wave = 0;
    std::int32_t lastId = 0;
    double damageOfWavesBefore = 0;
};

} // namespace practice::fight
