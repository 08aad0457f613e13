#pragma once

#include "client/src/plaza/views/Campaigns/CampaignViewBase.h"

// The chapters of a campaign (c2s_battle_stage::Campaign) that are open to the player.
class ChapterLayer final : public CampaignViewBase {
public:
    using CampaignViewBase::CampaignViewBase;

    void onEnter() override;

private:
    Menu Chapters();
};
