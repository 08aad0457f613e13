#include "client/src/plaza/store/RefreshRecord.h"

#include "base/src/records/Json.h"
#include "client/src/network/messages/Possessions.h"

#include <algorithm>

namespace {

bool take(const std::optional<std::int32_t>& change, std::int32_t& value)
{
    value = change.value_or(value);
    return true;
}

template <class Element, std::size_t Count>
bool take(const HeroChange::List& change, std::array<Element, Count>& value)
{
    if (!change)
        return true;
    if (change->size() < Count)
        return false;
    std::ranges::transform(change->begin(), change->begin() + Count, value.begin(),
                           [](std::int32_t element) { return static_cast<Element>(element); });
    return true;
}

} // namespace

bool HeroChange::ApplyTo(s2c_role_hero& row) const
{
    return take(level, row.level) && take(horse_blood, row.horse_blood) && take(horse_lv, row.horse_lv) &&
           take(exp, row.exp) && take(star, row.star) && take(grade, row.grade) && take(unlocked, row.unlocked) &&
           take(jingjie, row.jingjie) && take(fabao_cur, row.fabao_cur) && take(fabao_lv, row.fabao_lv) &&
           take(sprite_lv, row.sprite_lv) && take(fabao_lingqi, row.fabao_lingqi) &&
           take(fabao_grade, row.fabao_grade) && take(equip_lv, row.equip_lv) && take(skill_lv, row.skill_lv) &&
           take(yuanqi, row.yuanqi) && take(meridians, row.meridians);
}

std::optional<RefreshRecord> readRefresh(std::string_view text)
{
    std::optional<records::json::value> value = records::parse(text);
    if (!value || !(value->is_array() || value->is_object()))
        return std::nullopt;
    records::json::array rows = value->is_array() ? std::move(value->get_array()) : records::json::array{*value};

    RefreshRecord record;
    for (const records::json::value& row : rows) {
        const records::json::object* fields = row.if_object();
        if (!fields)
            return std::nullopt;
        if (fields->contains("hero_id"))
            record.push_back(records::fromValue<HeroChange>(row).value());
        else if (fields->contains("item_id"))
            record.push_back(records::fromValue<ItemChange>(row).value());
        else if (fields->contains("role_id"))
            record.push_back(records::fromValue<RoleChange>(row).value());
        else if (!fields->empty() && !fields->contains("recv_dmg")) // the damage is the battle's own matter
            record.push_back(records::fromValue<SettingChange>(row).value());
    }
    return record;
}
