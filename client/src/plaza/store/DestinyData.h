#pragma once

#include "client/src/plaza/rules/HeroRecord.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/HeroPoints.h"

// The player's day in the Destiny arena: the heroes that he picked, what he made of them, and how far he has come.
class DestinyData final : public StoreSubject {
public:
    explicit DestinyData(Store& store);

    void OnInitData() override;

    enum State : std::int32_t { NotBought, Choosing, Chosen };
    std::int32_t state = NotBought;
    std::int32_t reset_times = 0; // of the points, today
    std::int32_t init_times = 0;  // of the heroes
    std::int32_t WinCount = 0;
    std::int32_t LianWinCount = 0;
    std::int32_t Points = 0; // that he has won
    std::int32_t LoseCount = 0;

    std::vector<HeroBanEntry> ban_list_data; // who is banned this week, then who is weaker; empty until it is known
    std::vector<std::int32_t> vote_list;     // whom he wants to be banned next
    std::int32_t VotesLeft() const;

    // In stages 1 to 5 he picks a hero each, then he spreads points over them, and in the last he can fight.
    static constexpr std::int32_t ready = 9;
    std::int32_t CurProgress() const { return UserSetHeroAddList.CurProgress; }
    std::vector<std::int32_t> SelectHeroList; // from whom he picks now
    HeroPoints UserSetHeroAddList;            // over those whom he has picked

    std::vector<HeroRecord> HeroList; // those whom he has picked, as they fight
    FormationRecord DestinyAtkArray{};

    // Who has bought his entry more than once on this device knows the cues of the arenas, and may skip them.
    bool IsBreak() const;

private:
    void setServerData(const s2c_arena_my_info& info);
    void BuyEntry(const s2c_arena_get_elig_success& entry);
    void SetSelectHero(const s2c_arena_choose_hero_result& pick);
    void CheckCurState(std::string_view team);
    void SetTeam(const DestinyTeamRecord& team);
    void SetLineUp(const std::array<std::int32_t, 6>& hero_ids);

    std::vector<std::int32_t> UserSetHeroList;
};

// Nothing has been spread over these heroes yet.
DestinyTeamRecord NewTeam(const std::vector<std::int32_t>& picked);
// The stage to which a player has come who has picked these heroes, and its points.
HeroPoints BeginStage(const std::vector<std::int32_t>& picked, const DestinyTeamRecord& team);
