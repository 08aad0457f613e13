#include "client/src/plaza/views/Beasts/SouthMonsterLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/SouthData.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Beasts/SouthMonsterBattleLayer.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"
#include "client/src/prop_data/prop_monster.h"

namespace {

constexpr ShopKind shop{
    .goods = &ShopDataHandle::Catalogue::SouthShop, .coin = SouthData::contribution, .balance = "当前南疆贡献：%s"};

} // namespace

void SouthMonsterLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const std::string rules = game.appdf.readResource("client/res/words/nanjiang_rules.txt").value_or("");
    ShowMenu({.Num_H = 5}, [this, rules] {
        return Menu{
            {"南疆战场", [this] { Open<SouthMonsterBattleLayer>(); }},
            {"设置阵容", [this] { Open<SelectArryLayer>(ENUM::ARRAYTYPE::MonsterAtk); }},
            {"伤害排行", [this] { ShowRankings(); }},
            {"贡献商店", [this] { Open<ShopBaseLayer>(shop); }},
            CopyEntry(game, "南疆凶兽玩法说明，上华复制：", rules),
        };
    });
}

void SouthMonsterLayer::ShowRankings()
{
    ShowSubMenu({.Num_H = 4, .whenEmpty = "没有排行"}, [this] {
        Menu rankings;
        for (const auto& [type, beast] : game.GlobalUserItem.szCurList.prop_monster.rows()) {
            const std::int32_t ranking = ENUM::RANKTYPE::SOUTH_MONSTER1 + beast.stage_id - 1;
            rankings.push_back(
                When(game.DataCoreHandle.SouthData.IsOut(beast),
                     {beast.stage_name + "凶兽伤害排行", [this, ranking] { OpenRanking(*this, ranking); }}));
        }
        return rankings;
    });
}
