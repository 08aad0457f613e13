#include "client/src/plaza/datas/FriendDataHandle.h"

FriendDataHandle::FriendDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_friend_apply_list>([this](const Received<s2c_friend_apply_list>& rows) {
        constexpr std::int32_t nobody = -1;
        FriendApplyList.assign(rows.begin(), rows.end());
        if (!rows.empty() && rows.front().role_id == nobody)
            FriendApplyList.clear();
    });
}
