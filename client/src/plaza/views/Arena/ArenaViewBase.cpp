#include "client/src/plaza/views/Arena/ArenaViewBase.h"

#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"

bool ArenaViewBase::MayFight(const FormationRecord& lineUp)
{
    if (hasHeroes(lineUp))
        return true;
    showToast(game, "掌控者，请先设置阵容。。。");
    return false;
}

void ArenaViewBase::AwaitMatch(std::function<void()> withdraw, Abort canAbort)
{
    const auto wait = [this, withdraw = std::move(withdraw)] { countdown = Open<MatchCountdown>(withdraw); };
    PlayCue(*this, "sound/destiny/SignUpSuccess.ogg", wait, canAbort);
}

void ArenaViewBase::HearOfNoMatch(std::int32_t LunKongWin, std::int32_t LunKong)
{
    Hear({{LunKongWin, [this] { TellNoMatch("掌控者，恭喜轮空获胜次数加一"); }},
          {LunKong, [this] { TellNoMatch("掌控者，本轮人数不足匹配失败"); }}});
}

void ArenaViewBase::TellNoMatch(std::string_view text)
{
    endPlaying(game); // the cue of his sign-up, which a countdown follows
    if (countdown)
        countdown->removeFromParent();
    showToast(game, text);
    if (isHearing())
        TellEntry(Speak::Append);
}
