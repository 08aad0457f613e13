/*
 * Shows the menu of friends and leads from each entry to its own layer. Most entries first send a
 * request and open the layer from the answer, so that it has data to show. Applicants are the
 * exception: their list opens from the listener set in onEnter, whether he asked for it or the
 * server sent it unasked.
 */
#include "client/src/plaza/views/Friends/FriendEventLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/StarSouls.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"
#include "client/src/plaza/views/Contest/ZuDuiMainLayer.h"
#include "client/src/plaza/views/Friends/FriendLists.h"
#include "client/src/plaza/views/StarSouls/StarSoulExchangeLayer.h"

void FriendEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    // Others may ask to become his friends while he is here.
    Hear<s2c_friend_apply_list>([this] { OpenList(FriendLists::Applicants); });
    // 申请列表 merely sends its message, because the listener above opens the list when the answer
    // comes. With AskFor, as its neighbours have it, one answer could open the list twice.
    ShowMenu({.Num_H = 7}, [this] {
        return Menu{
            {"好友列表",
             [this] { AskFor<s2c_friend_list>(c2s_get_friend_list{.page = 0, .page_size = 0}, FriendLists::Friends); }},
            {"星魂交换", [this] { TouchExchange(); }},
            {"申请列表", [this] { game.NetMgr.send(c2s_get_friend_apply_list{}); }},
            {"好友推荐",
             [this] { AskFor<s2c_friend_recommond_list>(c2s_get_friend_recommond_list{}, FriendLists::Recommended); }},
            {"好友查找", [this] { TouchFind("请输入好友游戏ID。"); }},
            {"黑名单", [this] { AskFor<s2c_friend_black_list>(c2s_get_friend_black_list{}, FriendLists::Blocked); }},
            {"队伍", [this] { TouchTeam(); }},
        };
    });
}

void FriendEventLayer::OpenList(PeopleKind (*kind)(Game& game))
{
    // `kind` is a function and not a finished PeopleKind, so the kind is made only when the list
    // really opens.
    if (isHearing())
        Open<PeopleLayer>(kind(game));
}

void FriendEventLayer::TouchExchange()
{
    Request<s2c_switch_starsoul_info>(c2s_get_switch_starsoul_info{game.GlobalUserItem.role_id}, noWait,
                                      [this](const s2c_switch_starsoul_info& info) {
                                          // Stored before the test, so the data is kept even if
                                          // the player has gone on and the layer doesn't open.
                                          game.DataCoreHandle.StarSouls.StarSoulDataHandle(info);
                                          if (isHearing())
                                              Open<StarSoulExchangeLayer>();
                                      });
}

void FriendEventLayer::TouchTeam()
{
    Request<s2c_arena_t_my_info>(c2s_arena_t_my_info{}, "正在加载，请稍后。",
                                 [this] { Open<ZuDuiMainLayer>(ZuDuiMainLayer::ShowType::FriendEventLayer); });
}

void FriendEventLayer::TouchFind(const char* prompt)
{
    game.SpeecherEngine.speak("请输入玩家编号");
    ShowNumberKeyDlg(*this, [this](std::int64_t number) {
        const auto game_id = static_cast<std::int32_t>(number);
        // The number typed is compared with `id`, not with the role_id that TouchExchange sends.
        // For his own number the keyboard opens again with another prompt, and nothing is sent.
        if (game_id == game.GlobalUserItem.id)
            return TouchFind("游戏ID不能是自己");
        AskFor<s2c_other_user_info>(c2s_get_user_info_by_game_id{game_id}, FriendLists::Found);
    });
    showToast(game, prompt);
}
