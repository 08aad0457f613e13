#include "client/src/plaza/views/BattleField/TellStory.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/packages/mvc/ViewBase.h"

namespace {

void tellFrom(ViewBase& screen, const std::vector<std::string>& sounds, std::size_t next, std::function<void()> then)
{
    if (next < sounds.size()) {
        const auto goOn = [&screen, sounds, next, then = std::move(then)](Node&, WaitEnd) {
            tellFrom(screen, sounds, next + 1, then);
        };
        return screen.game.appdf.playEffectCallFunc(screen, sounds[next], goOn, Abort::ByDoubleClick);
    }
    screen.game.SoundEngine.resumeMusic();
    if (then)
        then();
}

} // namespace

void TellStory(ViewBase& screen, const std::vector<std::string>& sounds, std::function<void()> then)
{
    screen.game.SoundEngine.pauseMusic();
    tellFrom(screen, sounds, 0, std::move(then));
}
