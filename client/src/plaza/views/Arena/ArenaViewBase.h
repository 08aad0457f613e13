#pragma once

#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/views/Arena/MatchCountdown.h"

// The base of the arenas' hubs: the player signs up here, and waits for the next match.
class ArenaViewBase : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

protected:
    static constexpr std::string_view loading = "正在加载，请稍后。";

    // The server answers with the code `signedUp`. `canAbort`: whether he can cut the cue short that tells of it.
    template <class SignUp, class Cancel>
    void TouchSignUp(const FormationRecord& lineUp, std::int32_t signedUp, Abort canAbort)
    {
        if (!MayFight(lineUp))
            return;
        const auto withdraw = [&game = game] { game.NetMgr.send(Cancel{}); };
        Request(SignUp{}, loading, {{signedUp, [=, this] { AwaitMatch(withdraw, canAbort); }}});
    }
    // When the match is due, the server may say that he has none: as a victory, or because too few have come.
    void HearOfNoMatch(std::int32_t LunKongWin, std::int32_t LunKong);

private:
    bool MayFight(const FormationRecord& lineUp);
    void AwaitMatch(std::function<void()> withdraw, Abort canAbort);
    void TellNoMatch(std::string_view text);

    NodePointer<MatchCountdown> countdown;
};
