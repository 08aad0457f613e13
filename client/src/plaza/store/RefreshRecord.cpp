#include "client/src/plaza/store/RefreshRecord.h"

#include "client/src/network/messages/Possessions.h"

bool HeroChange::ApplyTo(s2c_role_hero& row) const
{
    bool isWhole = true;
    s2c_role_hero::visit(row, [&](std::string_view name, auto& member) {
        const records::json::value* change = members.if_contains(records::json::string_view(name.data(), name.size()));
        if (!change)
            return;
        records::read(*change, member);
        if constexpr (records::IsArray<std::remove_reference_t<decltype(member)>>::value)
            isWhole &= !change->is_array() || change->get_array().size() >= member.size();
    });
    return isWhole;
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
        if (const records::json::value* hero_id = fields->if_contains("hero_id"))
            record.push_back(HeroChange{records::fromValue<std::int32_t>(*hero_id).value_or(0), *fields});
        else if (fields->contains("item_id"))
            record.push_back(records::fromValue<ItemChange>(row).value());
        else if (fields->contains("role_id"))
            record.push_back(records::fromValue<RoleChange>(row).value());
        else if (!fields->empty() && !fields->contains("recv_dmg")) // the damage is the battle's own matter
            record.push_back(records::fromValue<SettingChange>(row).value());
    }
    return record;
}
