#pragma once

#include "client/src/plaza/PlazaViewBase.h"

class ChallengeDataHandle;

// Whom the player can challenge on the ladder, and the battles that he had there. What he pays to fight sooner or once
// more leads straight into the battle.
class TianTiChallengeLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    const ChallengeDataHandle& Ladder() const;
    std::string GetChallengeInfo() const;
    Menu Entries();
    Menu ChallengeMenu(std::int32_t opponent);

    void TouchStartChallengeEvent(std::int32_t opponent);
    void AskToSkipTime(std::int32_t opponent);
    void AskToBuyCount(std::int32_t opponent);
    void StartChallenge(std::int32_t opponent);
};
