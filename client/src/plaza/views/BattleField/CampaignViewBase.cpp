#include "client/src/plaza/views/BattleField/CampaignViewBase.h"

#include "client/src/plaza/datas/BattleDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"

void CampaignViewBase::ShowList(int rows, std::function<Menu()> entries)
{
    const std::int32_t last = game.DataCoreHandle.Battles.LastChosen[list];
    int number = 0;
    int first = 1;
    for (const MenuEntry& entry : entries()) {
        if (!entry.isListed || entry.key == 0)
            continue;
        first = ++number;
        if (entry.key == last)
            break;
    }
    ShowMenu({.Num_H = rows, .IsSetItem = first}, std::move(entries));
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
