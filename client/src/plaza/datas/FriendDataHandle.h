#pragma once

#include "client/src/network/messages/Friends.h"
#include "client/src/plaza/models/StoreSubject.h"

// Who asks to become the player's friend.
class FriendDataHandle final : public StoreSubject {
public:
    explicit FriendDataHandle(Store& store);

    void OnInitData() override { FriendApplyList.clear(); }

    std::vector<FriendEntry> FriendApplyList;
};
