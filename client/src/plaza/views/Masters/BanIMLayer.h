#pragma once

#include "client/src/network/messages/Masters.h"
#include "client/src/plaza/PlazaViewBase.h"

// Bars somebody from the chat, or lets him speak again.
class BanIMLayer final : public PlazaViewBase {
public:
    // From the chat it opens for the one who has said something there; else his ID is typed.
    explicit BanIMLayer(Game& game, std::int32_t RoleID = 0) : PlazaViewBase(game), isPreset(RoleID > 0), RoleID(RoleID)
    {
    }

    void onEnter() override;

private:
    std::string RoleName() const;
    void TouchOrderListEvent();
    void TouchBanEvent(std::int32_t days);
    void TouchUnBanEvent();
    void TouchUnBanListEvent();
    MenuEntry EntryOf(const s2c_im_ban_list& banned);
    void Lift(std::int32_t role_id);

    const bool isPreset;
    std::int32_t RoleID;
    std::vector<s2c_im_ban_list> rankItem; // who is barred
};
