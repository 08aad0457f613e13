#include "client/src/network/messages/Heroes.h"
#include "client/src/plaza/rules/HaloRules.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/fight/Muster.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>

namespace practice {

namespace {

struct HaloAdd {
    double halos = 0;
    double leaders = 0;
};

HaloAdd addOf(const Player& player)
{
    const Progress& own = player.own;
    const HaloRules rules(*player.tables.prop_achieve, own.heroes);
    HaloAdd add;
    for (const std::int32_t group : own.halos)
        add.halos += rules.getAllAdd(group);
    for (const std::int32_t hero_id : own.leaders)
        add.leaders += rules.getLeaderAdd(hero_id, own.halos);
    return add;
}

// The ids as one text, and what they add.
void sendHalos(Player& player)
{
    const Progress& own = player.own;
    const auto [halos, leaders] = addOf(player);
    const auto whole = [](double add) { return static_cast<std::int32_t>(std::lround(add * HaloRules::unit)); };
    player.send(s2c_get_halo{fmt::format("[{}]", fmt::join(own.halos, ",")), whole(halos),
                             fmt::format("[{}]", fmt::join(own.leaders, ",")), whole(leaders)});
}

void setHalo(Player& player, const c2s_set_halo& request)
{
    std::vector<std::int32_t>& halos = player.own.halos;
    const bool isOpen = std::ranges::count(halos, request.id) > 0;
    if (request.type == c2s_set_halo::PutAway) {
        std::erase(halos, request.id);
    } else {
        const auto most = static_cast<std::size_t>(std::clamp(player.own.info.level / 10 - 1, 0, 9));
        if (isOpen || halos.size() >= most || !player.tables.prop_achieve->combination.contains(request.id))
            return player.refuse("不能激活这个战阵光环");
        halos.push_back(request.id);
    }
    sendHalos(player);
}

void setLeader(Player& player, const c2s_set_leader& request)
{
    auto& leaders = player.own.leaders;
    const auto pos = static_cast<std::size_t>(request.pos);
    const bool leads = std::ranges::count(leaders, request.hero_id) > 0;
    const bool appoints = request.type == c2s_set_leader::Appoint;
    if (pos >= leaders.size() || (appoints && (!player.hero(request.hero_id) || leads)))
        return player.refuse("不能任命这名领军");
    leaders[pos] = appoints ? request.hero_id : 0;
    sendHalos(player);
}

} // namespace

double powerOf(const Player& player, const s2c_role_hero& hero)
{
    const auto [halos, leaders] = addOf(player);
    const Sect* sect = membershipOf(player.world, player.role.role_id).sect;
    HeroAttributes::OutsideAdd outside{.halo = halos + leaders};
    if (sect)
        outside.XianMen = HeroAttributes::getXianMenAdd(sect->entry);
    return std::floor(fight::muster(player.tables, hero, player.own.runes, outside).power);
}

void answerHalos(Requests& requests)
{
    requests.on<c2s_get_halo>([](Player& player, const auto&) { sendHalos(player); });
    requests.on(setHalo);
    requests.on(setLeader);
}

} // namespace practice
