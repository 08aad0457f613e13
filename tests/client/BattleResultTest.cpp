#include "client/src/plaza/views/Battle/BattleResultLayer.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;
using enum BattleType;

class BattleResultTest : public LoggedInTest {
protected:
    static BattleResult result(BattleOpening opening, std::int64_t star, std::vector<ItemAmount> reward = {})
    {
        return {.opening = std::move(opening), .end = {.star = star, .reward = std::move(reward)}};
    }
};

TEST_F(BattleResultTest, EachBattleIsToldInItsOwnWords)
{
    struct Case {
        BattleOpening opening;
        std::int64_t star;
        std::string verdict;
        std::vector<std::string> texts;
    };
    const std::vector<ItemAmount> reward{{6, 10}, {18, 5}, {2021, 1}};
    const std::string win = "sound/operation/BattleField/WinBattle.ogg";
    const std::string fail = "sound/operation/BattleField/FailBattle.ogg";
    const BattleOpening defended{.type = ChallengeRecord, .ZhuDongChallengeFlag = false};
    const BattleOpening rescue{.type = Vein, .EnemyName = "李四", .MasterName = "王五", .hasMaster = true};
    const BattleOpening beast{.type = XianMen, .EnemyName = "麒麟"};
    const Case cases[] = {
        {{.type = QiYun, .Cost = 4}, 0, fail, {"战斗失败，请再接再厉，您也可以提升实力或重新选择出站英杰后再来尝试"}},
        {{.type = ChallengeRecord}, 2, win, {"挑战胜利"}},
        {{.type = ChallengeRecord}, 0, fail, {"挑战失败"}},
        {defended, 0, win, {"防守胜利"}},
        {defended, 3, fail, {"防守失败"}},
        {{.type = DongTian}, 3, win, {"3星挑战胜利"}},
        {{.type = TeamMapBattle, .ZhuDongChallengeFlag = false}, 1, win, {"防守胜利"}},
        {rescue, 1, "sound/homeland/farm_41m.ogg", {"1星挑战胜利。轻松撂倒，你成功从王五手中将李四抢夺为你的奴隶。"}},
        {rescue, 0, "sound/homeland/farm_43m.ogg", {"抢夺失败"}},
        {{.type = Destiny}, 0, fail, {"挑战失败,\n获得了：1颗小还丹,"}},
        {{.type = Destiny}, 3, win, {"3星挑战胜利", "战斗胜利,\n获得了：5天命积分,1颗小还丹,"}},
        {beast, 1200, win, {"挑战结束，本次挑战你对麒麟圣兽造成了1200伤害！"}},
        {beast, -2, fail, {"结算失败"}},
    };
    for (const Case& each : cases) {
        const BattleResult ended = result(each.opening, each.star, reward);
        const BattleVerdict verdict = Judge(game, ended);
        EXPECT_EQ(verdict.sound + verdict.words, each.verdict) << each.texts.front();
        EXPECT_THAT(kindOf(each.opening.type).tell(game, ended), ElementsAreArray(each.texts));
    }

    BattleResult hunt = result({.type = Monster, .EnemyName = "饕餮"}, 2);
    hunt.end.refresh = R"([{"item_id":53,"num":100},{"recv_dmg":5000000000,"new_max_dmg":1}])";
    EXPECT_THAT(kindOf(Monster).tell(game, hunt),
                ElementsAre("挑战结束，本次挑战你对饕餮凶兽造成了5000000000伤害！超越了您之前的记录"));
}

// His new rank is part of what he hears.
TEST_F(BattleResultTest, AsksForTheRankAfterAFightOnTheLadder)
{
    const BattleOpening opening{.type = Challenge, .EnemyName = "李四", .EnemyRank = 5};
    game.MyApp.addChild(std::make_unique<BattleResultLayer>(game, result(opening, 3, {{6, 10}})));
    platform.run(client, 10ms);
    tell("s2c_battle_rank_list[]", "[]");
    EXPECT_THAT(heard("say"), ElementsAre());
    tell("s2c_battle_rank_info", R"({"rank":5})");
    client.keyReleased(platform::Key::Right);
    EXPECT_THAT(heard("send"), ElementsAre("c2s_battle_rank_list {}", "c2s_battle_rank_info {}"));
    EXPECT_THAT(heard("say"), ElementsAre("3星胜利", "恭喜你，击败了李四，排名升至5，并且获得了10灵石,，以示奖励"));
}

} // namespace
