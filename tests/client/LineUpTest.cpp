#include "client/src/network/messages/War.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/HeroRecord.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using platform::Key;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr std::int64_t hisArcher = 7'000'000'001'002, hisGuard = 7'000'000'001'003, herGuard = 9'000'000'001'003;

// Two members of a sect have given these.
const HeroSource given{
    .heroes =
        [](const Game&) {
            return std::vector{hisArcher, hisGuard, herGuard};
        },
    .find = [](const Game&, std::int64_t id) -> const HeroRecord* {
        static const HeroRecord archer{.ID = 1002, .name = "弓手"}, guard{.ID = 1003, .name = "卫士"};
        return id == 0 ? nullptr : HeroOf(id) == archer.ID ? &archer : &guard;
    },
    .owner = [](const Game&, std::int64_t id) { return std::string(id == herGuard ? "李四" : "张三"); },
};

using LineUpTest = LoggedInTest;

TEST_F(LineUpTest, CanBeMadeOfOtherPlayersHeroes)
{
    const auto save = [](SelectArryLayer& editor, const FormationRecord& heroes) {
        editor.Request(c2s_club_set_team{heroes, 3}, PlazaViewBase::noWait,
                       {{ENUM::MESSAGECODE::SetClubTeamSuccess, [&editor] { editor.TellSaved(); }}});
    };
    game.MyApp.addChild(std::make_unique<SelectArryLayer>(
        game, LineUp{.heroes = {hisArcher, hisGuard}, .save = save, .source = given, .canExchange = false}));
    const auto press = [this](std::initializer_list<Key> keys) {
        for (const Key key : keys) {
            client.keyReleased(key);
            platform.run(client, 500ms);
        }
    };
    EXPECT_THAT(heard("say").back(), HasSubstr("弓手"));
    press({Key::Up});
    EXPECT_EQ(heard("say").back(), "下阵");
    press({Key::Up, Key::Up, Key::Right, Key::Right});
    EXPECT_THAT(heard("say").back(), HasSubstr("所属掌控者：李四"));
    press({Key::Up}); // the same hero of another player stands already
    EXPECT_THAT(heard("say").back(), HasSubstr("该英杰已上阵"));
    press({Key::Up, Key::Right, Key::Right, Key::Right, Key::Right, Key::Right, Key::Right});
    EXPECT_EQ(heard("say").back(), "保存");
    press({Key::Up});
    EXPECT_THAT(heard("send"), ElementsAre(HasSubstr("[9000000001003,0,0,0,0,0]")));
    tell("s2c_error", R"({"code":10046})");
    EXPECT_EQ(heard("say").back(), "阵容已保存");
}

} // namespace
