/*
 * Keeps the client's picture of the sect war and turns each server message into a WarNews with the
 * text and sounds for the player. Begin must come first, since it sets the own role, the borders,
 * the objects and the flags that the Apply overloads then change. ScoreInfo holds what lies on the
 * ground and MarkInfo what is carried: a pick-up moves a chart from the first to the second, and a
 * drop moves it back. Messages that change what lies there end in GetSeePlayer, which rebuilds the
 * lists of what is near. The queries at the end read this state and change nothing.
 */
#include "client/src/plaza/store/WarField.h"

#include "client/src/common/Format.h"
#include "client/src/common/JsonText.h"
#include "client/src/prop_data/prop_club_map.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr std::int32_t halved = 50, whole = 100; // score_multi
constexpr std::int32_t mostOrbs = 5;
constexpr double dropScore = 20;
// Other targets of 0 or below are ignored; only this one removes a flag.
constexpr std::int32_t gone = -1; // a flag's next holder

constexpr const char* onMark = "sound/WanXian/LiuHunFan/OnMark.ogg";

// Gives the first match in the order of flag ids, or null. The pointer leads into the map itself,
// so it holds only until that flag is erased.
template <class Flags, class Predicate>
const SectWarFlagRecord* find(const Flags& flags, Predicate isSuch)
{
    const auto found = std::ranges::find_if(flags, [&](const auto& flag) { return isSuch(flag.second); });
    return found == flags.end() ? nullptr : &found->second;
}

} // namespace

std::string_view GetPointNameByType(std::int32_t type)
{
    // The charts have the same numbers, 2 to 4, in the object and the flag enum, so one table
    // names both. Types outside 1 to 5 get an empty name.
    static constexpr std::string_view names[] = {"", "得分点", "黄河阵图", "诛仙阵图", "万仙阵图", "万仙之灵"};
    return type > 0 && type < std::ssize(names) ? names[type] : "";
}

std::int32_t OrbShare(std::int32_t bonus)
{
    // Each further orb adds one percent less than the one before: 1 orb gives 5, 2 give 9, 3 give
    // 12, 4 give 14 and 5 give 15. A sixth would add nothing and a seventh would take away, so the
    // formula relies on the cap mostOrbs.
    return 5 * bonus - bonus * (bonus - 1) / 2;
}

void WarField::Begin(const s2c_club_battle_init& init, SectWarRoleRecord self)
{
    static_cast<s2c_club_battle_init&>(*this) = init;
    // The whole field is set first because Limit skips zeros: a message with {0, 80} then ends as
    // {1, 80}, not with a border left from the last war.
    range_x = range_y = {1, 99};
    Limit(init.range_x, init.range_y);
    // The id has to be read before the record is moved into RoleList on the next line.
    own = self.role_id;
    RoleList.assign(1, std::move(self));
    // The player himself is at index 0; later roles are appended behind him.
    places = {{own, 0}};
    pickers.clear();
    ShowRoleInfo.clear();
    ExplainPerfabs(init.perfabs);
    // Text that can't be read counts as no flags at all.
    MarkInfo = readJsonText<std::map<std::int32_t, SectWarFlagRecord>>(init.soulFlags).value_or(decltype(MarkInfo){});
    for (auto& [flag_id, flag] : MarkInfo) {
        // The map's key is the id that counts; it overwrites whatever the record carried.
        flag.flag_id = flag_id;
        // What the player carries is placed where he stands, whatever position came with the flag.
        if (flag.role_id == own) {
            flag.x = posX;
            flag.y = posY;
        }
    }
    GetSeePlayer();
}

void WarField::Limit(const std::array<std::int32_t, 2>& x, const std::array<std::int32_t, 2>& y)
{
    for (std::size_t end = 0; end < x.size(); ++end) {
        range_x[end] = x[end] != 0 ? x[end] : range_x[end]; // what isn't given stays
        range_y[end] = y[end] != 0 ? y[end] : range_y[end];
    }
}

void WarField::ExplainPerfabs(const std::string& rows)
{
    // The rows replace all objects, so one that isn't listed any more is gone from the field.
    // Unreadable text leaves the field empty.
    ScoreInfo.clear();
    using Row = std::array<double, 5>;
    for (const auto& [type, x, y, score, perfab_id] : readJsonText<std::vector<Row>>(rows).value_or(std::vector<Row>{}))
        Add({static_cast<std::int32_t>(type), static_cast<std::int32_t>(x), static_cast<std::int32_t>(y), score,
             static_cast<std::int32_t>(perfab_id)});
}

void WarField::Add(const SectWarObjectRecord& object)
{
    // The object lies there again, so whoever took it earlier must be forgotten, or PickerOf would
    // still name him.
    pickers.erase(object.perfab_id);
    ScoreInfo[object.perfab_id] = object;
}

bool WarField::Step(std::int32_t dx, std::int32_t dy)
{
    // With a range of 20 to 80 and the player at 10, a step to 11 is allowed although 11 is still
    // outside, while a step to 9 is refused. The lists of what is near aren't refreshed here,
    // which lets Discover notice what the step brought into view.
    const std::int32_t x = posX + dx, y = posY + dy;
    // Only the border ahead: from outside he can come back.
    if ((dx < 0 && x < range_x[0]) || (dx > 0 && x > range_x[1]) || (dy < 0 && y < range_y[0]) ||
        (dy > 0 && y > range_y[1]))
        return false;
    posX = x;
    posY = y;
    return true;
}

std::string WarField::PointToName() const
{
    const prop_data::ClubMapTable& map = **table;
    // Ground without a building finds nothing and has an empty name.
    const auto* place = prop_data::find(map.buildings, map.TypeAt(posX, posY));
    return place ? place->name : "";
}

WarGround WarField::TypeToSound() const
{
    constexpr std::int32_t lastPlatform = 8;
    // Types above 8 have a single sound, types 1 to 8 have five, and the rest, such as 0, have
    // five from another folder.
    const std::int32_t type = (*table)->TypeAt(posX, posY);
    if (type > lastPlatform)
        return {"sound/WanXian/ZhenYan/", 1};
    return {type > 0 ? "sound/WanXian/FaTai/" : "sound/WanXian/XianZhen/", 5};
}

bool WarField::IsNear(std::int32_t x, std::int32_t y) const
{
    // Diagonals count too: from (10, 10) the place (11, 9) is near and (12, 10) isn't.
    return std::abs(x - posX) <= 1 && std::abs(y - posY) <= 1;
}

void WarField::GetSeePlayer()
{
    // Roles are only dropped here, never found: they come in through the moves. Objects are
    // collected anew from ScoreInfo, and in practice that list stays empty.
    std::erase_if(ShowRoleInfo, [this](const SectWarNearbyRecord& role) { return !IsNear(role.posX, role.posY); });
    ShowScoreInfo.clear();
    if (!IsRunning())
        return;
    for (const auto& [perfab_id, object] : ScoreInfo)
        if (IsNear(object.x, object.y))
            ShowScoreInfo.push_back(object);
}

// What has come into view with these moves: the best of it is heard.
std::string WarField::Discover(const Received<s2c_club_battle_role_move>& moves) const
{
    static constexpr std::string_view sounds[] = {"", "sound/WanXian/FindPlayer.ogg", "sound/WanXian/FindScore.ogg",
                                                  "sound/WanXian/FindItem.ogg"};
    // The bool becomes rank 0 or 1 in sounds. The objects below can raise it to 2 for a score
    // point or 3 for anything else, and the highest rank is the one heard.
    std::size_t best = std::ranges::any_of(moves, [this](const SectWarNearbyRecord& move) {
        return move.role_id != own && IsNear(move.posX, move.posY) &&
               std::ranges::find(ShowRoleInfo, move.role_id, &SectWarNearbyRecord::role_id) == ShowRoleInfo.end();
    });
    for (const auto& [perfab_id, object] : ScoreInfo) {
        const auto isSame = [&object = object](const SectWarObjectRecord& seen) {
            // An object whose score has changed counts as new, even if it was in view before.
            return seen.perfab_id == object.perfab_id && seen.score == object.score;
        };
        if (IsNear(object.x, object.y) && std::ranges::none_of(ShowScoreInfo, isSame))
            best = std::max<std::size_t>(best, object.type == SectWarObjectRecord::ScorePoint ? 2 : 3);
    }
    return std::string(sounds[best]);
}

WarNews WarField::Apply(const Received<s2c_club_battle_role_move>& moves)
{
    // This must precede the updates below, for Discover compares the moves with the lists as they
    // were after the last event.
    WarNews news{.sound = Discover(moves)};
    for (const SectWarNearbyRecord& move : moves) {
        for (auto& [flag_id, flag] : MarkInfo) {
            // Charts travel with their carrier; a banner has no place on the map.
            if (flag.role_id == move.role_id && !flag.IsBanner()) {
                flag.x = move.posX;
                flag.y = move.posY;
            }
        }
        const auto near = std::ranges::find(ShowRoleInfo, move.role_id, &SectWarNearbyRecord::role_id);
        // In a list, the player's own entry gives only his orbs, and his position stays as it is.
        // A single move sets the position, and so corrects steps taken ahead of the server.
        if (move.role_id == own && moves.isList) {
            bonus = move.bonus;
        } else if (move.role_id == own) {
            posX = move.posX;
            posY = move.posY;
        } else if (near != ShowRoleInfo.end()) {
            *near = move;
        } else {
            // Added even if he is far away; GetSeePlayer below removes whoever isn't near.
            ShowRoleInfo.push_back(move);
        }
    }
    GetSeePlayer();
    return news;
}

WarNews WarField::Apply(const Received<s2c_club_battle_role_list>& roles)
{
    for (const SectWarRoleRecord& role : roles)
        if (places.emplace(role.role_id, RoleList.size()).second)
            RoleList.push_back(role);
    return {};
}

WarNews WarField::Apply(const s2c_club_battle_range_update& range)
{
    Limit(range.range_x, range.range_y);
    // This replaces the objects as a whole, while a border end given as 0 stays where it was.
    ExplainPerfabs(range.perfabs);
    GetSeePlayer();
    return {.cue = FormatText("sound/WanXian/Points/Point_%d.ogg", shrink_type)};
}

WarNews WarField::Apply(const s2c_club_battle_add_point& point)
{
    Add({point.type, point.posX, point.posY, dropScore, point.perfab_id});
    GetSeePlayer();
    return {};
}

WarNews WarField::Apply(const s2c_club_battle_add_score& points)
{
    score = points.score;
    return {};
}

WarNews WarField::Apply(const s2c_club_battle_drop_flag& drop)
{
    const auto flag = MarkInfo.find(drop.flag_id);
    if (flag == MarkInfo.end())
        return {};
    // Without this the halving set by LoseTo would outlast the chart that caused it.
    if (flag->second.type == SectWarFlagRecord::YellowRiver)
        score_multi = whole;
    // The chart returns to the ground under its old perfab_id, which also clears its picker. The
    // flag is still read here, so it can be erased only afterwards.
    Add({flag->second.type, drop.posX, drop.posY, dropScore, flag->second.perfab_id});
    MarkInfo.erase(flag);
    GetSeePlayer();
    return {};
}

WarNews WarField::Apply(const s2c_club_battle_pick_up_flag& pick)
{
    WarNews news;
    // The extracted node keeps the object alive after it has left the map, so the chart can be
    // read below.
    const auto object = ScoreInfo.extract(pick.perfab_id);
    if (object && object.mapped().type < SectWarObjectRecord::Orb) {
        const SectWarObjectRecord& chart = object.mapped();
        // The carrier is also the first entry of role_before, and the chart starts at the place
        // where it lay.
        MarkInfo[pick.flag_id] = {pick.perfab_id, pick.flag_id, chart.type,    pick.role_id,
                                  chart.x,        chart.y,      {pick.role_id}};
        if (const SectWarRoleRecord* role = RoleOf(pick.role_id))
            news.text = FormatText("%s夺得了%s", role->nickname, GetPointNameByType(chart.type));
    } else if (pick.role_id == own) {
        bonus = std::min(bonus + 1, mostOrbs);
    }
    // Kept for PickerOf, which is asked about objects that are no longer in ScoreInfo.
    pickers[pick.perfab_id] = pick.role_id;
    if (pick.role_id == own)
        news.cue = onMark;
    GetSeePlayer();
    return news;
}

WarNews WarField::Apply(const s2c_club_battle_transfer_flag& transfer)
{
    const auto known = MarkInfo.find(transfer.flag_id);
    const SectWarRoleRecord* to = RoleOf(transfer.target);
    if (known == MarkInfo.end()) { // the banner comes out
        if (transfer.target <= 0)
            return {};
        MarkInfo[transfer.flag_id] = {.flag_id = transfer.flag_id,
                                      .type = SectWarFlagRecord::Banner,
                                      .role_id = transfer.target,
                                      .role_before = {transfer.target}};
        const auto isBanner = [](const auto& flag) { return flag.second.IsBanner(); };
        // Counted after the insertion, so the first banner gives 1.
        const bool isOnly = std::ranges::count_if(MarkInfo, isBanner) == 1;
        WarNews news{.cue = transfer.target == own ? onMark : "",
                     .bed = isOnly ? WarNews::Bed::Banner : WarNews::Bed::Music};
        if (to)
            news.text =
                FormatText("通天教主释放了六魂幡！%s被此幡标记，一段时间内可将标记转移给令一名未被标记过的掌控者，"
                           "否则魂魄离体，必死无疑。",
                           to->nickname);
        return news;
    }
    SectWarFlagRecord& flag = known->second;
    // This points into RoleList, not into the flag, so the name can still be used after the flag
    // is erased.
    const SectWarRoleRecord* from = RoleOf(flag.role_id);
    if (transfer.target == gone) {
        // Read before the erase, which leaves the reference flag dangling.
        const bool isOwn = flag.role_id == own;
        MarkInfo.erase(known);
        if (isOwn)
            return {.text = "你被六魂幡收取了三魂七魄，你死了", .bed = WarNews::Bed::Music};
        return {.text = from ? from->nickname + "被六魂幡的诅咒之力所抹杀，万仙阵中的天道法则重新归于平静。" : "",
                .cue = "sound/WanXian/LiuHunFan/MarkOver.ogg",
                .bed = WarNews::Bed::Music};
    }
    if (transfer.target <= 0)
        return {};
    // The flag changes hands even if one of the two roles is unknown; only the text needs both
    // names.
    flag.role_id = transfer.target;
    if (flag.IsBanner())
        flag.role_before.push_back(transfer.target);
    else if (flag.type == SectWarFlagRecord::YellowRiver)
        score_multi = whole;
    if (!from || !to)
        return {};
    if (flag.IsBanner())
        return {.text =
                    FormatText("%s的六魂幡标记已经转移给了%s。请注意，一段时间内如不再次转移，则魂魄离体，必死无疑。",
                               from->nickname, to->nickname)};
    return {.text = FormatText("%s将%s转移给%s", from->nickname, GetPointNameByType(flag.type), to->nickname)};
}

WarNews WarField::Apply(const s2c_club_battle_quit& quit)
{
    constexpr std::int32_t byBanner = 1;
    if (quit.role_id == own)
        return {.text = quit.type == byBanner ? "你被六魂幡收取了三魂七魄，你死了" : "", .hasLeft = true};
    // He leaves the view but stays in RoleList, so later news can still name him.
    std::erase_if(ShowRoleInfo, [&quit](const SectWarNearbyRecord& role) { return role.role_id == quit.role_id; });
    return {};
}

void WarField::LoseTo(std::int32_t role_id)
{
    if (const SectWarFlagRecord* chart = ChartOf(role_id); chart && chart->type == SectWarFlagRecord::YellowRiver)
        score_multi = halved;
}

const SectWarRoleRecord* WarField::RoleOf(std::int32_t role_id) const
{
    const auto place = places.find(role_id);
    return place == places.end() ? nullptr : &RoleList[place->second];
}

bool WarField::IsMate(std::int32_t role_id) const
{
    const SectWarRoleRecord *role = RoleOf(role_id), *self = RoleOf(own);
    // Two roles without a sect both have 0 and must not pass for mates. The player counts as his
    // own mate.
    return role && self && role->club_id > 0 && role->club_id == self->club_id;
}

double WarField::GetPower(std::int32_t role_id, std::int32_t orbs) const
{
    constexpr double mates = 50;
    const SectWarRoleRecord* role = RoleOf(role_id);
    if (!role)
        return 0;
    double share = 0;
    // Whoever carries a banner or a chart gets no bonus, neither from orbs nor from the Zhuxian
    // chart, so its holder strengthens his mates but not himself.
    if (!GetCurIsMark(role_id)) {
        const auto isZhuxian = [](const SectWarFlagRecord& flag) { return flag.type == SectWarFlagRecord::Zhuxian; };
        const SectWarFlagRecord* chart = find(MarkInfo, isZhuxian);
        const SectWarRoleRecord* holder = chart ? RoleOf(chart->role_id) : nullptr;
        // The constant mates is a double, which keeps the division by 100 from cutting the share
        // to a whole number.
        share = (OrbShare(orbs) + (holder && holder->club_id == role->club_id ? mates : 0)) / 100;
    }
    // With no orbs and a mate holding the chart, share is 0.5: a team_power of 1000, an atk_power
    // of 100 and a super_hero_atk of 800 give 1000 + 50 + 30 = 1080.
    return std::floor(role->team_power + (role->atk_power * share + super_hero_atk * 2 * share * 0.375 / 10));
}

const SectWarFlagRecord* WarField::BannerOf(std::int32_t role_id) const
{
    return find(MarkInfo,
                [role_id](const SectWarFlagRecord& flag) { return flag.IsBanner() && flag.role_id == role_id; });
}

const SectWarFlagRecord* WarField::ChartOf(std::int32_t role_id) const
{
    return find(MarkInfo,
                [role_id](const SectWarFlagRecord& flag) { return !flag.IsBanner() && flag.role_id == role_id; });
}

const SectWarFlagRecord* WarField::GetCurIsMark(std::int32_t role_id) const
{
    const SectWarFlagRecord* banner = BannerOf(role_id);
    return banner ? banner : ChartOf(role_id);
}

const SectWarFlagRecord* WarField::AnyBanner() const
{
    return find(MarkInfo, [](const SectWarFlagRecord& flag) { return flag.IsBanner(); });
}

bool WarField::HasHadBanner(std::int32_t role_id) const
{
    return find(MarkInfo, [role_id](const SectWarFlagRecord& flag) {
        return flag.IsBanner() &&
               (flag.role_id == role_id || std::ranges::find(flag.role_before, role_id) != flag.role_before.end());
    });
}

const SectWarObjectRecord* WarField::GetPerfabByPerfabsID(std::int32_t perfab_id) const
{
    return prop_data::find(ScoreInfo, perfab_id);
}

std::string WarField::PickerOf(std::int32_t perfab_id) const
{
    const auto* picker = prop_data::find(pickers, perfab_id);
    if (picker && *picker == own)
        return {};
    // A picker who isn't in RoleList gets the same name as no picker at all.
    const SectWarRoleRecord* role = picker ? RoleOf(*picker) : nullptr;
    return role ? role->nickname : "通天教主"; // whose war it is, and who takes back what lies outside
}
