#include "client/src/plaza/store/WanXianData.h"

#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"

#include <algorithm>

WanXianData::WanXianData(Store& store) : StoreSubject(store), Field(game.GlobalUserItem.szCurList.prop_club_map)
{
    store.Pushes.Keep<s2c_club_battle_init>([this](const s2c_club_battle_init& init) {
        const ::XianMenData& sect = game.DataCoreHandle.XianMenData;
        Field.Begin(init, {.role_id = game.GlobalUserItem.role_id,
                           .nickname = game.GlobalUserItem.nickname,
                           .club_name = sect.name,
                           .club_id = sect.club_id,
                           .team_power = init.team_power,
                           .atk_power = init.atk_power});
    });
    Follow<s2c_club_battle_role_move, Received<s2c_club_battle_role_move>>(store);
    Follow<s2c_club_battle_role_list, Received<s2c_club_battle_role_list>>(store);
    Follow<s2c_club_battle_range_update>(store);
    Follow<s2c_club_battle_add_point>(store);
    Follow<s2c_club_battle_add_score>(store);
    Follow<s2c_club_battle_drop_flag>(store);
    Follow<s2c_club_battle_pick_up_flag>(store);
    Follow<s2c_club_battle_transfer_flag>(store);
    Follow<s2c_club_battle_quit>(store);
    store.Pushes.Keep<s2c_club_battle_get_rank>([this](const s2c_club_battle_get_rank& ranks) { Ranks = ranks; });
    store.Pushes.Keep<s2c_battle_start>([this](const s2c_battle_start& start) {
        if (start.battle_type == battleType && start.view == 1)
            Field.battle_times = std::max(Field.battle_times - 1, 0);
    });
    store.Pushes.Keep<s2c_club_donate_heros_info>([this](const Received<s2c_club_donate_heros_info>& rows) {
        Teams.setDateHeroData(game.GlobalUserItem.szCurList, rows);
    });
    store.Pushes.Keep<s2c_club_donate_heros_team>(
        [this](const Received<s2c_club_donate_heros_team>& rows) { Teams.setDateTeamData(rows); });
}

void WanXianData::OnInitData()
{
    Field = WarField(game.GlobalUserItem.szCurList.prop_club_map);
    Teams = {};
    Ranks = {};
}
