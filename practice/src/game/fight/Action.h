#pragma once

#include "practice/src/game/fight/Combatant.h"

namespace practice::fight {

// What one fighter does in his turn: whom it reaches, what it does to them, and how it is told.
class Action {
public:
    // `own` is the side of the player who will hear of it.
    Action(std::vector<Combatant>& present, Combatant& actor, Chance& chance, Side own);

    void sufferWounds();
    void use(const Learned& learned);

    std::string tell(std::string_view deed) const;

    std::vector<std::int32_t> fallen; // in this order

private:
    // What has happened to one fighter.
    struct Mark {
        const Combatant* who;
        double lost = 0;
        double gained = 0;
        std::vector<std::string> words;
        bool isSummedUp = false; // his damage is told with that of the others
    };

    std::vector<Combatant*> targets(const prop_data::SkillAct& act);
    void apply(const prop_data::SkillEffect& effect, std::int32_t level, Combatant& target);
    void strike(Combatant& target, bool isSpell, double percent, double drainPercent);
    void hurt(Combatant& target, double life);
    void heal(Combatant& target, double life);
    void put(Combatant& target, Lasting change);
    void cleanse(Combatant& target);
    Mark& markOf(const Combatant& target);

    std::string sumUp(std::vector<Mark>& told) const;
    static std::string wordsOf(const Mark& mark);
    std::string nameOf(const Combatant& fighter) const;
    std::string namesOf(const std::vector<const Combatant*>& whom, bool areEnemiesNamed) const;

    std::vector<Combatant>& present;
    Combatant& actor;
    Chance& chance;
    Side own;
    std::vector<Mark> marks;
};

} // namespace practice::fight
