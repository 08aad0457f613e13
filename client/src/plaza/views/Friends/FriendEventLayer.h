#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Friends/PeopleLayer.h"

// The menu of friends: those whom the player has, those who ask to become his friends, how he finds others, and his
// team.
class FriendEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    // Each of these lists opens once it has come, unless the player has gone on meanwhile.
    template <class Reply, class Message>
    void AskFor(const Message& message, PeopleKind (*kind)(Game& game))
    {
        Request<Reply>(message, noWait, [this, kind] { OpenList(kind); });
    }
    void OpenList(PeopleKind (*kind)(Game& game));
    void TouchExchange();
    void TouchTeam();
    void TouchFind(const char* prompt);
};
