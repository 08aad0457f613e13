#pragma once

#include "client/src/network/messages/Battle.h"
#include "client/src/prop_data/szCurList.h"

// One position of a side, as the server told it last. Who has fallen and gone from the field can still be named.
struct BattleFighter : FighterState {
    bool isOnField = false;
    double LastNuQi = 0;          // his rage before
    bool canReleaseFaBao = false; // his magic weapon waits for the player's order
};

// Both sides of a battle, by position: front left, middle and right, then the back row.
class BattleSides {
public:
    using Side = std::array<BattleFighter, 6>;

    BattleSides(const szCurList& tables, bool isAttacker) : tables(tables), isAttacker(isAttacker) {}

    void Read(std::string_view heros_info); // a text that does not fit changes nothing
    // Whose magic weapons are ready now. Gives the heroes who have just gathered the rage for theirs.
    std::vector<std::int32_t> FindWeapons();

    const BattleFighter* Find(std::int32_t brole_id) const; // the player's side first; null for nobody
    bool IsMine(const BattleFighter* fighter) const;
    std::string Describe(const Side& side, std::size_t position) const;

    Side mine;
    Side enemy;

private:
    const szCurList& tables;
    const bool isAttacker;
};
