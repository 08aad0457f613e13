/*
 * Plays a spoken cue when the seconds left reach one of four marks, and tells how far cues may be
 * cut short.
 */
#include "client/src/plaza/views/Arena/TimeCues.h"

#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"

#include <map>
#include <utility>

void TimeCues::Tell(Node& screen, std::int64_t left, Abort canAbort)
{
    static const std::map<std::int64_t, std::string> cues{
        {180, "Time_3f"}, {60, "Time_1f"}, {30, "Time_30s"}, {10, "Time_10s"}};
    // Several calls fall within one second; exchange remembers the new value, so its cue starts
    // once.
    if (std::exchange(told, left) == left)
        return;
    if (const auto cue = cues.find(left); cue != cues.end())
        PlayCue(screen, "sound/destiny/" + cue->second + ".ogg", {}, canAbort);
}

Abort CanSkipCues(const Game& game)
{
    return game.DataCoreHandle.DestinyData.IsBreak() ? Abort::ByDoubleClick : Abort::No;
}
