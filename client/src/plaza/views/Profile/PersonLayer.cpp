#include "client/src/plaza/views/Profile/PersonLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/AskText.h"
#include "client/src/external/Services.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/PersonDataHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Shop/VipLayer.h"

#include <algorithm>

namespace {

constexpr std::int32_t sectContribution = 51;

std::int32_t amountOf(std::int32_t gift)
{
    return TiLiGifts.at(static_cast<std::size_t>(gift - 1)).amount;
}

} // namespace

void PersonLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/Person/Enter.ogg");
    TiLiState = game.DataCoreHandle.Person.JudgeTiLi();
    ShowLayer(SelectIndex);
}

void PersonLayer::ShowLayer(int entry, const char* prompt)
{
    ShowMenu({.Num_W = 2, .Num_H = 10, .IsSetKey = entry, .prompt = prompt}, [this] {
        constexpr std::int32_t sectLevel = 30;
        GlobalUserItem& role = game.GlobalUserItem;
        role.Power = game.DataCoreHandle.Heroes.GetTopTeamPower();
        const std::int64_t contribution = game.DataCoreHandle.Bag.NumOf(sectContribution);
        return Menu{{},
                    {},
                    {FormatText("昵称：%s，上滑修改昵称", role.nickname), [this] { TouchNickname(); }},
                    {FormatText("性别：%s，上滑转换性别", role.sex), [this] { TouchGender(); }, genderEntry},
                    {FormatText("编号：%s", role.id)},
                    When(yl::IosPayMent, {FormatText("VIP等级:%s", role.vip)}),
                    {FormatText("等级：%s", role.Lever)},
                    {levelText()},
                    {FormatText("最强小队战力：%s", role.Power)},
                    {TiLiText(), [this] { TouchTiLi(); }, staminaEntry},
                    {FormatText("气运：%s", role.QiYun)},
                    {FormatText("仙石：%s", role.XianShi)},
                    {FormatText("灵石：%s", role.LingShi)},
                    When(role.Lever >= sectLevel, {FormatText("仙门贡献：%s", contribution)}),
                    {FormatText("元宝：%s", role.YuanBao)},
                    {FormatText("参与竞拍元宝：%s", role.yuanbao_locked)},
                    When(yl::IosPayMent, {"上滑查看VIP特权", [this] { Open<VipLayer>(); }})};
    });
}

std::string PersonLayer::levelText() const
{
    const GlobalUserItem& role = game.GlobalUserItem;
    if (role.Lever >= ENUM::MAX_VALUE::USERLEVER)
        return "已满级";
    return FormatText("经验值:%s，升级所需经验：%s", role.Exp.cur, role.Exp.max - role.Exp.cur);
}

std::string PersonLayer::TiLiText() const
{
    const std::string text = FormatText("体力：%s，上限：%s", GetAndUpdataString(), game.GlobalUserItem.TiLi.max);
    return TiLiState == 0 ? text : text + FormatText("。上滑领取%d点体力", amountOf(TiLiState));
}

// The server tells what he had at `vitality_time`; from then on stamina grows on the screen.
std::int64_t PersonLayer::GetAndUpdataString() const
{
    constexpr std::int64_t secondsForPoint = 300;
    constexpr std::int64_t growsAboveLimit = 60;
    const GlobalUserItem& role = game.GlobalUserItem;
    const std::int64_t most = role.TiLi.max + growsAboveLimit;
    if (role.TiLi.cur >= most)
        return role.TiLi.cur;
    const std::int64_t seconds = std::max<std::int64_t>(game.DataCoreHandle.time().now + 1 - role.vitality_time, 0);
    return std::min(role.TiLi.cur + seconds / secondsForPoint, most);
}

void PersonLayer::TouchNickname()
{
    AskToSpend(*this, "修改昵称需要消耗一张改名卡，可在仙石商城中的材料商店购买，确认要修改吗？", {renameCard, 1},
               [this] { ShuRuNiCheng(); });
}

void PersonLayer::ShuRuNiCheng()
{
    AskNickname(*this, [this](const std::string& nickname) {
        const auto renamed = [this, nickname] {
            game.DataCoreHandle.Person.setNickname(nickname);
            ShowLayer(SelectIndex, "修改成功");
        };
        Request(c2s_modify_nickname{.nickname = nickname}, "正在更新数据，请稍后...",
                {{ENUM::MESSAGECODE::ChangeNickeNameSuccess, renamed}});
    });
}

void PersonLayer::TouchGender()
{
    const std::string price = GetRewardInfoByID(game, genderPill, 1);
    const std::string question = FormatText("转换性别需要消耗%s，可在仙石商城中的材料商店购买。", price);
    AskToSpend(*this, question, {genderPill, 1}, [this] {
        const auto changed = [this] {
            ShowLayer(genderEntry);
            showToast(game, "性别转换成功，当前性别" + game.GlobalUserItem.sex);
        };
        Request(c2s_modify_gender{}, noWait, {{ENUM::MESSAGECODE::ModiyFly, changed}});
    });
}

void PersonLayer::TouchTiLi()
{
    if (TiLiState == 0)
        return;
    Request<s2c_daily_vita_result>(c2s_get_free_vita{}, "正在领取体力， 请稍后。",
                                   [this](const s2c_daily_vita_result& answer) { OnTiLiResult(answer); });
}

void PersonLayer::OnTiLiResult(const s2c_daily_vita_result& answer)
{
    constexpr std::int32_t claimed = 1;
    if (answer.result != claimed)
        return showToast(game, "体力领取失败！");
    showToast(game, FormatText("领取成功！体力加%s", amountOf(TiLiState)));
    game.DataCoreHandle.Person.ClaimTiLi(std::exchange(TiLiState, 0));
}
