/*
 * Holds what the rune screens share: waiting for a changed rune, converting its lines, sounds, and
 * the wording of names and essences. The screens send their own requests and use OnceChanged where
 * the next step needs the updated record.
 */
#include "client/src/plaza/views/Runes/FuWenViewBase.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/network/messages/Runes.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Reward.h"

void FuWenViewBase::OnceChanged(bool hasChanged, const std::function<void()>& then)
{
    // The caller evaluates the condition against the store before the call. If it's false, the
    // next rune message starts the step, and the condition isn't tested again.
    if (hasChanged)
        then();
    else
        Await<s2c_role_rune>(noWait, then);
}

void FuWenViewBase::TouchTransform(const RuneRecord& rune)
{
    constexpr std::int64_t rest = 10;
    const auto now = [this] { return game.DataCoreHandle.time().now; };
    // The time is set only on success and lives in this screen, so a failed try doesn't start the
    // wait. After a success at 100, a try at 109 is refused and one at 110 goes through.
    if (rune_transform_time && now() - *rune_transform_time < rest)
        return showToast(game, "10秒内无法再次转换");
    const auto done = [this, now] {
        rune_transform_time = now();
        showToast(game, "等级转换成功");
    };
    Request(c2s_rune_transform{rune.ID}, runeWait, {{ENUM::MESSAGECODE::ChangFuWen, done}});
}

void FuWenViewBase::PlaySound(std::string_view name)
{
    game.SoundEngine.playEffect(std::string(yl::YingjieOperatEffectPath).append(name));
}

std::string HolyMark(const RuneRecord& rune)
{
    return std::string(rune.level_holy >= 0 ? yl::getShengWenMiaoShu(rune.grade) : "");
}

std::string RuneName(const RuneRecord& rune)
{
    return HolyMark(rune) + rune.Name;
}

std::int64_t NumOfEssence(const Game& game, std::int32_t type)
{
    return NumOwned(game, FangShiData::essenceOf(type));
}

std::string EssenceName(std::int32_t type)
{
    return std::string(ENUM::WenName[type]) + "精粹";
}
