/*
 * Shows rankings of players for the present week and for past weeks, months, quarters and years,
 * and offers a notice for the current week. The array periods drives the menus: each element joins
 * the type sent to the server, the rows with the titles, and a function that numbers the current
 * period on the same scale as the rows' IDs. The present week and every past period end in
 * AskForRanking, which fetches the players and lists them. PrizeNotice uses only the week's rows,
 * and works on whatever screen it is given.
 */
#include "client/src/plaza/views/Destiny/DestinyTimeThing.h"

#include "base/src/app/appdf.h"
#include "client/src/common/BannedWords.h"
#include "client/src/network/messages/Destiny.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_arena_fair.h"

// A kind of period that has a ranking, as the server and the notices number them.
struct DestinyTimeThing::Period {
    std::string_view name;
    std::int32_t type;
    // A pointer to a member: it names one of the table's lists without needing the table, which
    // ShowPast supplies.
    std::vector<prop_data::FairRow> prop_data::ArenaFairTable::*rows;
    std::int64_t (*now)(const yl::ServerTime& time);
};

// The lambdas bring differing results to one signature. Quarters are counted from months, rounding
// up: months 1 to 3 give 1, and month 4 gives (4 + 2) / 3 = 2.
const DestinyTimeThing::Period DestinyTimeThing::periods[] = {
    {"周排行", 1, &prop_data::ArenaFairTable::week, yl::getDestinyTimeThingWeekID},
    {"月排行", 2, &prop_data::ArenaFairTable::month,
     [](const yl::ServerTime& time) -> std::int64_t { return yl::getMonthID(time); }},
    {"季度排行", 3, &prop_data::ArenaFairTable::quarter,
     [](const yl::ServerTime& time) -> std::int64_t { return (yl::getMonthID(time) + 2) / 3; }},
    {"年度排行", 4, &prop_data::ArenaFairTable::year,
     [](const yl::ServerTime& time) -> std::int64_t { return yl::getCurYearID(time); }},
};

void DestinyTimeThing::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        // The array lasts as long as the program, so callbacks can keep references to its
        // elements.
        const Period& week = periods[0];
        const auto thisWeek = static_cast<std::int32_t>(week.now(game.DataCoreHandle.time()));
        return Menu{
            {"本期排行", [this, &week, thisWeek] { AskForRanking(week.type, thisWeek); }},
            {"往期排行", [this] { ShowKinds(); }},
        };
    });
}

void DestinyTimeThing::ShowKinds()
{
    ShowSubMenu({}, [this] {
        Menu kinds;
        for (const Period& period : periods)
            kinds.push_back({std::string(period.name), [this, &period] { ShowPast(period); }});
        return kinds;
    });
}

void DestinyTimeThing::ShowPast(const Period& period)
{
    ShowSubMenu({.Num_H = 10, .whenEmpty = "没有排行"}, [this, &period] {
        const std::int64_t now = period.now(game.DataCoreHandle.time());
        Menu past;
        // Only rows below the current number are listed, so the running period and announced later
        // ones stay out: in quarter 5, rows 1 to 4 remain.
        for (const prop_data::FairRow& row : (*game.GlobalUserItem.szCurList.prop_arena_fair).*period.rows)
            if (row.ID < now)
                past.push_back({row.title, [this, &period, id = row.ID] { AskForRanking(period.type, id); }, row.ID});
        return past;
    });
}

void DestinyTimeThing::AskForRanking(std::int32_t type, std::int32_t time_id)
{
    const auto show = [this](const Received<s2c_arena_rank_info>& reply) {
        std::vector<std::string> players;
        // The place is the number of players listed so far plus one, so the server's order is the
        // ranking; nothing is sorted here. Nicknames pass through the word check before they are
        // shown.
        for (const auto& [nickname, value] : reply)
            players.push_back(FormatText("第%d名：%s，累计获得%s天命积分", players.size() + 1,
                                         game.BannedWords.checkSensitiveWord(nickname), value));
        // Keeps the finished texts by copy, as the reply is gone by the time the menu is built
        // again.
        ShowSubMenu({.Num_H = 10, .whenEmpty = "没有排行"}, [players] {
            Menu menu;
            for (const std::string& player : players)
                menu.push_back({player});
            return menu;
        });
    };
    Request<s2c_arena_rank_info>(c2s_arena_rank_info{.type = type, .time_id = time_id}, "正在加载，请稍后。", show);
}

MenuEntry PrizeNotice(ViewBase& hub)
{
    const std::int64_t week = yl::getDestinyTimeThingWeekID(hub.game.DataCoreHandle.time());
    const prop_data::FairRow* found = yl::TableFindByID(hub.game.GlobalUserItem.szCurList.prop_arena_fair->week, week);
    // A week without a row gets an empty notice, so the entry is still there. The row is copied,
    // and the callbacks hold the content themselves and not a pointer into the table.
    const prop_data::FairRow notice = found ? *found : prop_data::FairRow();
    return {notice.title + "，上滑查看详情", [&hub, content = notice.content] {
                hub.ShowSubMenu({.Num_H = 10}, [content] {
                    Menu lines;
                    // The content holds its lines in one string with semicolons between them:
                    // "a;b" becomes two entries.
                    for (const std::string& line : appdf::split(content, ';'))
                        lines.push_back({line});
                    return lines;
                });
            }};
}
