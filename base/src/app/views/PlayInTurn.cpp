#include "base/src/app/views/PlayInTurn.h"

#include "base/src/packages/mvc/ViewBase.h"

namespace {

void playFrom(ViewBase& screen, const std::vector<std::string>& sounds, std::size_t next, std::function<void()> then,
              Abort canAbort)
{
    while (next < sounds.size() && sounds[next].empty()) // not every checkpoint has a story
        ++next;
    if (next == sounds.size())
        return then();
    const auto goOn = [&screen, sounds, next, then = std::move(then), canAbort] {
        playFrom(screen, sounds, next + 1, then, canAbort);
    };
    playEffectCallFunc(screen, sounds[next], goOn, canAbort);
}

} // namespace

void PlayInTurn(ViewBase& screen, const std::vector<std::string>& sounds, std::function<void()> then, Abort canAbort)
{
    playFrom(screen, sounds, 0, std::move(then), canAbort);
}
