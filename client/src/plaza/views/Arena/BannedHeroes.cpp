#include "client/src/plaza/views/Arena/BannedHeroes.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_hero.h"

#include <algorithm>
#include <array>

std::string BanText(const Game& game, const HeroBanEntry& ban)
{
    static constexpr std::array<std::string_view, 6> attributes{"血量", "物攻", "魔攻", "物防", "法防", "速度"};
    constexpr std::size_t most = 2;
    const prop_data::HeroRow* hero = game.GlobalUserItem.szCurList.prop_hero.find(ban.hero_id);
    if (!hero)
        return "";
    std::string text = hero->name + "，本期";
    if (ban.attr.empty())
        return text + "禁赛";
    for (std::size_t index = 0; index < std::min(ban.attr.size(), most); ++index) {
        const auto attribute = static_cast<std::size_t>(ban.attr[index]);
        if (attribute < attributes.size())
            text += FormatText("%s降低20%%", attributes[attribute]);
    }
    return text;
}

std::vector<std::int32_t> HeroesBut(const Game& game, std::span<const HeroBanEntry> bans)
{
    constexpr std::int32_t first = 1001, last = 2000;
    std::vector<std::int32_t> heroes;
    for (const auto& [id, hero] : game.GlobalUserItem.szCurList.prop_hero.rows())
        if (id >= first && id <= last && std::ranges::find(bans, id, &HeroBanEntry::hero_id) == bans.end())
            heroes.push_back(id);
    return heroes;
}
