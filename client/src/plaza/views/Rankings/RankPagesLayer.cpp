#include "client/src/plaza/views/Rankings/RankPagesLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/RankData.h"

void RankPagesLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const Ranking& ranking = game.DataCoreHandle.RankData.Of(kind.type);
    const bool isRanked = ranking.SelfRank != Ranking::notRanked;
    const std::string place = kind.notRanked.empty() ? ""
                              : isRanked             ? FormatText("当前你排在第%d名", ranking.SelfRank)
                                                     : std::string(kind.notRanked);
    const BindOptions options{.Num_H = 10,
                              .prompt = ranking.rows.empty() ? "" : place,
                              .whenEmpty = std::string(kind.whenEmpty),
                              .more = [this] { return AskForMore(); }};
    ShowMenu(options, [this] {
        Menu players;
        for (const auto& [rank, row] : game.DataCoreHandle.RankData.Of(kind.type).rows) {
            const std::string value = row.value < kind.leastValue ? "" : FormatText(kind.value, row.value);
            players.push_back({FormatText("第%d名：%s", rank, row.name) + value, {}, rank});
            if (kind.touch)
                players.back().callback = [this, RoleId = row.RoleId] { kind.touch(*this, RoleId); };
        }
        return players;
    });
    if (!place.empty() && ranking.rows.empty() && kind.rewards) // what he could earn is told all the same
        game.SpeecherEngine.speak_append(place);
}

bool RankPagesLayer::AskForMore()
{
    const Ranking& ranking = game.DataCoreHandle.RankData.Of(kind.type);
    const bool isAll = kind.fullPage == 0 || ranking.LengthOfPage() < kind.fullPage;
    if (isAll || ranking.rows.rbegin()->first >= kind.lastPlace)
        return false;
    AskForRanking(*this, kind, ranking.RankPage + 1, [this] { GoOn(); });
    return true;
}

void OpenRanking(PlazaViewBase& screen, std::int32_t type)
{
    AskForRanking(screen, type, [&screen](const RankKind& kind) { screen.Open<RankPagesLayer>(kind); });
}
