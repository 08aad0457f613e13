#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Battle/BattleKind.h"
#include "client/src/plaza/views/Battle/BattleResult.h"
#include "platform/Audio.h"

// How a battle or a sweep has ended: the verdict is a sound, then the player hears what has come of it. He can read the
// report, or sweep a checkpoint once more.
class BattleResultLayer final : public PlazaViewBase {
public:
    // A battle closes with its result. A sweep has no `close`.
    BattleResultLayer(Game& game, BattleResult result, std::function<void()> close = {});

    void onEnter() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    template <class Info, class Ask>
    void AskForArena(const Ask& ask);
    void AskForRank();
    void onPlayBattleEndEffect();
    void TellLevel(std::function<void()> next);
    void ShowLayer();
    void ShowReport();
    void OnContinueSaoDang();
    void onCloseResultLayer();

    BattleResult result;
    const BattleKind& kind;
    const std::function<void()> close;
    platform::AudioId verdictSound = platform::noAudio;
    std::string words; // of the verdict
};
