#include "tests/client/StoreTest.h"

#include "base/src/app/MyApp.h"
#include "client/src/plaza/models/GuideHandle.h"

#include <gmock/gmock.h>

#include <ranges>

namespace {

using testing::ElementsAre;
using testing::StartsWith;

TEST_F(StoreTest, BeginsWithTheEleventhReplyAndOnlyOnce)
{
    startSession();
    int begun = 0;
    game.GuideHandle.StartGuideCallBack.set(game.MyApp, [&begun] { ++begun; });
    for (const auto& [name, json] : loginReplies | std::views::drop(1) | std::views::reverse)
        receive(name, json);
    receive("s2c_role_info", "{}");
    platform.run(client, 500ms);
    EXPECT_EQ(begun, 0);
    forget();
    tell("s2c_role_hero[]", "[]");
    tell("s2c_role_hero[]", "[]");
    platform.run(client, 500ms);
    EXPECT_EQ(begun, 1);
    EXPECT_THAT(heard("send"), ElementsAre(StartsWith("c2s_check_order"), StartsWith("c2s_homeland_my_info"),
                                           StartsWith("c2s_exquisite_my_info"), StartsWith("c2s_club_info"),
                                           StartsWith("c2s_get_friend_apply_list"), StartsWith("c2s_heartbeat"),
                                           StartsWith("c2s_arena_t_my_info")));
}

} // namespace
