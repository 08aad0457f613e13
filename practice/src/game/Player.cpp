#include "practice/src/game/Player.h"

#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/prop_item.h"

#include <fmt/format.h>

namespace practice {

namespace {

using boost::json::array;
using boost::json::object;

constexpr std::int32_t staminaForLevel = 10;

std::int32_t s2c_role_info::*purse(std::int32_t product)
{
    switch (product) {
    case ENUM::OPEARTTYPE::ADDTILI:
        return &s2c_role_info::vitality;
    case ENUM::OPEARTTYPE::YUANBAO:
        return &s2c_role_info::yuanbao;
    case ENUM::OPEARTTYPE::XIANSHI:
        return &s2c_role_info::xianshi;
    case ENUM::OPEARTTYPE::JINGJIJIFEN:
        return &s2c_role_info::jjjf;
    case ENUM::OPEARTTYPE::QIYUN:
        return &s2c_role_info::qiyun;
    case ENUM::OPEARTTYPE::LBSP:
        return &s2c_role_info::lbsp;
    case ENUM::OPEARTTYPE::FANLI:
        return &s2c_role_info::charge_sum_r;
    case ENUM::OPEARTTYPE::YUCUN:
        return &s2c_role_info::deposit;
    default:
        return nullptr;
    }
}

} // namespace

bool Player::hasStruck(std::int32_t hour) const
{
    constexpr std::int64_t day = 86'400;
    const std::int64_t today = yl::getTodayTimeStamp(time(), hour);
    return own.seen < (today > now() ? today - day : today);
}

s2c_role_info Player::info() const
{
    s2c_role_info info = own.info;
    info.role_id = role.role_id;
    info.game_id = 100000 + role.role_id;
    info.nickname = role.nickname;
    info.gender = role.gender;
    return info;
}

s2c_role_hero* Player::hero(std::int32_t id) const
{
    const auto hero = std::ranges::find(own.heroes, id, &s2c_role_hero::hero_id);
    return hero == own.heroes.end() ? nullptr : &*hero;
}

std::int64_t Player::has(std::int32_t product) const
{
    if (product == ENUM::OPEARTTYPE::LINGSHI)
        return static_cast<std::int64_t>(own.info.lingshi);
    if (const auto member = purse(product))
        return own.info.*member;
    const std::int32_t* num = prop_data::find(own.bag, product);
    return num ? *num : 0;
}

void Player::gain(std::int32_t product, std::int64_t num)
{
    const auto less = static_cast<std::int32_t>(num);
    if (product == ENUM::OPEARTTYPE::ADDUSEREXP)
        gainExperience(num);
    else if (product == ENUM::OPEARTTYPE::LINGSHI)
        own.info.lingshi += static_cast<double>(num);
    else if (product == ENUM::OPEARTTYPE::FREEVISITCOUNT)
        own.recruiting.visit_times += less;
    else if (const auto member = purse(product))
        own.info.*member += less;
    else
        own.bag[product] += less;
}

void Player::gain(const std::vector<RewardEntry>& reward)
{
    for (const RewardEntry& entry : reward)
        gain(entry.product, entry.num);
}

void Player::gainExperience(std::int64_t num)
{
    own.info.exp += static_cast<std::int32_t>(num);
    for (;;) {
        const std::int32_t* need = tables.prop_role_level.find(own.info.level);
        if (!need || *need < 0 || own.info.exp < *need)
            return;
        own.info.exp -= *need;
        ++own.info.level;
        own.info.vitality += staminaForLevel;
        own.info.vitality_max = tables.staminaLimit(own.info.level);
    }
}

void Player::train(s2c_role_hero& hero, std::int64_t experience)
{
    experience += hero.exp;
    for (; hero.level < ENUM::MAX_VALUE::HEROLEVER; ++hero.level) {
        const std::int64_t* need = prop_data::find(tables.prop_hero_improve->experience, hero.level);
        if (!need || experience < *need) {
            hero.exp = static_cast<std::int32_t>(experience);
            return;
        }
        experience -= *need;
    }
    hero.exp = 0;
}

bool Player::pay(std::int32_t product, std::int64_t num)
{
    if (has(product) < num) {
        const prop_data::ItemRow* item = tables.prop_item.find(product);
        refuse(fmt::format("{}不足", item ? item->name : yl::GetExtraGoodNameById(product)));
        return false;
    }
    gain(product, -num);
    if (product == ENUM::OPEARTTYPE::XIANSHI)
        own.daily.xianshi_cost += static_cast<std::int32_t>(num);
    return true;
}

KnownRows Player::rows() const
{
    KnownRows rows;
    object& row = rows[{"role_id", role.role_id}] = records::write(info()).as_object();
    for (const char* fixed : {"game_id", "vitality_time", "team_power_max"})
        row.erase(fixed);
    const std::int32_t* need = tables.prop_role_level.find(own.info.level);
    row["max_exp"] = need ? *need : -1;
    for (const s2c_role_hero& hero : own.heroes)
        rows[{"hero_id", hero.hero_id}] = records::write(hero).as_object();
    for (const auto& [id, num] : own.bag)
        rows[{"item_id", id}] = {{"item_id", id}, {"num", num}};
    return rows;
}

std::string Player::refresh()
{
    if (!presence)
        return "";
    array changes;
    for (const auto& [id, row] : rows()) {
        object& old = presence->known[id];
        object change{{id.first, id.second}};
        for (const auto& member : row)
            if (const auto* value = old.if_contains(member.key()); !value || *value != member.value())
                change.insert(member);
        if (change.size() == 1)
            continue;
        changes.push_back(std::move(change));
        old = row;
    }
    return changes.empty() ? "" : records::print(changes);
}

void Player::tellChanges()
{
    if (std::string changes = refresh(); !changes.empty())
        presence->line.send(s2c_data_refresh{.json = std::move(changes)});
}

} // namespace practice
