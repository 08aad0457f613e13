#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"
#include "practice/src/Random.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

using namespace ENUM::OPEARTTYPE;

namespace {

// A chest holds some of one item, whose id lies in this range.
struct Chest {
    std::int32_t id;
    std::int32_t first;
    std::int32_t last;
    std::int64_t most;
};

constexpr Chest chests[] = {
    {2061, 3101, 3106, 1}, {2062, 3107, 3112, 1}, {2063, 3113, 3118, 1}, {2064, 3119, 3124, 1}, {2065, 3125, 3130, 1},
    {2066, 3101, 3130, 1}, {2103, 3011, 3014, 3}, {3000, 101, 149, 1},   {3618, 6008, 6008, 5},
};
constexpr Chest anyOther{0, 2011, 2014, 5};
constexpr std::int32_t runeChest = 3617;

// For the operations that have an answer of their own, `parameter` is what the item's row pairs with the effect.
using Operation = void (*)(Player& player, const c2s_use_item& request, std::int32_t parameter);

void agree(Player& player)
{
    player.send(s2c_bag_operate_result{.result = 1, .refresh = player.refresh()});
}

void refuse(Player& player)
{
    player.refuse("这件物品不能这样使用");
}

void openChests(Player& player, const c2s_use_item& request, std::int32_t)
{
    if (!player.pay(request.item_id, request.num))
        return;
    const auto* known = std::ranges::find(chests, request.item_id, &Chest::id);
    const Chest& chest = known == std::end(chests) ? anyOther : *known;
    std::map<std::int32_t, std::int64_t> found;
    for (std::int32_t opened = 0; opened < request.num; ++opened)
        if (request.item_id == runeChest)
            player.send(addRune(player.own, static_cast<std::int16_t>(randomNumber(1, 6))));
        else
            found[static_cast<std::int32_t>(randomNumber(chest.first, chest.last))] += randomNumber(1, chest.most);
    std::vector<s2c_baoxiang_result> contents;
    for (const auto& [id, num] : found) {
        player.gain(id, num);
        contents.push_back({{id, static_cast<std::int32_t>(num)}});
    }
    agree(player);
    player.send(contents);
}

void feedHero(Player& player, const c2s_use_item& request, std::int32_t experience)
{
    s2c_role_hero* hero = player.hero(request.target);
    if (!hero)
        return player.refuse("没有这个英杰");
    if (!player.pay(request.item_id, request.num))
        return;
    player.train(*hero, std::int64_t{experience} * request.num);
    agree(player);
}

void callHero(Player& player, const c2s_use_item& request, std::int32_t hero_id)
{
    const std::int32_t realm = player.tables.prop_item.find(request.item_id)->level;
    s2c_role_hero* hero = player.hero(hero_id);
    if (hero && hero->jingjie >= realm)
        return player.refuse("英杰已有此境界");
    if (!player.pay(request.item_id, 1))
        return;
    if (hero)
        hero->jingjie = realm;
    else
        player.own.heroes.push_back(newHero(hero_id, realm));
    agree(player);
}

// The product of a composition, and how many of the item make one; of nothing, if there is none.
RewardEntry composition(const Tables& tables, const c2s_use_item& request, std::int32_t parameter)
{
    const prop_data::ItemEffectTable& effects = *tables.prop_item_effect;
    if (request.effect == COMPOSE) {
        const prop_data::ComposeRow* row = prop_data::find(effects.compose, parameter);
        return row ? RewardEntry{row->product, row->cost} : RewardEntry{};
    }
    if (request.effect == COMPOSEMORE1) {
        const auto* rows = prop_data::find(effects.composeMore1, parameter);
        if (!rows || request.target < 0 || request.target >= std::ssize(*rows))
            return {};
        const prop_data::ComposeRow& row = (*rows)[static_cast<std::size_t>(request.target)];
        return {row.product, row.cost};
    }
    const std::int32_t own = tables.prop_item.find(request.item_id)->level;
    std::int64_t need = 1;
    if (const auto* ladder = prop_data::find(effects.composeMore, parameter)) {
        for (const auto& [place, step] : *ladder) {
            if (step.level == request.target && step.level > own)
                return {step.item_id, need};
            if (step.level >= own)
                need *= step.cost;
        }
    }
    return {};
}

void compose(Player& player, const c2s_use_item& request, std::int32_t parameter)
{
    const RewardEntry made = composition(player.tables, request, parameter);
    if (made.num < 1)
        return refuse(player);
    if (!player.pay(request.item_id, made.num * request.num))
        return;
    player.gain(made.product, request.num);
    player.send(s2c_combine_result{1, player.refresh(), made.product, request.num});
}

// What one such item turns into; nothing if it can't.
std::vector<RewardEntry> productsOf(const Tables& tables, const c2s_use_item& request, std::int32_t parameter)
{
    const prop_data::ItemEffectTable& effects = *tables.prop_item_effect;
    switch (request.effect) {
    case SELLOUT:
        return {{LINGSHI, tables.prop_item.find(request.item_id)->price}};
    case ADDUSEREXP:
    case ADDTILI:
        return {{request.effect, parameter}};
    case GIFTBAG: {
        const auto* contents = prop_data::find(effects.giftBag, parameter);
        return contents ? *contents : std::vector<RewardEntry>{};
    }
    case CHANGE: {
        const prop_data::ChangeRow* row = prop_data::find(effects.change, parameter);
        if (row && std::ranges::count(row->target, request.target) > 0)
            return {{request.target, 1}};
        return {};
    }
    case DECOMPOSE: {
        const prop_data::DecomposeRow* row = prop_data::find(effects.decompose, parameter);
        for (std::size_t place = 0; row && place < row->product.size(); ++place)
            if (row->product[place] == request.target)
                return {{request.target, row->num.at(place)}};
        return {};
    }
    default:
        return {};
    }
}

// False, and refused, if it can't be done.
bool exchange(Player& player, const c2s_use_item& request, std::int32_t parameter)
{
    const std::vector<RewardEntry> products = productsOf(player.tables, request, parameter);
    if (products.empty())
        return refuse(player), false;
    if (!player.pay(request.item_id, request.num))
        return false;
    for (const RewardEntry& product : products)
        player.gain(product.product, product.num * request.num);
    return true;
}

void useItem(Player& player, const c2s_use_item& request)
{
    static const std::map<std::int32_t, Operation> own{{BOX, openChests},      {ADDHEROEXP, feedHero},
                                                       {CALLHERO, callHero},   {COMPOSE, compose},
                                                       {COMPOSEMORE, compose}, {COMPOSEMORE1, compose}};
    const std::optional<std::int32_t> parameter = yl::getEffectValue(player.tables, request.item_id, request.effect);
    const bool isKnown = player.tables.prop_item.find(request.item_id) != nullptr;
    if (!isKnown || request.num < 1 || (!parameter && request.effect != SELLOUT))
        return refuse(player);
    if (const Operation* operation = prop_data::find(own, request.effect))
        (*operation)(player, request, parameter.value_or(0));
    else if (exchange(player, request, parameter.value_or(0)))
        agree(player);
}

// All cards of one hero, whatever their realms.
void decomposeCards(Player& player, const c2s_use_all_item& request)
{
    const std::optional<std::int32_t> hero = yl::getEffectValue(player.tables, request.item_id, CALLHERO);
    if (!hero || request.effect != DECOMPOSE)
        return refuse(player);
    for (const auto& [id, num] : std::map(player.own.bag)) {
        const std::optional<std::int32_t> parameter = yl::getEffectValue(player.tables, id, DECOMPOSE);
        const bool isHis = yl::getEffectValue(player.tables, id, CALLHERO) == hero;
        if (num > 0 && isHis && parameter && !exchange(player, {id, DECOMPOSE, num, request.target}, *parameter))
            return;
    }
    agree(player);
}

} // namespace

void answerBag(Requests& requests)
{
    requests.on(useItem);
    requests.on(decomposeCards);
}

} // namespace practice
