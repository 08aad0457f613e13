#include "practice/src/game/Sects.h"

#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/SectRules.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/prop_data/prop_club.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

#include <algorithm>

namespace practice {

namespace {

using namespace ENUM::MESSAGECODE;

constexpr std::int32_t levelForSects = 30;
constexpr std::size_t mostApplicants = 10;
constexpr std::array<std::int32_t, 5> hallStones{3131, 3132, 3133, 3134, 3135};

std::int64_t today(const World& world)
{
    return yl::getCurDayID({world.clock.wall(), world.clock});
}

void answer(Player& player, std::int32_t code, std::string text = {})
{
    player.send(s2c_error{code, std::move(text)});
}

const SectMember& leaderOf(const Sect& sect)
{
    return *std::ranges::min_element(sect.members, {}, &SectMember::power);
}

SectMember* find(Sect& sect, std::int32_t role_id)
{
    const auto found = std::ranges::find(sect.members, role_id, &SectMember::role_id);
    return found == sect.members.end() ? nullptr : &*found;
}

bool isFull(const Sect& sect)
{
    return static_cast<std::int32_t>(sect.members.size()) >= MostMembers(sect.entry.Kylin);
}

void write(World& world, Sect& sect, SectLogEntry entry)
{
    constexpr std::size_t most = 100;
    entry.timeStamp = world.now();
    if (sect.log.size() == most)
        sect.log.erase(sect.log.begin());
    sect.log.push_back(std::move(entry));
}

SectListEntry listed(World& world, const Sect& sect)
{
    SectListEntry entry = sect.entry;
    entry.name_leader = nameOf(world, leaderOf(sect).role_id);
    entry.num = static_cast<std::int32_t>(sect.members.size());
    return entry;
}

// How they come and go.

void join(World& world, Sect& sect, std::int32_t role_id, std::int32_t handler)
{
    for (Sect& each : world.shared.sects)
        std::erase(each.applicants, role_id);
    sect.members.push_back({.role_id = role_id, .power = SectRank::Disciple, .since = today(world)});
    write(world, sect,
          {.type = SectLogEntry::Joined, .nickname = nameOf(world, role_id), .nickname_o = nameOf(world, handler)});
    if (std::optional<Player> player = world.player(role_id)) {
        addMail(player->own, player->now(),
                {.title = "仙门申请已通过", .message = "欢迎您加入" + sect.entry.name + "。"});
        sendMails(*player);
    }
}

void leave(World& world, Sect& sect, std::int32_t role_id)
{
    std::erase_if(sect.members, [role_id](const SectMember& each) { return each.role_id == role_id; });
    for (s2c_club_donate_heros_team& team : sect.warTeams)
        team.role_id = team.role_id == role_id ? 0 : team.role_id;
    std::optional<Player> player = world.player(role_id);
    if (!player)
        return;
    player->own.leftSect = player->now();
    player->gain(XianMenData::contribution, -player->has(XianMenData::contribution));
    for (const std::int32_t stone : hallStones)
        player->gain(stone, -player->has(stone));
}

void found(Player& player, const c2s_club_create& request)
{
    constexpr std::int32_t price = 500;
    std::vector<Sect>& sects = player.world.shared.sects;
    const std::int32_t role_id = player.role.role_id;
    if (membershipOf(player.world, role_id).sect)
        return player.refuse("您已经加入了仙门");
    if (player.own.info.level < levelForSects || request.name.empty())
        return player.refuse("现在还不能建立仙门");
    if (std::ranges::any_of(sects, [&](const Sect& each) { return each.entry.name == request.name; }))
        return answer(player, XianMenNameExist);
    if (!player.pay(ENUM::OPEARTTYPE::XIANSHI, price))
        return;
    for (Sect& each : sects)
        std::erase(each.applicants, role_id);
    Sect sect{.creator = role_id, .name_creator = player.role.nickname};
    sect.entry.club_id = ++player.world.shared.lastSect;
    sect.entry.name = request.name;
    sect.entry.create_at = player.now();
    sect.members = {{.role_id = role_id, .power = SectRank::Leader, .since = today(player.world)}};
    sects.push_back(std::move(sect));
    answer(player, CreatXianMenSuccess);
}

void apply(Player& player, const c2s_club_apply_send& request)
{
    constexpr std::int32_t day = 86'400;
    const auto sect = std::ranges::find(player.world.shared.sects, request.club_id,
                                        [](const Sect& each) { return each.entry.club_id; });
    if (sect == player.world.shared.sects.end() || membershipOf(player.world, player.role.role_id).sect)
        return player.refuse("现在不能申请加入该仙门");
    if (player.own.leftSect + day > player.now())
        return player.refuse("退出仙门后24小时内无法加入其他仙门");
    if (isFull(*sect))
        return answer(player, ApplyXianMenDF2);
    if (std::ranges::count(sect->applicants, player.role.role_id) == 0) {
        if (sect->applicants.size() >= mostApplicants)
            return answer(player, ApplyXianMenDF1);
        sect->applicants.push_back(player.role.role_id);
    }
    answer(player, ApplyXianMenSuccess);
}

void sendApplicants(Player& player, const c2s_club_apply_list&)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    std::vector<s2c_club_apply_list> rows;
    for (const std::int32_t role_id : sect->applicants)
        if (const std::optional<FriendEntry> applicant = player.world.find(role_id))
            rows.push_back({*applicant});
    if (rows.empty() || !May(member->power, SectRight::Admit))
        return answer(player, XianMenApplyNull);
    player.send(rows);
}

void admit(Player& player, const c2s_club_apply_operate& request)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    if (!May(member->power, SectRight::Admit))
        return player.refuse("您没有权限");
    if (sect->applicants.empty())
        return answer(player, XianMenApplyNull);
    if (std::ranges::count(sect->applicants, request.role_id) == 0 ||
        membershipOf(player.world, request.role_id).sect) {
        std::erase(sect->applicants, request.role_id);
        return answer(player, ApplyXianMenDF4);
    }
    if (request.type == c2s_club_apply_operate::Refuse) {
        std::erase(sect->applicants, request.role_id);
        return answer(player, ApplyOprtResult);
    }
    if (isFull(*sect))
        return player.refuse("仙门成员已满");
    join(player.world, *sect, request.role_id, player.role.role_id);
    answer(player, ApplyOprtResult);
}

// Somebody leaves, or is sent away.
void quit(Player& player, const c2s_club_quit& request)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    const bool isOwnWish = request.role_id == player.role.role_id;
    const SectMember* other = find(*sect, request.role_id);
    const bool isAllowed = isOwnWish ? member->power != SectRank::Leader
                                     : other && May(member->power, SectRight::Expel) && other->power > member->power;
    if (!isAllowed)
        return player.refuse(isOwnWish ? "门主不能退出仙门" : "您没有权限");
    SectLogEntry entry{.type = SectLogEntry::Left, .nickname = nameOf(player.world, request.role_id)};
    if (!isOwnWish) {
        entry.type = SectLogEntry::Expelled;
        entry.nickname_o = player.role.nickname;
    }
    write(player.world, *sect, std::move(entry));
    leave(player.world, *sect, request.role_id);
    if (std::optional<Player> expelled = isOwnWish ? std::nullopt : player.world.player(request.role_id))
        answer(*expelled, ApplyXianMenDF3);
    answer(player, DelXianMenUserSuccess);
}

void dissolve(Player& player, const c2s_club_dissolve&)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    if (!May(member->power, SectRight::Dissolve))
        return player.refuse("您没有权限");
    const std::vector<SectMember> members = sect->members;
    std::erase_if(player.world.shared.sects,
                  [id = sect->entry.club_id](const Sect& each) { return each.entry.club_id == id; });
    for (const SectMember& each : members)
        if (std::optional<Player> other = player.world.player(each.role_id);
            other && each.role_id != player.role.role_id)
            answer(*other, ApplyXianMenDF3);
    answer(player, dissolveSuccess);
}

// What its leaders settle.

void setRank(Player& player, const c2s_club_set_power& request)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    SectMember* other = find(*sect, request.role_id);
    const auto same = std::ranges::count(sect->members, request.power, &SectMember::power);
    if (!May(member->power, SectRight::SetRanks) || !other || other == member || request.power < SectRank::ViceLeader ||
        request.power > SectRank::Disciple || same >= MostOfRank(request.power, sect->entry.Kylin))
        return player.refuse("设置失败");
    other->power = request.power;
    answer(player, SetMemberSuccess);
}

void handOver(Player& player, const c2s_club_transfer& request)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    SectMember* other = find(*sect, request.role_id);
    if (!May(member->power, SectRight::HandOver) || !other || other == member)
        return player.refuse("您没有权限");
    std::swap(member->power, other->power);
    answer(player, ChangeXianMenSuccess);
}

void publish(Player& player, const c2s_club_modify_declare& request)
{
    constexpr std::int32_t price = 200;
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    const bool isName = request.type == c2s_club_modify_declare::Name;
    if (!May(member->power, isName ? SectRight::ChangeName : SectRight::Publish) || request.content.empty())
        return player.refuse("您没有权限");
    if (isName) {
        if (std::ranges::any_of(player.world.shared.sects,
                                [&](const Sect& each) { return each.entry.name == request.content; }))
            return player.refuse("仙门名称已经存在");
        if (!player.pay(ENUM::OPEARTTYPE::YUANBAO, price))
            return;
        sect->entry.name = request.content;
        return answer(player, ChangeDeclareSuccess);
    }
    const bool isDeclare = request.type == c2s_club_modify_declare::Declare;
    (isDeclare ? sect->entry.declare : sect->notice) = request.content;
    write(player.world, *sect,
          {.type = isDeclare ? SectLogEntry::NewDeclare : SectLogEntry::NewNotice, .nickname = player.role.nickname});
    answer(player, ChangeDeclareSuccess);
}

// What its members give.

void note(World& world, SectMember& member, std::int32_t item, std::int64_t num)
{
    constexpr std::int64_t week = 7;
    member.gifts[today(world)][item] += num;
    member.gifts.erase(member.gifts.begin(), member.gifts.upper_bound(today(world) - week));
}

// How many of the stones have been used.
std::int32_t build(World& world, Sect& sect, SectMember& member, const SectHall& hall, std::int32_t stones)
{
    std::int32_t used = 0;
    for (; used < stones; ++used) {
        const std::int32_t need = getUpgreatNeedEXP(*world.tables.prop_club, hall, sect.entry).num;
        if (need == 0)
            break;
        if (need > 1) {
            ++(sect.entry.*hall.exp);
            continue;
        }
        sect.entry.*hall.exp = 0;
        ++(sect.entry.*hall.level);
        write(world, sect, {.type = SectLogEntry::HallRisen, .id = hall.kind, .lv = sect.entry.*hall.level});
    }
    note(world, member, world.tables.prop_club->building.at(hall.kind).item_id, used);
    return used;
}

void operate(Player& player, const c2s_club_operate& request)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    const prop_data::ClubTable& rules = *player.tables.prop_club;
    if (request.opType == c2s_club_operate::Build) {
        const auto hall = std::ranges::find(sectHalls, request.type, &SectHall::kind);
        const std::int32_t stones = request.num.value_or(0);
        if (hall == sectHalls.end() || stones < 1)
            return player.refuse("建设失败");
        const std::int32_t stone = rules.building.at(hall->kind).item_id;
        if (player.has(stone) < stones)
            return player.refuse("魂石不足");
        const std::int32_t used = build(player.world, *sect, *member, *hall, stones);
        if (used == 0)
            return player.refuse("已经是最高等级");
        player.gain(stone, -used);
        return answer(player, UpGreatKylinSD,
                      records::toJson(BuiltHall{sect->entry.*hall->level, sect->entry.*hall->exp}));
    }
    const prop_data::DonationRow* donation = prop_data::find(rules.donation, request.type);
    if (!donation || member->donated == today(player.world))
        return player.refuse("今天已经捐献过了");
    for (const RewardEntry& cost : donation->cost) {
        if (!player.pay(cost.product, cost.num))
            return;
        note(player.world, *member, cost.product, cost.num);
    }
    member->donated = today(player.world);
    player.gain(donation->get);
    answer(player, DonateLingShiSD);
}

// What they hear.

void sendInfo(Player& player, const c2s_club_info&)
{
    const auto [sect, member] = membershipOf(player.world, player.role.role_id);
    if (!sect)
        return answer(player, NullJoinXianMen, "您还没有加入仙门");
    const bool hasFought = member->fought == today(player.world);
    s2c_club_info info;
    static_cast<SectListEntry&>(info) = listed(player.world, *sect);
    info.power = member->power;
    info.saint_type = hasFought ? member->saint_type : 0;
    info.saint_dmg = hasFought ? member->saint_dmg : 0;
    info.donated = member->donated == today(player.world);
    info.role_id_leader = leaderOf(*sect).role_id;
    info.creator = sect->creator;
    info.name_creator = sect->name_creator;
    info.notice = sect->notice;
    info.hero_donate = member->hero_donate;
    player.send(info);
}

void sendSects(Player& player, const c2s_club_list& request)
{
    constexpr std::size_t pageLength = 10;
    std::vector<s2c_club_list> rows;
    for (const Sect& sect : player.world.shared.sects)
        if (sect.entry.name.find(request.name) != std::string::npos)
            rows.push_back({listed(player.world, sect)});
    std::ranges::stable_sort(rows, std::greater(), &SectListEntry::Kylin);
    const std::size_t first = static_cast<std::size_t>(std::max(request.page, 0)) * pageLength;
    if (first >= rows.size())
        return answer(player, XianMenListNull);
    rows.erase(rows.begin(), rows.begin() + static_cast<std::ptrdiff_t>(first));
    rows.resize(std::min(rows.size(), pageLength));
    player.send(rows);
}

void sendMembers(Player& player, const c2s_club_member&)
{
    const auto [sect, own] = mySect(player);
    if (!sect)
        return;
    std::vector<s2c_club_member> rows;
    for (const SectMember& member : sect->members) {
        const std::optional<FriendEntry> known = player.world.find(member.role_id);
        if (!known)
            continue;
        SectDonations given;
        for (const auto& [day, gifts] : member.gifts)
            for (const auto& [item, num] : gifts) {
                given.week[item] += num;
                if (day == today(player.world))
                    given.today[item] += num;
            }
        rows.push_back({.role_id = member.role_id,
                        .nickname = known->nickname,
                        .level = known->level,
                        .power = member.power,
                        .online = known->online,
                        .donate = records::toJson(given)});
    }
    std::ranges::stable_sort(rows, {}, &s2c_club_member::power);
    player.send(rows);
}

void sendLog(Player& player, const c2s_club_log&)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    if (sect->log.empty())
        return answer(player, NullXianMenLog);
    player.send(s2c_club_log{records::toJson(sect->log)});
}

// The people build, let players in, and now and then one of them wants to join a player's sect.
void live(World& world)
{
    constexpr std::int32_t soon = 10, seldom = 1800, twiceADay = 43'200;
    for (Sect& sect : world.shared.sects) {
        const std::int32_t leader = leaderOf(sect).role_id;
        if (findPerson(leader) && world.isTurnOf(leader, soon))
            for (const std::int32_t applicant : std::vector(sect.applicants))
                if (!isFull(sect))
                    join(world, sect, applicant, leader);
        for (SectMember& member : sect.members)
            if (findPerson(member.role_id) && world.isTurnOf(member.role_id, twiceADay))
                build(world, sect, member, sectHalls[static_cast<std::size_t>(member.role_id) % sectHalls.size()], 1);
    }
    for (const Person& person : rivals()) {
        if (person.level < levelForSects || !world.isTurnOf(person.role_id, seldom) ||
            membershipOf(world, person.role_id).sect)
            continue;
        for (Sect& sect : world.shared.sects)
            if (!findPerson(leaderOf(sect).role_id) && sect.applicants.size() < mostApplicants &&
                std::ranges::count(sect.applicants, person.role_id) == 0)
                sect.applicants.push_back(person.role_id);
    }
}

} // namespace

std::vector<Sect>& allSects(World& world)
{
    if (world.shared.lastSect == 0)
        gatherSects(world);
    return world.shared.sects;
}

Membership membershipOf(World& world, std::int32_t role_id)
{
    for (Sect& sect : allSects(world))
        if (SectMember* member = find(sect, role_id))
            return {&sect, member};
    return {};
}

std::string nameOf(World& world, std::int32_t role_id)
{
    if (const Role* role = world.accounts.findRole(role_id))
        return role->nickname;
    const Person* person = findPerson(role_id);
    return person ? person->nickname : "";
}

Membership mySect(Player& player)
{
    const Membership own = membershipOf(player.world, player.role.role_id);
    if (!own.sect)
        answer(player, NullJoinXianMen, "您还没有加入仙门");
    return own;
}

void answerSects(Requests& requests)
{
    requests.eachSecond(live);
    requests.on(sendInfo);
    requests.on(sendSects);
    requests.on(found);
    requests.on(apply);
    requests.on(sendApplicants);
    requests.on(admit);
    requests.on(sendMembers);
    requests.on(sendLog);
    requests.on(quit);
    requests.on(dissolve);
    requests.on(setRank);
    requests.on(handOver);
    requests.on(publish);
    requests.on(operate);
}

} // namespace practice
