#include "client/src/plaza/store/HomelandLogs.h"

#include "client/src/common/FillTemplate.h"
#include "client/src/common/JsonText.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/prop_data/prop_farm.h"

namespace {

// The texts for the results of an operation are counted from 1.
std::string textOf(const std::vector<std::string>& texts, std::int32_t result)
{
    return result >= 1 && result <= std::ssize(texts) ? texts[static_cast<std::size_t>(result - 1)] : "";
}

// Empty for an event that has no words.
std::string sentenceOf(const Game& game, const SlaveLifeLog& life, const SlaveLifeRow& row)
{
    enum : std::int32_t { Tea, Urging, Joke, Overtime, Strike = 7, Released = 10, Captured = 11 };
    const auto& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    const std::string hour = std::to_string(yl::getNowTime(life.start_time, row.timestamp));
    const std::string prefix =
        FillTemplate(texts.mailcontent, {{"nickname", "你"}, {"nickname1", life.nickname_o}, {"time", hour}});
    const auto atWork = [&prefix](const std::string& text) { return text.empty() ? text : prefix + text; };
    const bool hadMaster = !row.nickname_old.empty();
    switch (row.type) {
    case Tea:
        return atWork(textOf(texts.live_3, row.result));
    case Urging:
        return atWork(textOf(texts.live_4, row.result));
    case Joke:
        return atWork(textOf(texts.live_5, row.result));
    case Overtime:
        return atWork(textOf(texts.live_6, row.result));
    case Strike:
        return atWork(row.result == 1 ? texts.live_9 : texts.live_7);
    case Released:
        return atWork(FillTemplate(texts.live_8, {{"nickname", ""}}));
    case Captured:
        if (hadMaster && row.result == 0)
            return FillTemplate(texts.live_8, {{"nickname", row.nickname_old}, {"time", prefix}});
        return FillTemplate(
            hadMaster && row.result == 1 ? texts.live_2 : texts.live_1,
            {{"nickname", life.nickname_o}, {"time", yl::getFormatTime(game.DataCoreHandle.time(), row.timestamp)}});
    default:
        return "";
    }
}

enum : std::int32_t {
    Weeded,
    Caught,
    WeedsPlanted = 3,
    InsectsReleased,
    Watered,
    Harvested,
    WantsToGo,
    LandUpgraded = 10,
    Planted,
    Cleared
};

std::string dateOf(const Game& game, const HomelandLogRow& row)
{
    return yl::getFormatTime(game.DataCoreHandle.time(), row.timestamp);
}

// Empty for a plot whose tier has no name.
std::string placeOf(const Game& game, std::int32_t farmType, const HomelandLogRow& row)
{
    const std::string tier = PlotTier(game, farmType, row.field_lv / 10);
    return tier.empty() ? "" : tier + std::to_string(row.field_lv % 10);
}

std::string upgradeText(const Game& game, std::int32_t farmType, const HomelandLogRow& row)
{
    constexpr std::int32_t firstOfTier = 1, toLastTier = 6;
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(farmType);
    const std::int32_t before = row.field_lv - (row.field_lv % 10 == firstOfTier ? toLastTier : 1);
    if ((row.field_lv - 1) / 10 == 1) // a new plot
        return FillTemplate(texts.Log_event1, {{"time", dateOf(game, row)}});
    const std::string from = PlotTier(game, farmType, before / 10), to = PlotTier(game, farmType, row.field_lv / 10);
    if (from.empty() || to.empty())
        return "";
    return FillTemplate(
        texts.Log_event2,
        {{"farmname1", from}, {"farmname2", to}, {"veinname1", from}, {"veinname2", to}, {"time", dateOf(game, row)}});
}

std::string ofGrowing(const Game& game, std::int32_t farmType, const HomelandLogRow& row)
{
    const prop_data::FarmTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Growing(farmType);
    const bool isOwn = row.role_id == game.GlobalUserItem.role_id;
    const std::map<std::int32_t, std::string> events{
        {Weeded, texts.Log_event5},       {Caught, texts.Log_event6},
        {WeedsPlanted, texts.Log_event8}, {InsectsReleased, texts.Log_event9},
        {Watered, texts.Log_event7},      {Harvested, isOwn ? texts.Log_event4 : texts.Log_event10},
        {Planted, texts.Log_event3},      {Cleared, "你在$farmname清空了$goodname，时间$time"},
    };
    if (row.opType == LandUpgraded)
        return upgradeText(game, farmType, row);
    const std::string* text = prop_data::find(events, row.opType);
    const std::string place = placeOf(game, farmType, row);
    if (!text || place.empty())
        return "";
    const prop_data::ItemRow product = ProductOf(game, farmType, row.plant_id);
    return FillTemplate(*text, {{"nickname", row.nickname},
                                {"farmname", place},
                                {"num", std::to_string(row.num)},
                                {"suffix", product.quantifier},
                                {"goodname", product.name},
                                {"time", dateOf(game, row)}});
}

std::string ofMine(const Game& game, const HomelandLogRow& row)
{
    constexpr std::int32_t stolen = 1, robbed = 2;
    const auto& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    const MineEvent event = readJsonText<MineEvent>(row.param).value_or(MineEvent());
    const bool isOwn = row.role_id == game.GlobalUserItem.role_id;
    const auto nameOf = [](std::int64_t role_id, const std::string& nickname) {
        return role_id == HomelandPlot::hired ? "童工" : nickname;
    };
    const std::string worker = nameOf(event.role_id_t, event.nickname_t);
    std::map<std::string_view, std::string> values{{"nickname", row.nickname},
                                                   {"nickname2", event.nickname_t},
                                                   {"veinname", placeOf(game, FarmType::Mine, row)},
                                                   {"goodname", "原石"},
                                                   {"suffix", "颗"},
                                                   {"num", std::to_string(event.yuanshi)},
                                                   {"num1", std::to_string(event.lingshi)},
                                                   {"time", dateOf(game, row)}};
    std::string text;
    switch (row.opType) {
    case Harvested:
        text = isOwn                    ? texts.Log_event4
               : event.result == stolen ? texts.Log_event9
               : event.result == robbed ? texts.Log_event8
                                        : "";
        break;
    case WantsToGo:
        values["nickname"] = nameOf(row.role_id, row.nickname);
        return FillTemplate(texts.Log_event6, values);
    case LandUpgraded:
        return upgradeText(game, FarmType::Mine, row);
    case Planted:
        if (!isOwn) {
            text = texts.Log_event7;
        } else if (event.role_id_o) {
            text = texts.Log_event5;
            values["nickname"] = event.nickname_o;
            values["nickname1"] = event.nickname_t;
        } else {
            text = texts.Log_event3;
            values["nickname"] = worker;
        }
        break;
    case Cleared:
        text = "你解雇了$nickname在你的$veinname矿，时间$time";
        values["nickname"] = worker;
        break;
    default:
        break;
    }
    return values["veinname"].empty() ? "" : FillTemplate(text, values);
}

} // namespace

std::vector<std::string> LoadVeinLifeConfig(const Game& game, const SlaveLifeLog& life)
{
    std::vector<std::string> sentences;
    for (const SlaveLifeRow& row : life.log.value_or(std::vector<SlaveLifeRow>()))
        sentences.push_back(sentenceOf(game, life, row));
    std::erase(sentences, "");
    return sentences;
}

std::vector<std::string> LoadLogConfig(const Game& game, std::int32_t farmType, const std::vector<HomelandLogRow>& rows)
{
    std::vector<std::string> sentences;
    for (const HomelandLogRow& row : rows)
        sentences.push_back(farmType == FarmType::Mine ? ofMine(game, row) : ofGrowing(game, farmType, row));
    std::erase(sentences, "");
    return sentences;
}
