#include "client/src/plaza/views/Recruiting/FindGodLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XunXianDataHandle.h"
#include "client/src/plaza/views/Recruiting/VisitGodFriendLayer.h"
#include "client/src/prop_data/prop_item.h"

#include <algorithm>

using ENUM::OPEARTTYPE::XIANSHI;

namespace {

constexpr std::string_view failure = "操作异常";

// A second has gone once he has heard how long it lasts. Nothing is told to be free before it is.
std::int64_t onceHeard(std::int64_t rest)
{
    return rest > 1 ? rest - 1 : rest;
}

std::string visitText(const XunXianDataHandle& state)
{
    const std::int64_t rest = onceHeard(state.VisitRestSecond());
    std::string text = "拜访仙友：";
    if (rest > 0)
        text += yl::secondsToMinutes(rest) + "后才能拜访，";
    if (state.Free_Count > 0)
        return text + FormatText("剩余次数：%d", state.Free_Count);
    if (state.Can_Buy_Count > 0)
        return text + FormatText("今日还可以购买%d拜访次数", state.Can_Buy_Count);
    return text + "当日拜访次数已用完";
}

std::string drawText(const XunXianDataHandle& state)
{
    const std::int64_t rest = onceHeard(state.FreeDrawRestSecond());
    if (rest <= 0)
        return "仙石抽卡：免费";
    return FormatText("仙石抽卡：消耗%d仙石，距离下次免费抽卡还有%s", state.XSNum, yl::secondsToHours(rest));
}

// The card's realm can be heard before its name.
std::string drawSound(const prop_data::ItemRow& card)
{
    constexpr std::int32_t better = 6, best = 7;
    return card.level == best     ? "sound/operation/XunXian/DrawCardBest.ogg"
           : card.level == better ? "sound/operation/XunXian/DrawCardBetter.ogg"
                                  : "sound/operation/XunXian/DrawCardGood.ogg";
}

} // namespace

void FindGodLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/XunXian/Enter.ogg");
    PlayMusic("sound/bmg/FindGodBg.mp3");
    if (game.DataCoreHandle.FindGodItem.isOutdated)
        Request<s2c_xunxian_info>(c2s_xunxian_info{}, noWait, [this] {
            if (isHearing())
                TellEntry(); // else he would take the last day's visits for today's
        });
    ShowMenu({.Num_H = 7, .IsSetKey = SelectIndex}, [this] {
        const XunXianDataHandle& state = game.DataCoreHandle.FindGodItem;
        return Menu{
            {},
            {visitText(state), [this] { TouchVisit(); }, visitEntry},
            {drawText(state), [this] { TouchOneDraw(); }, drawEntry},
            {FormatText("十连抽：消耗%d仙石", state.TenDraw_XSNum), [this] { TouchTenDraw(); }},
        };
    });
}

void FindGodLayer::TouchVisit()
{
    const XunXianDataHandle& state = game.DataCoreHandle.FindGodItem;
    if (state.Free_Count <= 0 && state.Can_Buy_Count <= 0)
        return showToast(game, "当日拜访次数已用完");
    if (state.VisitRestSecond() > 0)
        return showToast(game, FormatText("距上次拜访不足%d分钟，拜访失败", state.VisitCoolTime / 60));
    if (state.Free_Count > 0)
        return VisitGod();
    const auto visit = [this](const s2c_xunxian_buy_result& reply) {
        if (reply.result == s2c_xunxian_buy_result::Failed)
            showToast(game, failure);
        else
            VisitGod(); // at once, and the wait goes on
    };
    AskToSpend(*this, "是否使用50仙石进行本次拜访？", {XIANSHI, 50}, [this, &state, visit] {
        if (state.Free_Count > 0)
            return TouchVisit(); // a new day has begun while he was asked
        Request<s2c_xunxian_buy_result>(c2s_xunxian_buycount{}, "正在购买，请稍后...", visit);
    });
}

void FindGodLayer::VisitGod()
{
    const auto meet = [this](const s2c_xunxian_visitgod& visit) {
        if (game.GlobalUserItem.szCurList.prop_item.find(visit.result_id))
            Open<VisitGodFriendLayer>(visit.result_id, visit.haogan);
        else
            showToast(game, failure);
    };
    Request<s2c_xunxian_visitgod>(c2s_xunxian_visitgod{}, "正在获取拜访信息，请稍后...", meet);
}

void FindGodLayer::TouchOneDraw()
{
    const XunXianDataHandle& state = game.DataCoreHandle.FindGodItem;
    const auto draw = [this] { Draw(ENUM::XUNXIAN::ONEDRAW, "正在获取抽卡信息，请稍后..."); };
    if (state.FreeDrawRestSecond() <= 0)
        draw();
    else
        AskToSpend(*this, FormatText("是否消耗%d仙石抽取1次？", state.XSNum), {XIANSHI, state.XSNum}, draw);
}

void FindGodLayer::TouchTenDraw()
{
    const std::int32_t price = game.DataCoreHandle.FindGodItem.TenDraw_XSNum;
    AskToSpend(*this, FormatText("是否消耗%d仙石抽取10次？", price), {XIANSHI, price},
               [this] { Draw(ENUM::XUNXIAN::TENDRAW, "正在获取十连抽信息，请稍后..."); });
}

void FindGodLayer::Draw(std::int32_t type, std::string_view wait)
{
    Request<s2c_xunxian_gacha_result>(c2s_xunxian_gacha{type}, wait, [this](const s2c_xunxian_gacha_result& reply) {
        const std::vector<std::int32_t>& cards = game.DataCoreHandle.FindGodItem.item_id;
        if (reply.result == s2c_xunxian_gacha_result::Failed || cards.empty())
            showToast(game, failure);
        else if (cards.size() == 1 && game.Teacher.isObeyed())
            game.Teacher.OnEndGuide(*this, [this, card = cards.front()] { ShowCard(card); });
        else if (cards.size() == 1)
            ShowCard(cards.front());
        else
            ShowCards(cards, 0);
    });
}

void FindGodLayer::ShowCard(std::int32_t card_id)
{
    const prop_data::ItemRow& card = *game.GlobalUserItem.szCurList.prop_item.find(card_id);
    const std::string text = FormatText("本次抽卡你获得了：%s%s", yl::transferBoundry(card.level), card.name);
    playEffectCallFunc(*this, drawSound(card), [this, text] { speakCallFunc(*this, text); });
}

void FindGodLayer::ShowCards(const std::vector<std::int32_t>& cards, std::size_t next)
{
    constexpr std::size_t most = 10;
    const prop_data::ItemRow& card = *game.GlobalUserItem.szCurList.prop_item.find(cards[next]);
    std::function<void()> goOn;
    if (next + 1 < std::min(cards.size(), most))
        goOn = [this, cards, next] { ShowCards(cards, next + 1); };
    addChild(std::make_unique<PlayingAndWaiting>(
        game, PlayingAndWaiting::Wait{.wavePath = drawSound(card), .text = card.name, .callback = goOn}));
}
