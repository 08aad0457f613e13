#pragma once

#include "client/src/plaza/rules/BattleRecordRow.h"
#include "client/src/plaza/store/StoreSubject.h"

// The ladder: the player's place on it, whom he can challenge, and the battles that he had there.
class ChallengeDataHandle final : public StoreSubject {
public:
    struct LadderStatus {
        std::int32_t rank = 0; // 0 or less: not on the ladder yet
        std::int32_t FreeCount = 0;
        std::int32_t XSCount = 0;  // that he can still buy today
        std::int64_t NextTime = 0; // he may challenge again from then on
    };
    struct LadderOpponentRow {
        std::int32_t rank = 0; // 0 or less: nobody else is on the ladder
        std::int32_t ID = 0;
        std::string name;
        double power = 0;
    };

    explicit ChallengeDataHandle(Store& store);

    void OnInitData() override;
    std::int64_t GetChallengeCoolTime() const; // seconds that he still has to wait; 0 or less for none

    LadderStatus SelfChallengeInfo;
    std::vector<LadderOpponentRow> ChallengeRankItems;
    std::vector<BattleRecordRow> RecordItems;
};
