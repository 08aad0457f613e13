#include "client/src/plaza/views/Campaigns/CampaignViewBase.h"

#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"

void CampaignViewBase::ShowList(int rows, std::function<Menu()> entries)
{
    ShowMenu({.Num_H = rows, .IsSetKey = game.DataCoreHandle.Battles.LastChosen[list], .opensOnNewest = true},
             std::move(entries));
}

void CampaignViewBase::choose(std::int32_t id, ViewBase& chosen)
{
    game.DataCoreHandle.Battles.LastChosen[list] = id;
    WhenClosed(chosen, [this] { TellEntry(); });
}
