#pragma once

#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/views/Campaigns/CampaignViewBase.h"

// The checkpoints of a chapter that are open to the player. Once he has won them all, he can hear their story again,
// and with a high VIP level sweep them all at once.
class CheckpointLayer final : public CampaignViewBase {
public:
    using CampaignViewBase::CampaignViewBase;

    void onEnter() override;

private:
    ChapterRecord Chapter() const;
    bool IsStory() const;
    void ShowLayer();
    Menu Checkpoints();
    MenuEntry ChapterSweep(const ChapterRecord& chapter);
    void oneKeyMopup(std::int64_t stamina);
    void TouchPlotRecall();
};
