#include "client/src/plaza/views/Halos/ExBuffLayer.h"

#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/BuffData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Halos/ExBuffDetailLayer.h"

#include <algorithm>

namespace {

constexpr const char* rules =
    "四方领军说明，上华复制：掌控者可以任命东、南、西、北四方领军，为所有英杰增加全属性加成，最多可任命4名。"
    "如果领军已经享有战阵光环的加成，任命后的额外加成会扣除战阵光环已增加的部分。";

constexpr std::array<const char*, 4> directions{"东", "南", "西", "北"};

} // namespace

void ExBuffLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        const BuffData& halos = game.DataCoreHandle.BuffData;
        const auto nobody = std::ranges::count(halos.ExBuffArry, 0);
        Menu menu{{FormatText("当前已任命%d名领军，所有英杰全属性额外加成%s，最多可任命4名领军，",
                              std::ssize(halos.ExBuffArry) - nobody, halos.ExAlladd)}};
        for (std::size_t pos = 0; pos < directions.size(); ++pos)
            menu.push_back({FormatText("%s方领军，%s", directions[pos], State(pos)),
                            [this, pos] { Open<ExBuffDetailLayer>(pos); }});
        menu.push_back(CopyEntry(game, "", rules));
        return menu;
    });
}

std::string ExBuffLayer::State(std::size_t pos) const
{
    const BuffData& halos = game.DataCoreHandle.BuffData;
    const std::int32_t hero_id = halos.ExBuffArry.at(pos);
    if (hero_id == 0)
        return "未任命领军，上华任命";
    return FormatText("%s，所有英杰全属性额外加成%s，上华重新任命",
                      yl::HeroName(game.GlobalUserItem.szCurList, hero_id),
                      halos.Rules().getLeaderAdd(hero_id, halos.BuffArry));
}
