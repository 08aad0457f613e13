/*
 * Pauses the music, plays the sounds in turn, and at the end resumes the music before it runs the
 * optional continuation, which may open another screen.
 */
#include "client/src/plaza/views/Campaigns/TellStory.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/PlayInTurn.h"
#include "base/src/packages/mvc/ViewBase.h"

void TellStory(ViewBase& screen, const std::vector<std::string>& sounds, std::function<void()> then)
{
    screen.game.SoundEngine.pauseMusic();
    const auto goOn = [&screen, then = std::move(then)] {
        screen.game.SoundEngine.resumeMusic();
        if (then)
            then();
    };
    PlayInTurn(screen, sounds, goOn, Abort::ByDoubleClick);
}
