#include "client/src/plaza/store/ChallengeDataHandle.h"

#include "client/src/plaza/store/DataCoreHandle.h"

ChallengeDataHandle::ChallengeDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_battle_rank_info>([this](const s2c_battle_rank_info& own) {
        SelfChallengeInfo = {own.rank, own.free_times, own.buy_times, own.allow_timestamp};
    });
    store.Pushes.Keep<s2c_battle_rank_list>([this](const Received<s2c_battle_rank_list>& rows) {
        ChallengeRankItems.clear();
        for (const s2c_battle_rank_list& row : rows)
            ChallengeRankItems.push_back({row.rank, row.role_id, row.nickname, row.power});
    });
    store.Pushes.Keep<s2c_rank_record_list>(
        [this](const Received<s2c_rank_record_list>& battles) { RecordItems = BattleRecordRow::Read(battles); });
}

void ChallengeDataHandle::OnInitData()
{
    SelfChallengeInfo = {};
    ChallengeRankItems.clear();
    RecordItems.clear();
}

std::int64_t ChallengeDataHandle::GetChallengeCoolTime() const
{
    return SelfChallengeInfo.NextTime - game.DataCoreHandle.time().now;
}
