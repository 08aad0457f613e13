#pragma once

#include "client/src/plaza/rules/BattleRecordRow.h"
#include "client/src/plaza/store/StoreSubject.h"

struct s2c_single_dongtian_state;

// The treasure caves: the one that the player sits in, how many sit in each, and the battles that he had for them.
class DongTianDataHandle final : public StoreSubject {
public:
    struct CaveStatus {
        std::int32_t ID = 0; // 1 to 10; 0 or less for none
        std::int64_t EnterTime = 0;
        std::int64_t AllowChallengeTime = 0; // he may fight for a cave from then on
    };

    explicit DongTianDataHandle(Store& store);

    void OnInitData() override;
    std::int32_t Num(std::int32_t cave) const; // of players inside

    CaveStatus SelfDongTianInfo;
    std::vector<BattleRecordRow> RecordItems;

private:
    void MyDongTianDataHandle(const s2c_single_dongtian_state& state);

    std::vector<std::int32_t> DongTianRankItems; // by cave, from the first
};
