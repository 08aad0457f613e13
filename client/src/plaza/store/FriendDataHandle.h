#pragma once

#include "client/src/network/messages/Friends.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <vector>

using People = std::vector<FriendEntry>;

// Whom the player knows, and who wants something of him: each list as the server gave it last.
class FriendDataHandle final : public StoreSubject {
public:
    explicit FriendDataHandle(Store& store);

    void OnInitData() override;

    People FriendList;
    People FriendApplyList; // they ask to become his friends
    People ClubApplyList;   // they ask to join his sect
    People BlockList;
    People RecommendList;
    People FindList; // those with the game id that he searched
};
