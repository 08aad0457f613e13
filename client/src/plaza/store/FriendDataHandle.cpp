#include "client/src/plaza/store/FriendDataHandle.h"

#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/rules/ENUM.h"

namespace {

template <class Message>
void keep(Store& store, People& people)
{
    store.Pushes.Keep<Message>([&people](const Received<Message>& rows) {
        people.assign(rows.begin(), rows.end());
        std::erase_if(people, [](const FriendEntry& person) { return person.role_id == nobody; });
    });
}

} // namespace

FriendDataHandle::FriendDataHandle(Store& store) : StoreSubject(store)
{
    keep<s2c_friend_list>(store, FriendList);
    keep<s2c_friend_vein_info>(store, FriendList);
    keep<s2c_friend_apply_list>(store, FriendApplyList);
    keep<s2c_club_apply_list>(store, ClubApplyList);
    keep<s2c_friend_black_list>(store, BlockList);
    keep<s2c_friend_recommond_list>(store, RecommendList);
    keep<s2c_other_user_info>(store, FindList);
    store.Pushes.Keep<s2c_error>([this](const s2c_error& error) {
        if (error.code == ENUM::MESSAGECODE::XianMenApplyNull)
            ClubApplyList.clear();
    });
}

void FriendDataHandle::OnInitData()
{
    for (People* people : {&FriendList, &FriendApplyList, &ClubApplyList, &BlockList, &RecommendList, &FindList})
        people->clear();
}
