// What a rich player's login costs: from its last reply to the spoken menu, its slowest step, and the change of one
// hero later on. Then, how long his full bag and his 49 heroes take to answer him.
#include "client/src/network/messages/Session.h"
#include "base/src/app/MyApp.h"
#include "client/src/Client.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/prop_data/prop_item.h"
#include "platform/scripted/Platform.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>

using namespace std::chrono_literals;

namespace {

class Login {
public:
    double slowestStep = 0; // in ms

    // Steps until the client says something; gives the milliseconds that pass for the player.
    double untilSpeech()
    {
        const std::size_t heard = speeches();
        double waited = 0;
        for (int step = 0; speeches() == heard; ++step) {
            if (step == 1000)
                std::exit(1);
            const auto start = std::chrono::steady_clock::now();
            platform.run(client, 10ms);
            const double busy =
                std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
            slowestStep = std::max(slowestStep, busy);
            waited += std::max(busy, 10.0);
        }
        return waited;
    }

    void press(platform::Key key)
    {
        const auto start = std::chrono::steady_clock::now();
        client.keyReleased(key);
        slowestStep = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    }
    void go(std::string_view entry)
    {
        while (platform.journal().events().back().lines.front().text != entry)
            press(platform::Key::Right);
    }

    template <class Message>
    void tell(const std::vector<Message>& records)
    {
        std::string frame;
        NetData::writeListFrame(frame, NetData::message<Message>(), records.data(), records.size());
        platform.webSocket().receive(frame);
    }
    template <class Message>
    void tell(const Message& record)
    {
        std::string frame;
        NetData::writeFrame(frame, NetData::message<Message>(), &record);
        platform.webSocket().receive(frame);
    }

    scripted::Platform platform;
    Client client{platform};
    Game& game = client.game();

private:
    std::size_t speeches()
    {
        return static_cast<std::size_t>(std::ranges::count_if(
            platform.journal().events(), [](const auto& event) { return event.lines.front().word == "say"; }));
    }
};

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
    login.platform.run(login.client, 100ms);
    game.GlobalUserItem.SetAccountsToken(1, "token", 1);
    game.NetMgr.setIP("game.test", "9000");
    game.MyApp.enterScene("client.src.plaza.ClientScene");
    login.platform.webSocket().open();
    login.tell(s2c_heartbeat{.timestamp = 1686803400});
    login.platform.run(login.client, 100ms);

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
        std::array<double, 101> microseconds{};
        for (double& each : microseconds) {
            const auto start = std::chrono::steady_clock::now();
            game.DataCoreHandle.RefreshData(refresh);
            each = std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
        }
        std::ranges::nth_element(microseconds, microseconds.begin() + 50);
        std::printf("%s: %.1f us\n", what, microseconds[50]);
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
}
