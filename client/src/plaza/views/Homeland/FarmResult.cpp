/*
 * Turns the server's replies about a plot into text, sounds and a decision whether the player is
 * done with it. TellOperation splits by kind of land and then, in a mine, into collecting and
 * dealing with the worker; TellPlanting covers filling and clearing a plot. Nothing is stored or
 * shown here: the caller stores the plot first and passes it in. Result codes belong to their
 * request, so 105 is an empty mine when collecting but a struggling friend when capturing.
 */
#include "client/src/plaza/views/Homeland/FarmResult.h"

#include "client/src/common/FillTemplate.h"
#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"

using namespace FarmOperation;

namespace {

constexpr std::int32_t done = 1;
constexpr std::int32_t tired = 107;

// Why nothing could be taken: it has been before, too little is left, or somebody has noticed.
std::string refusalOf(const prop_data::LandTexts& texts, std::int32_t result)
{
    // An empty string means that the code is none of these, and both callers test for that before
    // they try other explanations.
    switch (result) {
    case 101:
        return texts.status3_operating2_failure3;
    case 102:
        return texts.status3_operating2_failure1;
    case 103:
        return texts.status3_operating2_failure2;
    default:
        return "";
    }
}

FarmResult tellTired()
{
    return {.text = "掌控者您的疲劳值已达上限，无法偷窃，请明天再来", .isOver = false};
}

// A care that has its own sound, and words for when there is no more of it to do.
struct Care {
    // Pointers to members let one table serve every land where something grows; the text is read
    // from whichever land's texts are at hand.
    std::string prop_data::GrowingTexts::*sound;
    // Null where there are no such words, and the general failure is told instead.
    std::string prop_data::GrowingTexts::*refused = nullptr;
};

const std::map<std::int32_t, Care>& cares()
{
    using Texts = prop_data::GrowingTexts;
    // Harvest is left out on purpose of the lookup: it finds no care, so it adds no sound of this
    // kind.
    static const std::map<std::int32_t, Care> all{
        {Weed, {&Texts::status2_operating1_ogg}},
        {CatchInsects, {&Texts::status2_operating2_ogg}},
        {Water, {&Texts::status2_operating3_ogg}},
        {Fertilize, {&Texts::status2_operating4_ogg}},
        {PlantWeeds, {&Texts::status2_operating5_ogg, &Texts::status2_operating5_failure}},
        {ReleaseInsects, {&Texts::status2_operating6_ogg, &Texts::status2_operating6_failure}},
    };
    return all;
}

FarmResult tellRefusedCare(const prop_data::FarmTexts& texts, std::int32_t farmType, std::int32_t type,
                           std::int32_t result)
{
    constexpr std::int32_t isRipe = 106;
    const Care* care = prop_data::find(cares(), type);
    // The codes about taking come first, then ripeness and tiredness, and only then the care's own
    // words. So PlantWeeds with 101 is told as a failed theft, while with an unlisted code it gets
    // its own refusal and the player may try something else.
    if (const std::string refusal = refusalOf(texts, result); !refusal.empty())
        return {.text = refusal, .sounds = {texts.status3_operating2_ogg}};
    if (result == isRipe)
        return {.text =
                    farmType == FarmType::Farm ? "此作物已到成熟时间,不可做此操作" : "此幼崽已到成熟时间,不可做此操作"};
    if (result == tired)
        return tellTired();
    if (care && care->refused)
        return {.text = texts.*care->refused, .isOver = false};
    return {.text = "操作失败"};
}

FarmResult tellCare(const Game& game, std::int32_t farmType, std::int32_t type,
                    const s2c_homeland_operate_result& reply, const HomelandPlot& plot)
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const prop_data::FarmTexts& texts = tables.prop_farm->Growing(farmType);
    // A refusal is explained by the type that was asked for, a success by the OpType that the
    // server names.
    if (reply.result != done)
        return tellRefusedCare(texts, farmType, type, reply.result);
    FarmResult result;
    if (const Care* care = prop_data::find(cares(), reply.OpType))
        result.sounds.push_back(texts.*care->sound);
    // Follows the sound of the care, so the order in the list is first the deed, then the plant or
    // animal. An unknown plant_id adds nothing.
    if (const prop_data::SeedRow* seed = tables.prop_farm_effect->Seed(farmType, plot.plant_id))
        result.sounds.push_back(seed->receive_ogg);
    if (reply.OpType == Harvest) {
        const prop_data::ItemRow product = ProductOf(game, farmType, plot.plant_id);
        // Above 0 only for a theft. A param of 3 tells the text for stealing with 3; without a
        // param, or with 0, the owner's text is told with plot.num.
        const std::int32_t stolen = reply.param.value_or(0);
        result.text = FillTemplate(stolen ? texts.status3_operating2_success : texts.status3_operating1_success,
                                   {{"num", std::to_string(stolen ? stolen : plot.num)},
                                    {"suffix", product.quantifier},
                                    {"goodname", product.name}});
    }
    // Any other successful care leaves the text empty and is told by its sounds alone.
    return result;
}

std::string foundText(const Game& game, const std::vector<ItemAmount>& reward)
{
    constexpr std::int32_t lastCurrency = 100;
    if (reward.empty())
        return "";
    std::string text = "，额外获得：";
    for (const ItemAmount& each : reward) {
        const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(each.item_id);
        // Currencies are left out: id 100 is skipped and 101 is named. Items that the table
        // doesn't know are skipped too.
        if (item && each.item_id > lastCurrency)
            text += "，" + std::to_string(each.num) + item->quantifier + item->name;
    }
    return text;
}

FarmResult tellCollected(const Game& game, const LandPlace& place, const s2c_homeland_operate_result& reply)
{
    constexpr std::int32_t robbed = 2, last = 3, isEmpty = 105;
    constexpr const char* sound = "farm_9";
    const auto& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    // Results from 1 to 3 bring a yield; the rest are refusals.
    if (reply.result < done || reply.result > last) {
        if (reply.result == tired)
            return {.text = tellTired().text, .sounds = {sound}, .isOver = false};
        const std::string refusal =
            reply.result == isEmpty ? texts.status3_operating2_failure4 : refusalOf(texts, reply.result);
        // A reason that is known sends the player back to the land, while an unexplained failure
        // lets him stay and try again.
        return {.text = refusal.empty() ? "操作失败。" : refusal, .sounds = {sound}, .isOver = !refusal.empty()};
    }
    // For a mine the plant field holds the yield as JSON. If it can't be read, a default yield is
    // told rather than a failure.
    const MineYield yield = readJsonText<MineYield>(reply.plant).value_or(MineYield());
    // The yield is given per share. The owner's is multiplied by his shares, so 5 with 2 shares is
    // told as 10; a visitor gets a single share.
    const std::int64_t share = place.IsOther() ? 1 : yield.OwnShares();
    const std::string& text = !place.IsOther()         ? texts.status3_operating1_success
                              : reply.result == robbed ? texts.status3_operating2_success2
                                                       : texts.status3_operating2_success1;
    return {.text = FillTemplate(text, {{"goodname", "元石"},
                                        {"suffix", "颗"},
                                        {"num", std::to_string(yield.yuanshi * share)},
                                        {"num1", std::to_string(yield.lingshi * share)},
                                        {"otherreward", foundText(game, yield.reward)}}),
            .sounds = {sound}};
}

std::string at(const std::vector<std::string>& list, std::int32_t number)
{
    // Counts from 1: number 1 is the first entry, and 0 or a number beyond the end gives an empty
    // string.
    return number >= 1 && number <= std::ssize(list) ? list[static_cast<std::size_t>(number - 1)] : "";
}

// The worker answers in his own way: there is a text for each result, and a voice for either master.
FarmResult tellWork(const Game& game, const s2c_homeland_operate_result& reply)
{
    using Texts = prop_data::MineTexts;
    struct Work {
        std::vector<std::string> Texts::*answers;
        std::vector<std::string> Texts::*voices;
        std::string prop_data::LandTexts::*refused;
    };
    // Indexed by OpType, so the rows must keep the order Tea, Urge, Joke, Adjust.
    static constexpr Work works[] = {
        {&Texts::status2_operating1_success, &Texts::status2_operating1_success_ogg,
         &prop_data::LandTexts::status2_operating1_failure},
        {&Texts::status2_operating2_success, &Texts::status2_operating2_success_ogg,
         &prop_data::LandTexts::status2_operating2_failure},
        {&Texts::status2_operating3_success, &Texts::status2_operating3_success_ogg,
         &prop_data::LandTexts::status2_operating3_failure},
        {&Texts::status2_operating4_success, &Texts::status2_operating4_success_ogg,
         &prop_data::LandTexts::status2_operating4_failure},
    };
    // OpType comes from the server, so it is checked before it is used as an index.
    if (reply.OpType < 0 || reply.OpType >= std::ssize(works))
        return {.text = "操作失败"};
    const auto& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    const Work& work = works[reply.OpType];
    // The result is also the number of the answer: 2 picks the second text. A result without a
    // text, such as 0, counts as a refusal.
    const std::string answer = at(texts.*work.answers, reply.result);
    if (answer.empty())
        return {.text = texts.*work.refused};
    // The voice is chosen by the player's own sexID, again counted from 1.
    return {.text = answer, .sounds = {at(texts.*work.voices, game.GlobalUserItem.sexID)}};
}

} // namespace

FarmResult TellOperation(const Game& game, const LandPlace& place, std::int32_t type,
                         const s2c_homeland_operate_result& reply, const HomelandPlot& plot)
{
    if (place.farmType != FarmType::Mine)
        return tellCare(game, place.farmType, type, reply, plot);
    // Harvest has to be split off here, since its 6 lies outside the four rows of tellWork.
    return reply.OpType == Harvest ? tellCollected(game, place, reply) : tellWork(game, reply);
}

FarmResult TellPlanting(const Game& game, const LandPlace& place, std::int32_t id,
                        const s2c_homeland_farm_plant_result& reply, const HomelandPlot& plot)
{
    constexpr std::int32_t nothing = 0, resists = 105, hasNoFighters = 110;
    constexpr const char* workerSound = "farm_44";
    // These two codes are tested before the general failure, which would otherwise swallow their
    // explanation if they don't count as taken.
    if (reply.result == hasNoFighters)
        return {.text = "未设置矿脉打手。"};
    if (reply.result == resists)
        return {.text = "好友正在奋力反抗，请等一会吧！", .isOver = false};
    if (!reply.isTaken())
        return {.text = "操作失败。", .isOver = false};
    if (id == nothing)
        return {.sounds = {workerSound}};
    // A hired or captured worker has no seed row under his id and goes on to the lines below.
    if (const prop_data::SeedRow* seed = game.GlobalUserItem.szCurList.prop_farm_effect->Seed(place.farmType, id))
        return {.sounds = {seed->support_ogg}};
    // Accepted, but not settled yet. The view must stay open, because it is the one listening for
    // the start of the battle.
    if (reply.result != done) // a battle decides
        return {.isOver = false};
    // Both ways of getting a worker end here, and the stored plot tells which it was.
    return {.text = plot.role_id == HomelandPlot::hired ? "雇佣成功。" : "抓捕成功。", .sounds = {workerSound}};
}
