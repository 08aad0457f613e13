#include "client/src/plaza/views/Battle/BattleResult.h"

#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/network/messages/Beasts.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Battle/BattleKind.h"

#include <fmt/format.h>

#include <algorithm>
#include <initializer_list>

using namespace ENUM::OPEARTTYPE;

namespace {

// In the sect war the stars come with ten times the length of the streak.
std::int64_t starsOf(const BattleResult& result)
{
    return result.opening.type == BattleType::WanXian ? result.end.star % 10 : result.end.star;
}

// From the second victory in a row on it has a name.
std::string streakSound(const BattleResult& result)
{
    constexpr std::int64_t longest = 12;
    const std::int64_t streak = std::min(result.end.star / 10, longest);
    return result.opening.type == BattleType::WanXian && streak > 1
               ? FormatText("sound/WanXian/LianSha/Kill_%d.ogg", streak)
               : "";
}

// The stars of a record are the attacker's.
bool hasWon(const BattleResult& result)
{
    const bool isAttackersResult = kindOf(result.opening.type).isRecord;
    return (result.end.star > 0) == (!isAttackersResult || result.opening.ZhuDongChallengeFlag);
}

// The friend whom he wanted to capture answers.
std::string captureSound(const Game& game, const BattleResult& result)
{
    const int number = (result.end.star > 0 ? 40 : 42) + (result.opening.hasMaster ? 1 : 0);
    return fmt::format("sound/homeland/farm_{}{}.ogg", number, game.GlobalUserItem.sexID == 1 ? 'm' : 'f');
}

// So much of the currencies that are named here, each with a comma after it.
std::string gains(Game& game, const BattleResult& result, std::initializer_list<std::int32_t> currencies)
{
    std::string text;
    for (const std::int32_t currency : currencies) {
        std::int64_t amount = 0;
        for (const ItemAmount& reward : result.end.reward)
            amount = reward.item_id == currency ? reward.num : amount;
        if (amount > 0)
            text += GetRewardInfoByID(game, currency, amount) + ",";
    }
    return text;
}

std::string goods(Game& game, const BattleResult& result)
{
    constexpr std::int32_t lastCurrency = 50;
    std::string text;
    for (const ItemAmount& reward : result.end.reward)
        if (reward.item_id > lastCurrency)
            text += GetRewardInfoByID(game, reward.item_id, reward.num) + ",";
    return text;
}

std::string winnings(Game& game, const BattleResult& result)
{
    return gains(game, result, {LINGSHI, QIYUN}) + goods(game, result);
}

std::string withGains(const std::string& text, const std::string& gains)
{
    return FormatText("%s,\n获得了：%s", text, gains);
}

ResultTexts tellDamage(const BattleResult& result, std::string_view kind, double damage, std::string_view more = {})
{
    if (result.end.star == s2c_battle_end::notSettled)
        return {"结算失败"};
    return {FormatText("挑战结束，本次挑战你对%s%s造成了%s伤害！%s", result.opening.EnemyName, kind, damage, more)};
}

} // namespace

BattleVerdict Judge(const Game& game, const BattleResult& result)
{
    const std::string win = "sound/operation/BattleField/WinBattle.ogg";
    const std::string fail = "sound/operation/BattleField/FailBattle.ogg";
    const std::int64_t star = result.end.star;
    const std::string won = star == 0 ? "战斗胜利" : FormatText("%d星胜利！", starsOf(result));
    const std::string lost = "战斗失败！";
    if (result.opening.type == BattleType::Vein)
        return {"", star > 0 ? won : lost, captureSound(game, result)};
    if (kindOf(result.opening.type).isRecord || star == 0)
        return hasWon(result) ? BattleVerdict{win, won} : BattleVerdict{fail, lost};
    if (result.opening.type == BattleType::XianMen)
        return {star > 0 ? win : fail, ""};
    if (star > 0)
        return {win, won, streakSound(result)};
    return {star == s2c_battle_end::swept ? win : "", ""};
}

ResultTexts TellStage(Game& game, const BattleResult& result)
{
    const std::int64_t star = result.end.star;
    if (star <= 0 && star != s2c_battle_end::swept)
        return {"战斗失败，请再接再厉，您也可以提升实力或重新选择出站英杰后再来尝试"};
    const std::int64_t cost = result.opening.Cost;
    const std::string spent = cost > 0 ? FormatText("消耗体力：%d,", cost) : "";
    ResultTexts texts;
    if (star > 0)
        texts.push_back(FormatText("恭喜闯关成功，评价%d星", star));
    texts.push_back(withGains(spent + gains(game, result, {ADDUSEREXP, ADDHEROEXP}), winnings(game, result)));
    return texts;
}

ResultTexts TellLadder(Game& game, const BattleResult& result)
{
    const std::string won = winnings(game, result);
    const BattleOpening& opponent = result.opening;
    if (result.end.star <= 0)
        return {FormatText("很遗憾，挑战失败，请提升实力后再接再厉，你获得了%s，以示鼓励", won)};
    ResultTexts texts{FormatText("%d星胜利", result.end.star)};
    if (result.rank == opponent.EnemyRank)
        texts.push_back(
            FormatText("恭喜你，击败了%s，排名升至%d，并且获得了%s，以示奖励", opponent.EnemyName, result.rank, won));
    else if (result.rank < opponent.EnemyRank)
        texts.push_back(FormatText("恭喜你，击败了%s，获得了%s，以示奖励", opponent.EnemyName, won));
    return texts;
}

ResultTexts TellBySide(Game&, const BattleResult& result)
{
    const std::string side = result.opening.ZhuDongChallengeFlag ? "挑战" : "防守";
    return {side + (hasWon(result) ? "胜利" : "失败")};
}

ResultTexts TellCave(Game&, const BattleResult& result)
{
    return {result.end.star > 0 ? FormatText("%d星挑战胜利", result.end.star) : "挑战失败"};
}

ResultTexts TellCapture(Game&, const BattleResult& result)
{
    const BattleOpening& target = result.opening;
    if (result.end.star <= 0)
        return {target.hasMaster ? "抢夺失败" : "抓捕失败"};
    const std::string won = FormatText("%d星挑战胜利。", result.end.star);
    if (target.hasMaster)
        return {won + FormatText("轻松撂倒，你成功从%s手中将%s抢夺为你的奴隶。", target.MasterName, target.EnemyName)};
    return {won + FormatText("不堪一击，你成功将%s抓捕，%s现在已成为你的奴隶。", target.EnemyName, target.EnemyName)};
}

ResultTexts TellSaint(Game&, const BattleResult& result)
{
    return tellDamage(result, "圣兽", static_cast<double>(result.end.star));
}

ResultTexts TellMonster(Game&, const BattleResult& result)
{
    const auto rows = records::fromJson<std::vector<MonsterDamage>>(result.end.refresh);
    for (const MonsterDamage& row : rows.value_or(std::vector<MonsterDamage>{}))
        if (row.recv_dmg)
            return tellDamage(result, "凶兽", *row.recv_dmg, row.new_max_dmg ? "超越了您之前的记录" : "");
    return tellDamage(result, "凶兽", static_cast<double>(result.end.star));
}

ResultTexts TellSparring(Game&, const BattleResult& result)
{
    return {result.end.star > 0 ? FormatText("切磋%d星胜利", result.end.star) : "切磋战斗失败"};
}

ResultTexts TellArena(Game& game, const BattleResult& result)
{
    if (result.end.star <= 0) {
        const std::string comfort = goods(game, result);
        return {comfort.empty() ? "挑战失败" : withGains("挑战失败", comfort)};
    }
    return {FormatText("%d星挑战胜利", result.end.star),
            withGains("战斗胜利", gains(game, result, {TIANMINGJIFEN, XIANSHI}) + goods(game, result))};
}

ResultTexts TellSectWar(Game&, const BattleResult& result)
{
    if (result.end.star == s2c_battle_end::notSettled)
        return {"结算失败"};
    if (result.end.star == 0)
        return {"战斗失败"};
    return {FormatText("战斗胜利，恭喜，本次战斗获得了%d分！%d星胜利！", result.end.flush_time, starsOf(result))};
}
