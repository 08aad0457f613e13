#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

namespace {

void sendLineUps(Player& player, const c2s_battle_get_team& request)
{
    std::vector<s2c_battle_team> rows;
    for (const auto& [type, lineUp] : player.own.lineUps)
        if (request.type == ENUM::ARRAYTYPE::ALL || request.type == type)
            rows.push_back(lineUp);
    player.send(rows);
}

void setLineUp(Player& player, const c2s_battle_set_team& request)
{
    constexpr std::size_t most = 5;
    std::vector<std::int32_t> heroes;
    std::ranges::copy_if(request.hero_ids, std::back_inserter(heroes), [](std::int32_t id) { return id != 0; });
    std::ranges::sort(heroes);
    const bool areHis = std::ranges::all_of(heroes, [&player](std::int32_t id) { return player.hero(id); });
    const bool isKnown = request.type >= ENUM::ARRAYTYPE::JUQING && request.type <= ENUM::ARRAYTYPE::TeamMapBattle;
    const bool isTwice = std::ranges::adjacent_find(heroes) != heroes.end();
    if (!isKnown || !areHis || isTwice || heroes.empty() || heroes.size() > most)
        return player.send(s2c_error{ENUM::MESSAGECODE::SetBattleTeamError, "阵容设置失败"});
    const s2c_battle_team lineUp{request.type, request.hero_ids};
    player.own.lineUps[request.type] = lineUp;
    player.send(lineUp);
}

void sendStages(Player& player, const c2s_battle_stage& request)
{
    std::vector<s2c_battle_stage> rows;
    for (const auto& [id, stage] : player.own.stages)
        if (CampaignOf(id) == request.type)
            rows.push_back(stage);
    player.send(rows);
}

} // namespace

void answerLineUps(Requests& requests)
{
    requests.on(sendLineUps);
    requests.on(setLineUp);
    requests.on(sendStages);
}

} // namespace practice
