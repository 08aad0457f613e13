#include "practice/src/game/Beginnings.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "practice/src/game/Tables.h"

#include <fmt/format.h>

namespace practice {

namespace {

constexpr std::int32_t secondsOfDay = 86400;

s2c_role_hero hero(std::int32_t id, std::int32_t level, std::int32_t star, std::int32_t grade, std::int32_t realm)
{
    s2c_role_hero hero{.hero_id = id, .level = level, .star = star, .grade = grade, .jingjie = realm};
    hero.unlocked[0] = 1;
    hero.skill_lv.fill(level / 2);
    hero.equip_lv.fill((level - 1) / 10 * 100 + (level - 1) % 10);
    hero.fabao_grade.fill(1);
    hero.fabao_lv.fill(level / 3);
    return hero;
}

// Something to try every step with, on heroes who don't fight: a rune that is about to need protection, one that is
// about to need essences, and one that can become holy.
void giveRunes(Progress& own)
{
    own.runes = {
        {.rune_id = 1, .hero_id = 1015, .type = 1, .grade = 1, .level = {1, 2}, .level_holy = -1},
        {.rune_id = 2, .hero_id = -1, .type = 4, .level = {0, 1}, .level_holy = -1},
        {.rune_id = 3, .hero_id = 1010, .type = 1, .level = {0, 3, 4, 0, 4, 3, 0, 2, 3}, .level_holy = -1},
        {.rune_id = 4, .hero_id = 1010, .type = 2, .level = {0, 6, 7, 0, 9, 5, 0, 7, 5}, .level_holy = -1},
        {.rune_id = 5, .hero_id = 1010, .type = 3, .level = {0, 5, 21, 0, 7, 6, 0, 6, 5}, .level_holy = -1},
    };
    for (const std::int16_t type : {1, 1, 2, 3, 5, 6})
        addRune(own, type);
    own.bag.insert({{3617, 3}, {6001, 30}, {6002, 20}, {6003, 60}, {6004, 40}, {6005, 4}, {6006, 5}, {6007, 5}});
    own.bag.insert({{6008, 80}, {6011, 25}, {6012, 10}, {6014, 10}, {6017, 30}});
    own.halos = {13};
}

// He has won so many checkpoints of a campaign, six a chapter, and the next one is open to him.
void openCampaign(Progress& own, std::int32_t kind, std::int32_t won, std::int32_t lastTime)
{
    const auto id = [kind](std::int32_t number) { return kind * 100000 + (number / 6 + 1) * 100 + number % 6 + 1; };
    for (std::int32_t number = 0; number < won; ++number)
        own.stages[id(number)] = {id(number), number % 5 == 4 ? 2 : 3, 1, lastTime};
    own.stages[id(won)] = {.stage_id = id(won), .star = s2c_battle_stage::notFought};
}

// Each way to make a hero stronger can be tried, and one hero has nothing left to learn but his souls.
void prepareTraining(Progress& own)
{
    for (s2c_role_hero& hero : own.heroes)
        hero.yuanqi = 100;
    own.heroes.back().equip_lv[0] = 10; // ready for the next grade

    s2c_role_hero master = hero(1001, ENUM::MAX_VALUE::HEROLEVER, ENUM::MAX_VALUE::HERO_STAR, 15, 12);
    master.unlocked.fill(1);
    master.equip_lv.fill(910);
    master.sprite_lv[0] = 1; // the first layer of a soul has been opened
    own.heroes.push_back(master);

    own.info.lbsp += 20'000;
    own.bag.merge(std::map<std::int32_t, std::int32_t>{{3009, 500},
                                                       {3013, 40},
                                                       {3014, 40},
                                                       {3033, 1},
                                                       {3034, 2},
                                                       {3061, 2},
                                                       {3062, 30},
                                                       {3066, 30},
                                                       {3071, 1},
                                                       {4000, 200},
                                                       {4027, 50}});
    for (std::int32_t palace = 0; palace < 7; ++palace)
        own.bag[yl::firstBead + palace] = 2;
}

// He has read one of his mails. The others bring something, or tell of his days in a neighbour's mine.
void fillMailbox(Progress& own, const Tables& tables, std::int32_t now)
{
    own.mails = {{.entry = {.mail_id = 1,
                            .state = s2c_mail_list::Read,
                            .start_time = now - 4 * secondsOfDay,
                            .end_time = s2c_mail_list::never,
                            .title = "欢迎来到练习服务器"},
                  .message = "这里的一切都在您自己的电脑上。;您可以放心尝试，关掉再打开，进度仍在。"}};
    for (std::int32_t day = 1; day <= 3; ++day)
        addMail(own, now - (4 - day) * secondsOfDay, *tables.prop_mail_register.find(day));
    const std::int32_t caught = now - secondsOfDay;
    const std::string life =
        fmt::format(R"({{"start_time":{0},"nickname_o":"听雨楼主","log":[{{"type":11,"result":1,"timestamp":{0}}},)"
                    R"({{"type":0,"result":1,"timestamp":{1}}},{{"type":10,"result":1,"timestamp":{2}}}]}})",
                    caught, caught + 4000, caught + 8000);
    addMail(own, caught, {.title = "您的劳作经历", .message = "00" + life});
}

// Something is ripe, something grows, one worker has left and one wants to be seen to. The player himself works for a
// neighbour.
void settleHomeland(Progress& own, const Tables& tables, std::int64_t now)
{
    constexpr std::int32_t hour = 3600, sprout = 3201, kid = 3241;
    Estate& home = own.homeland;
    home.level = 14;
    home.fame = 40;
    for (EstateLand& land : home.lands)
        land.level = 13;
    const std::int64_t yesterday = now - secondsOfDay;
    home.land(FarmType::Farm).plots = {{1, sow(tables, FarmType::Farm, sprout, yesterday)},
                                       {2, sow(tables, FarmType::Farm, sprout + 1, now)}};
    home.land(FarmType::Pasture).plots = {{1, sow(tables, FarmType::Pasture, kid, now)}};
    home.land(FarmType::Mine).plots = {{1, employ(HomelandPlot::workDone, "童工", yesterday)},
                                       {2, employ(900001, "清风明月", now - 4 * hour)}};
    home.master = {900003, "听雨楼主", now - 2 * hour};
    home.life = {{11, 1, now - 2 * hour, ""}, {0, 1, now - hour, ""}};
    for (const std::int32_t item : {sprout, sprout + 1, kid, 3102, 3103, 3104, 3105, 3106})
        own.bag[item] = 5;
    for (std::int32_t item = 3291; item <= 3295; ++item) // what tending takes
        own.bag[item] = 5;
    own.bag.insert({{3081, 3}, {3222, 20}, {3290, 30}});
}

} // namespace

Progress newRole(const Tables& tables, const yl::ServerTime& time)
{
    Progress own{.firstDay = yl::getCurDayID(time)};
    own.info = {.level = 1, .charge_text = "{}"};
    own.info.vitality_time = static_cast<std::int32_t>(time.now);
    own.info.vitality = own.info.vitality_max = tables.staminaLimit(1);
    own.info.lingshi = 10000;
    own.info.xianshi = 100;
    own.cave.dt_id = -1;
    own.checkIn = {.month_id = yl::getMonthID(time), .day_id = yl::getCurDay(time)};
    own.tower = {.space = 1, .floor = 1, .heros = "[0,0,0,0,0]", .start = "[0,0,0,0,0]", .time = "[0,0,0,0,0]"};
    return own;
}

Progress seasonedRole(const Tables& tables, const yl::ServerTime& time)
{
    Progress own = newRole(tables, time);
    s2c_role_info& info = own.info;
    info.guide_id = ENUM::GUIDE::MAIN_MAX;
    info.level = 50;
    info.exp = 4100; // the next rewards bring a new level
    info.vip_lv = 9;
    info.charge_sum = 7000;
    info.charge_reward_progress = 9;
    info.vitality = 50;
    info.vitality_max = tables.staminaLimit(info.level);
    info.lingshi = 2'000'000;
    info.yuanbao = 2000;
    info.xianshi = 3000;
    info.qiyun = 8000;
    info.jjjf = 600;
    info.lbsp = 500;
    own.heroes = {hero(1015, 30, 3, 7, 4), hero(1023, 30, 3, 6, 4), hero(1028, 28, 2, 6, 3), hero(1005, 27, 2, 5, 3),
                  hero(1006, 25, 2, 4, 2), hero(1010, 22, 1, 4, 2), hero(1021, 18, 1, 3, 1), hero(1027, 12, 1, 2, 1)};
    own.bag = {{51, 120},  {52, 100}, {53, 300},  {118, 1},    {131, 2},   {2011, 40}, {2012, 10},
               {2021, 6},  {2031, 1}, {2061, 2},  {3001, 260}, {3002, 80}, {3011, 90}, {3012, 30},
               {3021, 45}, {3031, 2}, {3032, 1},  {3098, 3},   {3101, 12}, {3131, 3},  {3135, 2},
               {3995, 1},  {3996, 1}, {4015, 12}, {4023, 7},   {4028, 20}};
    giveRunes(own);
    own.taskSteps = {{101, 25}, {102, 14}, {103, 0}, {107, 1}, {110, 2}, {115, 4}, {116, 2}, {118, 1}};
    own.friendship = {.friends = {900001, 900003, 910120, 910145},
                      .applicants = {900002},
                      .starSouls = {.wanna = {{4015, 2}}, .shelves = {{4028, 3}}}};
    const auto yesterday = static_cast<std::int32_t>(time.now) - secondsOfDay;
    openCampaign(own, 1, 27, yesterday);
    openCampaign(own, 2, 15, yesterday);
    using namespace ENUM::ARRAYTYPE;
    for (const std::int32_t type :
         {JUQING, QIYUN, CHALLENGEATK, CHALLENGEDEF, DONGTIAN_ATK, DONGTIAN_DEF, BossAtk, MonsterAtk})
        own.lineUps[type] = {type, {1005, 1023, 1015, 1006, 0, 1028}};
    own.lineUps[BossAtk].hero_ids[3] = own.lineUps[MonsterAtk].hero_ids[3] = 1001;
    own.ladder.rank = 270;
    own.chat = {{.channel_type = 3, .sender = 900003, .content = "有空来坐坐。", .timestamp = yesterday, .offset = 1}};
    fillMailbox(own, tables, static_cast<std::int32_t>(time.now));

    prepareTraining(own);
    settleHomeland(own, tables, time.now);

    // He has come on most days of this month, but not yesterday.
    for (std::int32_t day = 1; day < own.checkIn.day_id; ++day)
        if ((own.checkIn.day_id - day) % 4 != 1)
            own.checkIn.state |= 1 << (day - 1);

    // Each way to pay for something is open to him.
    info.charge_text = R"({"4051":1})";
    info.charge_sum_r = 6;
    info.deposit = 30;
    return own;
}

s2c_role_hero newHero(std::int32_t id, std::int32_t realm)
{
    s2c_role_hero joined = hero(id, 1, 1, 1, realm);
    joined.unlocked = {};
    return joined;
}

s2c_daily_state firstSteps()
{
    return {.active_state = {1, 0, 3, 3, 0, 3, 3, 0}, .charge = 6, .xianshi_cost = 60};
}

void addMail(Progress& own, std::int32_t now, const MailRow& mail)
{
    const std::int32_t id = own.mails.empty() ? 1 : own.mails.back().entry.mail_id + 1;
    own.mails.push_back({{.mail_id = id, .start_time = now, .end_time = now + 30 * secondsOfDay, .title = mail.title},
                         mail.message,
                         mail.reward});
}

} // namespace practice
