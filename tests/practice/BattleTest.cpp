#include "base/src/records/Json.h"
#include "client/src/network/messages/Friends.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "tests/client/prop_data/Shipped.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

constexpr std::int32_t easy = 100101, next = 100504, tooHard = 101501;

// A step as the client reads it.
struct Step {
    std::int32_t brole_id = 0;
    BattleVoice voice;
    BattleTeamsInfo heros_info;
    std::string zhanbao;
    std::int32_t battle_step = 0;
    FIELDS(brole_id, voice, heros_info, zhanbao, battle_step)

    std::map<std::int32_t, FighterState> fighters() const
    {
        std::map<std::int32_t, FighterState> all;
        for (const auto* team : {&heros_info.atkTeam, &heros_info.defTeam})
            for (const auto& fighter : *team)
                if (fighter)
                    all[fighter->brole_id] = *fighter;
        return all;
    }
};

class BattleTest : public PlayerTest {
protected:
    const std::vector<std::string>& launch(std::int32_t target, std::int32_t kind = c2s_battle_launch::Fight)
    {
        return client.ask(c2s_battle_launch{.ismoveup = kind, .target_id = target});
    }

    std::vector<Step> hearSteps(std::int32_t whoseWeapon = 0)
    {
        constexpr std::string_view message = "s2c_battle_info ";
        std::vector<Step> steps;
        for (const std::string& answer : hearFight(whoseWeapon))
            if (answer.starts_with(message))
                steps.push_back(records::fromJson<Step>(answer.substr(message.size())).value());
        return steps;
    }
};

TEST_F(BattleTest, EveryStepCanBeHeard)
{
    launch(next);
    const std::vector<Step> steps = hearSteps();
    EXPECT_GE(steps.size(), 30U); // about a second each
    EXPECT_LE(steps.size(), 90U);
    std::int32_t number = 1;
    for (const Step& step : steps) {
        const auto fighters = step.fighters();
        EXPECT_EQ(step.battle_step, ++number);
        EXPECT_TRUE(fighters.contains(step.brole_id));
        EXPECT_FALSE(step.zhanbao.empty());
        for (const std::int32_t id : step.voice.death)
            EXPECT_TRUE(fighters.at(id).hp == 0 && fighters.at(id).status == 1) << step.zhanbao;
    }
}

TEST_F(BattleTest, AVictoryCostsStaminaPaysAndOpensTheNextCheckpoint)
{
    own().info.exp = *shippedTables().prop_role_level.find(50) - 6;
    launch(next);
    hearFight();
    EXPECT_THAT(client.heard,
                ElementsAre(HasSubstr(R"({"role_id":1,"vitality":44})"),
                            AllOf(StartsWith("s2c_battle_end {\"star\":3"), HasSubstr(R"({"hero_id":1015,"exp":)"),
                                  HasSubstr(R"("level":51,"exp":0,"vitality":54)"))));
    EXPECT_EQ(own().stages[next].pass_times, 1);
    EXPECT_EQ(own().stages[next + 1].star, s2c_battle_stage::notFought);
    clock.move(std::chrono::hours(24));
    launch(next);
    hearFight();
    EXPECT_EQ(own().stages[next].pass_times, 1); // today
}

TEST_F(BattleTest, ADefeatCostsNothing)
{
    own().stages[tooHard] = {.stage_id = tooHard, .star = s2c_battle_stage::notFought};
    EXPECT_THAT(launch(tooHard), ElementsAre(HasSubstr("闯此关需要等级79，您当前等级为50")));
    own().info.level = 80;
    launch(tooHard);
    hearFight();
    EXPECT_THAT(client.heard, ElementsAre(StartsWith(R"(s2c_battle_end {"star":0)")));
    EXPECT_EQ(own().info.vitality, 50);
    EXPECT_EQ(own().stages[tooHard].star, 0);
    EXPECT_FALSE(own().stages.contains(tooHard + 1));
}

TEST_F(BattleTest, TheRestCanBeSkipped)
{
    launch(next);
    client.ask(c2s_battle_actionEnd{.battle_step = 1});
    EXPECT_THAT(client.ask(c2s_battle_actionEnd{.battle_step = 2, .is_skip = 1}),
                ElementsAre(HasSubstr(R"("skip_times":1)"), StartsWith("s2c_battle_info[] [{")));
    EXPECT_THAT(client.ask(c2s_battle_actionEnd{.battle_step = 1, .is_skip = 1}),
                ElementsAre(StartsWith("s2c_battle_end_story")));
    EXPECT_THAT(client.ask(c2s_battle_actionEnd{.battle_step = 40, .is_skip = 1}), ElementsAre());
    EXPECT_THAT(client.ask(c2s_battle_end_story{}), Contains(StartsWith("s2c_battle_end ")));
}

TEST_F(BattleTest, MagicWeaponsWaitForTheOrder)
{
    const auto released = [](const std::vector<Step>& steps) {
        return std::ranges::count_if(steps,
                                     [](const Step& step) { return step.brole_id <= 5 && step.voice.skill > 10000; });
    };
    launch(next);
    EXPECT_EQ(released(hearSteps()), 0);
    launch(next);
    EXPECT_GT(released(hearSteps(3)), 0);
    EXPECT_THAT(client.ask(c2s_battle_info{.type = 2, .pos = 1}), ElementsAre(HasSubstr(R"({"battle_auto":1})")));
    launch(next);
    EXPECT_GT(released(hearSteps()), 0);
}

TEST_F(BattleTest, StrongHeroesCanLearnToUseThemToo)
{
    constexpr double enough = 100;
    own().info.guide_id = 16;
    launch(100105);
    const auto fighters = hearSteps().front().fighters();
    EXPECT_TRUE(std::ranges::any_of(fighters, [](const auto& each) { return each.second.nuqi >= enough; }));
}

TEST_F(BattleTest, SweepsCountAndPay)
{
    const auto sweep = [this] { return launch(easy, c2s_battle_launch::Sweep); };
    EXPECT_THAT(launch(100105, c2s_battle_launch::Sweep), ElementsAre(HasSubstr("三星")));
    EXPECT_THAT(sweep(), ElementsAre(HasSubstr(R"("clear_times":1)"), HasSubstr(R"("vitality":44)"),
                                     AllOf(HasSubstr(R"("star":-1)"), HasSubstr(R"({"item_id":6,"num":600})"))));
    own().gifts.clear_times = 10;
    own().info.vip_lv = 2;
    EXPECT_THAT(sweep(), Contains(HasSubstr(R"("xianshi":2998)")));
    own().stages[easy].pass_times = 100;
    EXPECT_THAT(sweep(), ElementsAre(HasSubstr("已达今日最大闯关次数")));
}

TEST_F(BattleTest, SomeWeeksPayMore)
{
    clock.set(*yl::dateChangeSecond("2023-10-01"), 8 * 3600);
    EXPECT_THAT(launch(easy, c2s_battle_launch::Sweep), Contains(HasSubstr(R"({"item_id":6,"num":3000})")));
}

TEST_F(BattleTest, AChapterIsSweptAtOnce)
{
    const auto sweep = [this] { return launch(1001, c2s_battle_launch::SweepChapter); };
    own().info.vitality = 1000;
    EXPECT_THAT(sweep(), Contains(HasSubstr("三星"))); // one of them has less
    for (std::int32_t id = 100101; id <= 100106; ++id)
        own().stages[id].star = 3;
    own().stages[100101].flush_time = static_cast<std::int32_t>(clock.wall());
    EXPECT_THAT(sweep(), ElementsAre(HasSubstr(R"("vitality":358)"), // 107 fights
                                     HasSubstr(R"({"stage_id":100101,"star":3,"pass_times":18,)"),
                                     AllOf(StartsWith("s2c_battle_launch "), HasSubstr(R"({"item_id":0,"num":642})"))));
    EXPECT_THAT(sweep(), ElementsAre(HasSubstr("已达今日最大闯关次数")));
}

TEST_F(BattleTest, SparsWithANeighbourAndComesBackToIt)
{
    const c2s_query_qiecuo accept{.type = c2s_query_qiecuo::Accept, .target_id = 900002};
    EXPECT_THAT(client.ask(accept), ElementsAre(AllOf(HasSubstr(R"("battle_type":4,"view":0)"),
                                                      HasSubstr(R"("nickname_a":"采药人","nickname_d":"云中子")"))));
    EXPECT_THAT(client.ask(accept), ElementsAre(HasSubstr(R"("result":3)")));
    client.ask(c2s_battle_actionEnd{.battle_step = 1});
    client.ask(c2s_battle_actionEnd{.battle_step = 2});

    Client again(evening.server);
    EXPECT_THAT(again.logIn().back(), AllOf(StartsWith("s2c_battle_reload"), HasSubstr(R"("battle_step":3)")));
    EXPECT_THAT(again.ask(c2s_battle_actionEnd{.battle_step = 3}), ElementsAre(HasSubstr(R"("battle_step":4)")));

    again.ask(c2s_battle_launch{.target_id = easy}); // what he launched himself, he begins anew
    Client last(evening.server);
    EXPECT_THAT(last.logIn().back(), StartsWith("s2c_mail_list"));
}

} // namespace
