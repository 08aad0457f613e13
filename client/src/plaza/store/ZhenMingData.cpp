#include "client/src/plaza/store/ZhenMingData.h"

#include "client/src/network/messages/Session.h"
#include "client/src/network/messages/ZhenMing.h"
#include "client/src/plaza/rules/ENUM.h"

ZhenMingData::ZhenMingData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_arena_r_my_info>([this](const s2c_arena_r_my_info& info) { setServerData(info); });
    store.Pushes.Keep<s2c_error>([this](const s2c_error& result) {
        constexpr std::int32_t victory = 30;
        if (result.code != ENUM::MESSAGECODE::ZhenMingLunKongWin)
            return;
        ++BattleCount;
        Score += victory;
    });
}

void ZhenMingData::OnInitData()
{
    setServerData({});
}

void ZhenMingData::setServerData(const s2c_arena_r_my_info& info)
{
    BattleCount = info.times;
    Score = info.score;
    Score_d = info.score_d;
}
