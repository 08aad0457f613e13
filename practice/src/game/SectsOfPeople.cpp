#include "client/src/plaza/rules/SectRules.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Sects.h"

namespace practice {

namespace {

constexpr std::int32_t levelForSects = 30;
constexpr std::int32_t day = 86'400;

struct Beginning {
    const char* name;
    const char* declare;
};
constexpr Beginning beginnings[] = {
    {"云台门", "互帮互助，共同修行。"},
    {"玉虚门", "道法自然，有缘者来。"},
    {"碧游门", ""},
    {"蓬莱阁", "一起挑战白虎！"},
    {"听雪楼", "每天记得捐献，谢谢大家。"},
    {"万寿山庄", ""},
    {"白鹿书院", "读书练剑两不误。"},
    {"落霞峰", ""},
    {"天机阁", "一起挑战青龙！"},
    {"沧浪宗", ""},
    {"紫霄观", "早晚各来一次就好。"},
    {"长生谷", ""},
};
constexpr auto sects = static_cast<std::int32_t>(std::size(beginnings));

// As high as the next rank that still has a place.
std::int32_t nextRank(const Sect& sect)
{
    for (const std::int32_t power : {SectRank::Leader, SectRank::ViceLeader, SectRank::Elder})
        if (std::ranges::count(sect.members, power, &SectMember::power) < MostOfRank(power, sect.entry.Kylin))
            return power;
    return SectRank::Disciple;
}

} // namespace

// The first role of all leads a small one with its neighbours, so that there is something to try. Some people have none
// yet, and two of them would like to join it.
void gatherSects(World& world)
{
    const std::int64_t today = yl::getCurDayID({world.clock.wall(), world.clock});
    std::vector<Sect>& all = world.shared.sects;
    const auto add = [today](Sect& sect, std::int32_t role_id) {
        sect.members.push_back({.role_id = role_id, .power = nextRank(sect), .since = today - 30});
    };
    for (std::int32_t number = 0; number < sects; ++number) {
        Sect sect;
        sect.entry.club_id = number + 1;
        sect.entry.name = beginnings[number].name;
        sect.entry.declare = beginnings[number].declare;
        sect.entry.create_at = world.now() - (200 - number) * day;
        sect.entry.Kylin = number == 0 ? 1 : 3 + number % 4;
        sect.entry.KylinExp = number == 0 ? 498 : 0;
        for (const SectHall& hall : sideHalls)
            sect.entry.*hall.level = number == 0 ? 0 : (number + hall.kind) % 5;
        all.push_back(std::move(sect));
    }
    Sect& first = all.front();
    if (const Role* role = world.accounts.findRole(1); role && role->progress.info.level >= levelForSects) {
        add(first, role->role_id);
        SectMember& leader = first.members.front();
        for (std::size_t slot = 0; slot < std::min(leader.hero_donate.size(), role->progress.heroes.size()); ++slot)
            leader.hero_donate[slot] = role->progress.heroes[slot].hero_id;
    }
    for (const Person& neighbour : neighbours())
        if (neighbour.level >= levelForSects)
            add(first, neighbour.role_id);
    for (const Person& rival : rivals()) {
        const std::int32_t place = rival.role_id % (sects + 1);
        if (rival.level < levelForSects)
            continue;
        if (place > 0 && place < sects)
            add(all[static_cast<std::size_t>(place)], rival.role_id);
        else if (place == 0 && rival.level < 50)
            add(first, rival.role_id);
        else if (place == sects && first.applicants.size() < 2)
            first.applicants.push_back(rival.role_id);
    }
    for (Sect& sect : all) {
        const std::int32_t leader = sect.members.front().role_id;
        const Role* role = world.accounts.findRole(leader);
        sect.creator = leader;
        sect.name_creator = role ? role->nickname : findPerson(leader)->nickname;
        for (std::size_t number = 1; number < sect.members.size(); ++number)
            sect.members[number].gifts[today - 1 - static_cast<std::int64_t>(number % 5)][6] = 20'000;
    }
    world.shared.lastSect = sects;
}

} // namespace practice
