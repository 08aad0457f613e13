/*
 * Requests one sect's results against one beast, sorts the reply once and shows it as a submenu on
 * the screen that asked. The submenu's builder holds its own copies of the rows and of the beast's
 * name, because it runs after the reply is gone.
 */
#include "client/src/plaza/views/Sect/SaintRank.h"

#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_saint.h"

#include <algorithm>
#include <tuple>

void AskForSaintRank(PlazaViewBase& list, std::int32_t club_id, std::int32_t beast)
{
    const auto show = [&list, beast](const Received<s2c_club_saint_rank>& reply) {
        std::vector<s2c_club_saint_rank> members(reply.begin(), reply.end());
        // More damage comes first, and equal damage is settled by the smaller rank_t: 500 with
        // rank 3 stands before 500 with rank 8, and both before 400 with rank 1.
        std::ranges::stable_sort(members, {}, [](const auto& row) { return std::tuple(-row.saint_dmg, row.rank_t); });
        const std::string name = list.game.GlobalUserItem.szCurList.prop_saint.rows().at(beast).stage_name;
        list.ShowSubMenu({.Num_H = 10, .whenEmpty = "没有排行"}, [members, name] {
            Menu menu;
            for (const s2c_club_saint_rank& row : members) {
                // Counted from the rows already added, so the first is 1.
                const auto place = static_cast<std::int64_t>(menu.size()) + 1;
                menu.push_back({FormatText("第%d名：%s，试炼成绩：%s，%s圣兽总榜排名第%d名", place, row.nickname,
                                           row.saint_dmg, name, row.rank_t),
                                {},
                                place});
            }
            return menu;
        });
    };
    list.Request<s2c_club_saint_rank>(c2s_club_saint_rank{club_id, beast}, "正在获取仙门排行信息，请稍后...", show);
}
