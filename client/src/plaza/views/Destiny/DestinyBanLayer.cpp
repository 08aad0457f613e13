/*
 * Lets the player vote on which heroes to ban, and shows how the votes stand. The votes left, the
 * heroes he has chosen and the present bans are read from DestinyData whenever a menu is built, so
 * a vote shows once the server's answers have renewed that store. TouchChoose settles the order of
 * the heroes, and TouchVote sends a vote and then asks for the fresh state. VoteRanking and
 * BanRules depend on no member of the layer, so other screens can put the same entries in their
 * menus.
 */
#include "client/src/plaza/views/Destiny/DestinyBanLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Arena/BannedHeroes.h"

#include <algorithm>

namespace {

constexpr std::string_view loading = "正在加载，请稍后。";

std::string VotesText(const Game& game)
{
    return FormatText("掌控者，本周你还可以投%d票", game.DataCoreHandle.DestinyData.VotesLeft());
}

std::string HeroName(const Game& game, std::int32_t hero_id)
{
    return yl::HeroName(game.GlobalUserItem.szCurList, hero_id);
}

void ShowRanking(PlazaViewBase& screen, const Received<s2c_arena_vote_rank>& votes)
{
    std::vector<s2c_arena_vote_rank> ranking;
    // The list starts from the heroes and not from the server's rows, so that a hero without a row
    // still appears, with 0 votes.
    for (const std::int32_t id : HeroesBut(screen.game, {})) {
        const auto row = std::ranges::find(votes, id, &s2c_arena_vote_rank::hero_id);
        ranking.push_back({id, row == votes.end() ? 0 : row->value});
    }
    // Stable, so heroes with equal votes keep their order and still get places of their own: votes
    // of 5, 0 and 5 come out as first, third and second.
    std::ranges::stable_sort(ranking, std::greater(), &s2c_arena_vote_rank::value);
    screen.ShowSubMenu({.Num_H = 10}, [&game = screen.game, ranking] {
        Menu menu;
        for (const auto& [hero_id, value] : ranking)
            menu.push_back({FormatText("%s，本周收到%s票，排名第%d", HeroName(game, hero_id), value, menu.size() + 1)});
        return menu;
    });
}

} // namespace

MenuEntry VoteRanking(PlazaViewBase& screen)
{
    // The entry keeps a reference to the screen, so it must not outlive it.
    return {"英杰得票排行", [&screen] {
                screen.Request<s2c_arena_vote_rank>(
                    c2s_arena_get_vote_rank{}, loading,
                    [&screen](const Received<s2c_arena_vote_rank>& votes) { ShowRanking(screen, votes); });
            }};
}

MenuEntry BanRules(Game& game, const std::string& lead)
{
    // If the file can't be read, the entry is still there, with an empty text to copy.
    return CopyEntry(game, lead, game.appdf.readResource("client/res/words/tianming_ban_rules.txt").value_or(""));
}

void DestinyBanLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        return Menu{
            {VotesText(game)},
            {"选择要禁赛的英杰", [this] { TouchChoose(); }},
            VoteRanking(*this),
            BanRules(game, "投票说明，上华复制："),
        };
    });
}

// In another order each time, so that the first ones don't get more votes than others.
void DestinyBanLayer::TouchChoose()
{
    std::vector<std::int32_t> pool = HeroesBut(game, game.DataCoreHandle.DestinyData.ban_list_data), heroes;
    std::minstd_rand random(static_cast<std::uint32_t>(game.DataCoreHandle.time().now));
    // Drawn here and not in the menu's callback: otherwise the heroes would change places each
    // time the menu is renewed, and the way back after a vote would lead elsewhere.
    yl::RandFetch(heroes, pool.size(), pool, random);
    ShowSubMenu({.Num_H = 11}, [this, heroes] {
        constexpr std::size_t page = 10;
        const std::vector<std::int32_t>& chosen = game.DataCoreHandle.DestinyData.vote_list;
        Menu menu{{VotesText(game)}};
        std::size_t listed = 0;
        for (const std::int32_t hero : heroes) {
            if (std::ranges::count(chosen, hero) > 0)
                continue;
            // The votes line and ten heroes fill the 11 rows of the first page. Later pages have
            // no such line, so an empty entry takes its row: with 25 heroes, one comes before the
            // 11th and one before the 21st.
            if (listed != 0 && listed % page == 0)
                menu.push_back({}); // beside the votes on the first page
            menu.push_back({HeroName(game, hero), [this, hero] { TouchVote(hero); }, hero});
            ++listed;
        }
        return menu;
    });
}

void DestinyBanLayer::TouchVote(std::int32_t hero_id)
{
    if (game.DataCoreHandle.DestinyData.VotesLeft() == 0)
        return showToast(game, "每个人每周只能投三次票");
    const auto goBack = [this, hero_id] { // to the entry before this hero, unless he has gone on meanwhile
        const std::shared_ptr<MenuCell> heard = GetItemSelByID();
        if (!heard || heard->key != hero_id)
            return;
        // A hero always has an entry before it, since the votes line comes first.
        SetItemSel(GetItemSelByID(heard->id - 1), Speak::Silent);
        TellEntry(Speak::Append);
    };
    const auto renew = [this, goBack] {
        showToast(game, "投票成功");
        // The hero leaves the menu only when vote_list has been renewed, so the way back waits for
        // this answer.
        Request<s2c_arena_my_info>(c2s_arena_my_info{}, noWait, goBack);
    };
    Request(c2s_arena_vote{hero_id}, loading, {{ENUM::MESSAGECODE::roteSuccess, renew}});
}
