#include "client/src/plaza/views/BattleField/CampaignViewBase.h"

#include "client/src/plaza/datas/BattleDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"

#include <algorithm>

void CampaignViewBase::ShowList(int rows, std::function<Menu()> entries)
{
    const auto newest =
        std::ranges::count_if(entries(), [](const MenuEntry& entry) { return entry.isListed && entry.key != 0; });
    ShowMenu({.Num_H = rows,
              .IsSetItem = static_cast<int>(newest),
              .IsSetKey = game.DataCoreHandle.Battles.LastChosen[list]},
             std::move(entries));
}

void CampaignViewBase::choose(std::int32_t id)
{
    game.DataCoreHandle.Battles.LastChosen[list] = id;
    isBelow = true;
}

void CampaignViewBase::onActive()
{
    if (std::exchange(isBelow, false))
        TellEntry();
}
