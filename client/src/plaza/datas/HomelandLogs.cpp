#include "client/src/plaza/datas/HomelandLogs.h"

#include "client/src/common/FillTemplate.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/models/yl/Calendar.h"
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
    enum : std::int32_t { Tea, Urging, Joke, Overtime, Strike = 7, Released = 10, Caught = 11 };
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
    case Caught:
        if (hadMaster && row.result == 0)
            return FillTemplate(texts.live_8, {{"nickname", row.nickname_old}, {"time", prefix}});
        return FillTemplate(
            hadMaster && row.result == 1 ? texts.live_2 : texts.live_1,
            {{"nickname", life.nickname_o}, {"time", yl::getFormatTime(game.DataCoreHandle.time(), row.timestamp)}});
    default:
        return "";
    }
}

} // namespace

std::string LoadVeinLifeConfig(const Game& game, const SlaveLifeLog& life)
{
    std::string text;
    for (const SlaveLifeRow& row : life.log.value_or(std::vector<SlaveLifeRow>()))
        text += sentenceOf(game, life, row);
    return text;
}
