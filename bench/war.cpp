// What two hundred players on the field of the sect war cost the one who walks there: his slowest step while a hundred
// of them move, fight and pick up in each second.
#include "client/src/network/messages/War.h"
#include "bench/Login.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/network/messages/Recruiting.h"

#include <fmt/format.h>

#include <cstdio>

namespace {

constexpr std::int32_t people = 200, objects = 200;

void login(Login& login)
{
    login.begin();
    login.tell(std::vector<s2c_role_hero>{});
    login.tell(std::vector<s2c_task_state>{{.task_id = 101}});
    login.tell(std::vector<s2c_mail_list>(1));
    login.tell(s2c_role_info{.role_id = 1, .level = 100, .guide_id = 33});
    login.tell(s2c_daily_vita_state{});
    login.tell(s2c_role_config{});
    login.tell(s2c_xunxian_info{});
    login.tell(s2c_single_dongtian_state{});
    login.tell(s2c_check_state{.month_id = 30, .day_id = 15});
    login.tell(s2c_daily_state{});
    login.tell(std::vector<s2c_role_bags>{});
    login.untilSpeech();
}

void enterField(Login& login)
{
    login.go("战场");
    login.press(platform::Key::Up);
    login.go("万仙阵大战");
    login.press(platform::Key::Up);
    login.press(platform::Key::Up);
    login.platform.run(login.client, 100ms);
    std::string perfabs;
    for (std::int32_t id = 1; id <= objects; ++id)
        perfabs += fmt::format("{}[{},{},{},20,{}]", id == 1 ? "" : ",", id % 5 + 1, id % 99 + 1, id * 7 % 99 + 1, id);
    login.tell(s2c_club_battle_init{
        .posX = 50, .posY = 50, .perfabs = "[" + perfabs + "]", .status = 1, .range_x = {1, 99}, .range_y = {1, 99}});
    std::vector<s2c_club_battle_role_list> roles;
    for (std::int32_t id = 1; id <= people; ++id)
        roles.push_back(
            {.role_id = id, .nickname = fmt::format("掌控者{}", id), .club_id = id % 3 + 1, .team_power = 1e6});
    login.tell(roles);
    login.platform.run(login.client, 100ms);
}

// Every hundredth of a second one of the others does something, all close to the player.
double slowestStep(Login& login)
{
    double slowest = 0;
    for (std::int32_t step = 0; step < 1000; ++step) {
        const std::int32_t id = step % people + 1;
        if (step % 10 != 0)
            login.tell(s2c_club_battle_role_move{.role_id = id, .posX = 49 + step % 4, .posY = 49 + step % 3});
        else
            login.tell(s2c_club_battle_pick_up_flag{.perfab_id = step / 10 + 1, .flag_id = step, .role_id = id});
        const Time start = now();
        if (step % 25 == 0)
            login.client.keyReleased(step % 50 == 0 ? platform::Key::Left : platform::Key::Right);
        login.platform.run(login.client, 10ms);
        slowest = std::max(slowest, milliseconds(start, now()));
    }
    return slowest;
}

} // namespace

int main()
{
    Login player;
    login(player);
    enterField(player);
    std::printf("his slowest step among %d others: %.2f ms\n", people, slowestStep(player));
    player.client.keyReleased(platform::Key('V'));
    std::printf("with the list of those near him open: %.2f ms\n", slowestStep(player));
}
