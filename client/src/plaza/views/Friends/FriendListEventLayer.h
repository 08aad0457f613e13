#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/FriendDataHandle.h"

// More about one player, and what two friends can do together: exchange star souls, and spar if the friend agrees
// within half a minute.
class FriendListEventLayer final : public PlazaViewBase {
public:
    enum class Relation { Other, Friend };

    FriendListEventLayer(Game& game, FriendEntry person, Relation relation = Relation::Other)
        : PlazaViewBase(game), person(std::move(person)), relation(relation)
    {
    }

    void onEnter() override;
    void onActive() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void TouchExchange();
    void TouchSpar();
    void StopWaiting();
    void Withdraw();

    const FriendEntry person;
    const Relation relation;
};
