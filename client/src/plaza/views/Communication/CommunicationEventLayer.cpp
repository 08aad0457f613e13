/*
 * Shows a menu that leads to the friends and to the homeland, and closes itself when the player is
 * expelled from his sect.
 */
#include "client/src/plaza/views/Communication/CommunicationEventLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/datas/XianMenData.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/views/Friend/FriendEventLayer.h"
#include "client/src/plaza/views/Homeland/HomelandEventLayer.h"

void CommunicationEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Listen(game.DataCoreHandle.XianMenData.Expelled, &CommunicationEventLayer::LeaveSect);
    ShowMenu({.Num_H = 7}, [this] {
        return Menu{
            {"好友", [this] { Open<FriendEventLayer>(); }},
            {"家园", [this] { OpenHomeland(*this); }},
        };
    });
}

void CommunicationEventLayer::LeaveSect()
{
    // Removed first, so that the layer asked for next is the one he hears now. If that is no
    // ViewBase, nothing is told.
    removeFromParent();
    if (auto* below = dynamic_cast<ViewBase*>(game.appdf.hearingLayer()))
        below->TellEntry(Speak::Append);
}
