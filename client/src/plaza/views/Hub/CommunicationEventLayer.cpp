#include "client/src/plaza/views/Hub/CommunicationEventLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/Friends/FriendEventLayer.h"
#include "client/src/plaza/views/Homeland/HomelandEventLayer.h"
#include "client/src/plaza/views/Sect/XianMenLayer.h"

void CommunicationEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Listen(game.DataCoreHandle.XianMenData.Expelled, &CommunicationEventLayer::LeaveSect);
    ShowMenu({.Num_H = 7}, [this] {
        constexpr std::int32_t levelForSects = 30;
        return Menu{
            {"好友", [this] { Open<FriendEventLayer>(); }},
            {"家园", [this] { OpenHomeland(*this); }},
            When(game.GlobalUserItem.Lever >= levelForSects, {"仙门", [this] { TouchXianMenEvent(); }}),
        };
    });
}

void CommunicationEventLayer::TouchXianMenEvent()
{
    const auto open = [this] { Open<XianMenLayer>(); }; // also for who has no sect yet
    Request<s2c_club_info>(c2s_club_info{}, "正在进入仙门，请稍后...", open,
                           ResultCodes{{ENUM::MESSAGECODE::NullJoinXianMen, open}});
}

void CommunicationEventLayer::LeaveSect(const std::string& why)
{
    ReturnToOpener(why);
}
