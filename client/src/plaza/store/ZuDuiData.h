#pragma once

#include "client/src/network/messages/Contest.h"
#include "client/src/plaza/store/HeroPoints.h"
#include "client/src/plaza/store/TeamDataHandle.h"

// The player's team of the Saturday contest, how far it has come, and the match that it plays.
class ZuDuiData final : public StoreSubject, public TeamRecord {
public:
    explicit ZuDuiData(Store& store);

    void OnInitData() override;
    void BeginDay() override { BattleCount = 0; }
    void askServer(); // at the start of a session; what the team has said meanwhile follows

    // What the team does now. A match goes from the draw to the points.
    enum State : std::int32_t { Idle, SignedUp, FingerGuessing, PickHero, AddPoint };
    std::int32_t state = Idle;
    std::int32_t BattleCount = 0; // of the player, today
    std::int32_t BattleState = 0; // so many teams are left in the knockout; 1: it is over
    std::int32_t Score = 0;

    std::string opponent_nickname;

    // On the board the opponent's places come first. A place without a hero is free.
    static constexpr std::size_t ownPlaces = 6;
    std::array<s2c_arena_t_hero_pos, 2 * ownPlaces> Board;
    bool IsOnOwnSide(std::int32_t hero_id) const;
    bool isOwnTurn = false; // the server waits for a hero of the player's

    std::vector<ContestHeroPointRow> heros; // of the whole team, as the server has them
    HeroPoints Points;                      // of the player's own; he spreads them before he tells the server
    bool progressAddPointAdd() const;       // whether his points of this stage are saved

private:
    void setServerData(const s2c_arena_t_my_info& info);
    void hearMessage(const s2c_arena_t_message& message);
    void setBoard(std::span<const s2c_arena_t_hero_pos> places);
    void setPoints(const s2c_arena_t_hero_point& info);

    bool isStarting = false;
};

// What a hero of the team has become through his points.
HeroPointConfig PointsOf(const ContestHeroPointRow& hero);
