// What a rich player's login costs: from its last reply to the spoken menu, its slowest step, and the change of one
// hero later on. Then, how long his 49 heroes, his full bag and all his chapters take to answer him.
#include "bench/Login.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/prop_data/prop_item.h"

#include <cstdio>

namespace {

std::vector<s2c_role_hero> allHeroes()
{
    std::vector<s2c_role_hero> heroes;
    for (std::int32_t id = 1001; id <= 1049; ++id) {
        s2c_role_hero hero{.hero_id = id, .level = 100, .star = 5, .grade = 15, .jingjie = 12};
        hero.equip_lv.fill(909);
        heroes.push_back(hero);
    }
    return heroes;
}

std::vector<s2c_role_bags> fullBag(const Game& game)
{
    std::vector<s2c_role_bags> bag;
    for (const auto& [id, item] : game.GlobalUserItem.szCurList.prop_item.rows())
        bag.push_back({id, 5});
    bag.resize(500);
    return bag;
}

} // namespace

int main()
{
    Login login;
    Game& game = login.game;
    login.begin();

    login.tell(std::vector<s2c_role_rune>(100, {.hero_id = 1001, .type = 1, .level = {1, 1, 1}}));
    login.tell(allHeroes());
    login.tell(std::vector<s2c_task_state>{{.task_id = 101}});
    login.tell(std::vector<s2c_mail_list>(100));
    login.tell(s2c_role_info{.role_id = 1, .level = 100, .guide_id = 33, .lingshi = 1e9});
    login.tell(s2c_daily_vita_state{});
    login.tell(s2c_role_config{});
    login.tell(s2c_xunxian_info{});
    login.tell(s2c_single_dongtian_state{});
    login.tell(s2c_check_state{.month_id = 30, .day_id = 15});
    login.tell(s2c_daily_state{});
    login.platform.run(login.client, 200ms);
    login.tell(fullBag(game));
    const double waited = login.untilSpeech();
    std::printf("from the last reply to the menu: %.1f ms, its slowest step %.1f ms\n", waited, login.slowestStep);

    const auto timeRefresh = [&game](const char* what, const std::string& refresh) {
        std::printf("%s: %.1f us\n", what, median([&] { game.DataCoreHandle.RefreshData(refresh); }) * 1000);
    };
    timeRefresh("a change of one hero", R"({"hero_id":1001,"exp":5})");
    std::string all;
    for (std::int32_t id = 1001; id <= 1049; ++id)
        all += (all.empty() ? "" : ",") + (R"({"exp":5,"hero_id":)" + std::to_string(id)) + "}";
    timeRefresh("a change of 49 heroes", "[" + all + "]");

    const auto report = [&login](const char* what) { std::printf("%s: %.2f ms\n", what, login.slowestStep); };
    login.go("英杰");
    login.press(platform::Key::Up);
    report("49 heroes open");
    login.press(platform::Key::Right);
    report("the next hero");
    login.press(platform::Key::Up);
    login.go("装备");
    login.press(platform::Key::Up);
    login.press(platform::Key::Up);
    login.go("升级");
    login.press(platform::Key::Up);
    login.press(platform::Key::Up);
    login.platform.run(login.client, 100ms);
    login.tell(s2c_hero_operate_result{R"({"hero_id":1001,"equip_lv":[910,909,909,909,909,909]})"});
    login.slowestStep = 0;
    login.untilSpeech();
    report("the answer to an improvement");
    for (int menu = 0; menu < 4; ++menu)
        login.press(platform::Key::Down);

    login.go("背包");
    login.press(platform::Key::Up);
    login.go("卡牌");
    login.press(platform::Key::Up);
    report("392 kinds of cards open");
    login.press(platform::Key('Q'));
    report("their next page");
    login.press(platform::Key::Up);
    login.go("出售");
    login.press(platform::Key::Up);
    login.press(platform::Key::Up);
    login.platform.run(login.client, 100ms);
    login.tell(s2c_bag_operate_result{1, R"({"item_id":122,"num":4})"});
    login.slowestStep = 0;
    login.untilSpeech();
    report("the answer to a sale");
    for (int menu = 0; menu < 3; ++menu)
        login.press(platform::Key::Down);

    login.go("战场");
    login.press(platform::Key::Up);
    report("the battle field opens");
    login.press(platform::Key::Up);
    login.platform.run(login.client, 100ms);
    std::vector<s2c_battle_stage> won;
    for (std::int32_t stage = 0; stage < 90; ++stage)
        won.push_back({.stage_id = 100000 + (stage / 6 + 1) * 100 + stage % 6 + 1, .star = 3});
    login.tell(won);
    login.slowestStep = 0;
    login.untilSpeech();
    report("all chapters open");
}
