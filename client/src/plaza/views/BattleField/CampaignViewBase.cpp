#include "client/src/plaza/views/BattleField/CampaignViewBase.h"

#include "base/src/packages/mvc/WhenClosed.h"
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

void CampaignViewBase::choose(std::int32_t id, ViewBase& chosen)
{
    game.DataCoreHandle.Battles.LastChosen[list] = id;
    WhenClosed(chosen, [this] { TellEntry(); });
}
