#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/SocialDataHandle.h"

// Bars somebody from the chat for as long as a moderator chooses, or lets him speak again.
class TabooLayer final : public PlazaViewBase {
public:
    TabooLayer(Game& game, ChatMessage UserItem) : PlazaViewBase(game), UserItem(std::move(UserItem)) {}

    void onEnter() override;

private:
    void touchBan(std::int32_t end_time);

    const ChatMessage UserItem; // what he has said
};
