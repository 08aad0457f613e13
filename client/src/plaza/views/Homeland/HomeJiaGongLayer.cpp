/*
 * Lets the player turn materials into goods by recipe. The menu lists the recipes still open to
 * him; touching one works out how often he can afford it and asks for a number, and Process sends
 * that and tells what came out. Recipes come from the tables, the counts of past use from the
 * homeland store.
 */
#include "client/src/plaza/views/Homeland/HomeJiaGongLayer.h"

#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandDataHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "client/src/prop_data/prop_item.h"

#include <algorithm>
#include <set>

namespace {

// The recipes that the player may still use.
std::set<std::int32_t> LoadJiaGongConfig(const Game& game)
{
    constexpr std::int32_t neverCounted = 4;
    std::set<std::int32_t> recipes;
    for (const auto& [id, row] : game.GlobalUserItem.szCurList.prop_farm_effect->recipes) {
        const std::int32_t* times = prop_data::find(game.DataCoreHandle.HomelandItems.HomeladnProcess_info, id);
        // A limit of 0 means no limit, and a recipe without a count hasn't been used. With a limit
        // of 3, a count of 2 keeps the recipe and a count of 3 drops it. Recipe 4 is listed
        // whatever its count.
        if (id == neverCounted || row.times_limit == 0 || !times || *times < row.times_limit)
            recipes.insert(id);
    }
    return recipes;
}

const prop_data::RecipeRow& recipeOf(const Game& game, std::int32_t id)
{
    // Throws for an unknown id, so it is meant for ids taken from the table; the id in a reply is
    // looked up with find instead.
    return game.GlobalUserItem.szCurList.prop_farm_effect->recipes.at(id);
}

std::string productText(Game& game, const prop_data::RecipeRow& recipe, std::int64_t runs)
{
    return GetRewardInfoByID(game, recipe.processing_id, recipe.num * runs);
}

std::string recipeText(Game& game, std::string_view text, const prop_data::RecipeRow& recipe)
{
    // The text needs one %s for the product of a single run; what that run costs is added behind
    // it.
    return FormatText(text, productText(game, recipe, 1)) + GetRewardInfo(game, recipe.formula);
}

// How often he has enough for it.
std::int64_t runsOf(const Game& game, const prop_data::RecipeRow& recipe)
{
    constexpr std::int32_t firstItem = 100;
    // The number is sent as a 32-bit integer, so that is the ceiling, also for a recipe that needs
    // nothing.
    std::int64_t most = std::numeric_limits<std::int32_t>::max();
    for (const RewardEntry& need : recipe.formula) {
        // Products up to 100 are paid for in LINGSHI, whatever their id; higher ids are items in
        // their own right.
        const std::int32_t paidWith = need.product > firstItem ? need.product : ENUM::OPEARTTYPE::LINGSHI;
        // The scarcest material decides: with 50 owned and 12 needed he can do 4 runs. A need of 0
        // is taken as 1 so as not to divide by zero.
        most = std::min(most, NumOwned(game, paidWith) / std::max<std::int64_t>(need.num, 1));
    }
    // The limit caps what the materials allow, so 9 affordable runs with a limit of 5 become 5; a
    // limit of 0 caps nothing.
    return recipe.times_limit && most > 0 ? std::min<std::int64_t>(most, recipe.times_limit) : most;
}

} // namespace

void HomeJiaGongLayer::onEnter()
{
    PlazaViewBase::onEnter();
    // What he has used up stays until he leaves; what a new day allows again joins it.
    ShowMenu({.Num_H = 10, .whenEmpty = "没有可加工的物品"}, [this, recipes = std::set<std::int32_t>()]() mutable {
        // The set lives in the menu's callback, which is why that is mutable. Merging only adds
        // ids, so a recipe once listed isn't dropped.
        recipes.merge(LoadJiaGongConfig(game));
        Menu menu;
        for (const std::int32_t id : recipes) {
            const prop_data::RecipeRow& recipe = recipeOf(game, id);
            const prop_data::ItemRow* product = game.GlobalUserItem.szCurList.prop_item.find(recipe.processing_id);
            menu.push_back({recipeText(game, "加工%s,需要", recipe), [this, id] { TouchRecipe(id); }, id,
                            [this, text = product ? product->description : ""] { showToast(game, text); }});
        }
        return menu;
    });
}

void HomeJiaGongLayer::TouchRecipe(std::int32_t id)
{
    const prop_data::RecipeRow& recipe = recipeOf(game, id);
    // Worked out at the touch, not when the menu was built, so materials spent in between are
    // taken into account.
    const std::int64_t most = runsOf(game, recipe);
    if (most < 1)
        return showToast(game, "材料不足");
    AskAmount(*this, recipeText(game, "你选择了加工%s,需要消耗", recipe), "加工数量", most,
              [this, id](std::int32_t num) { Process(id, num); });
}

void HomeJiaGongLayer::Process(std::int32_t id, std::int32_t num)
{
    const auto tell = [this](const s2c_homeland_process_result& reply) {
        const auto& recipes = game.GlobalUserItem.szCurList.prop_farm_effect->recipes;
        // The reply is told by the recipe and number that it names, not by those asked for, so the
        // callback needs neither.
        const prop_data::RecipeRow* recipe = prop_data::find(recipes, reply.draw_id);
        if (reply.result != 1 || !recipe)
            return showToast(game, "操作失败。");
        const std::string text = "加工成功,获得:" + productText(game, *recipe, reply.num);
        // The text is handed over as a callback to go with the end of the sound, and is captured
        // by value because this function has returned by then.
        playEffectCallFunc(*this, "sound/operation/Bag/OperatSuc.ogg", [this, text] { TellResult(text); });
    };
    Request<s2c_homeland_process_result>(c2s_homeland_process{.draw_id = id, .num = num}, "正在加工，请稍后...", tell);
}
