#include "client/src/plaza/views/Recruiting/VisitGodFriendLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/PlayInTurn.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Heroes/YingjieOperationLayer.h"
#include "client/src/prop_data/prop_item.h"

using namespace ENUM::OPEARTTYPE;
using namespace ENUM::XUNXIAN;

std::string VisitGodFriendLayer::arrivalSound() const
{
    return ArrivalSound(yl::getEffectValue(game.GlobalUserItem.szCurList, card_id, CALLHERO).value_or(0));
}

void VisitGodFriendLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SpeecherEngine.stop();
    PlayInTurn(*this, {"sound/operation/XunXian/Solicit_Enter.ogg", arrivalSound()}, [this] { ShowLayer(); });
}

void VisitGodFriendLayer::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        constexpr std::int32_t step = 5;
        const std::int32_t goodFeel = haogan + (increaseGoodFeelByQiYun ? step : 0) + (increaseGoodFeelByXS ? step : 0);
        const auto ask = [](std::string question, bool isChosen) { return question.append(isChosen ? "是" : "否"); };
        return Menu{
            {FormatText("本次拜访的道友对你的好感度是%d", goodFeel)},
            {ask("是否使用20点气运提高5%的好感度？", increaseGoodFeelByQiYun),
             [this] { TouchIncrease(increaseGoodFeelByQiYun); }},
            {ask("是否使用10仙石提高5%的好感度？", increaseGoodFeelByXS),
             [this] { TouchIncrease(increaseGoodFeelByXS); }},
            {"确认招揽", [this] { TouchHire(); }},
            {"放弃招揽", [this] { RemoveSelfEx(); }},
            {"百分百招揽，消耗仙石150", [this] { TouchHireForCertain(); }},
        };
    });
}

void VisitGodFriendLayer::TouchIncrease(bool& isChosen)
{
    isChosen = !isChosen;
    TellResult(isChosen ? "是" : "否");
}

void VisitGodFriendLayer::TouchHire()
{
    if (increaseGoodFeelByXS && !HasEnough(game, {XIANSHI, 10}))
        return;
    if (increaseGoodFeelByQiYun && !HasEnough(game, {QIYUN, 20}))
        return;
    const std::int32_t type = increaseGoodFeelByQiYun && increaseGoodFeelByXS ? QIYUNANDXIANSHI
                              : increaseGoodFeelByQiYun                       ? QIYUNADDHAOGAN
                              : increaseGoodFeelByXS                          ? XIANSHIADDHAOGAN
                                                                              : NOADDHAOGAN;
    Hire(type, "正在招揽，请稍后...");
}

void VisitGodFriendLayer::TouchHireForCertain()
{
    if (HasEnough(game, {XIANSHI, 150}))
        Hire(BAIFENBAIZHAOLAN, "正在获取百分百招揽信息，请稍后...");
}

void VisitGodFriendLayer::Hire(std::int32_t type, std::string_view wait)
{
    Request<s2c_xunxian_hire_result>(c2s_xunxian_hire{type}, wait,
                                     [this](const s2c_xunxian_hire_result& reply) { TellOutcome(reply.result); });
}

void VisitGodFriendLayer::TellOutcome(std::int32_t result)
{
    switch (result) {
    case s2c_xunxian_hire_result::Failed:
        return showToast(game, "操作异常");
    case s2c_xunxian_hire_result::Refused:
        return TellAndReturn({"sound/operation/XunXian/Solicit_Fail.ogg"},
                             "很遗憾，对方并不想被你招揽，请下次再接再厉");
    case s2c_xunxian_hire_result::Joined: {
        const prop_data::ItemRow& card = *game.GlobalUserItem.szCurList.prop_item.find(card_id);
        return TellAndReturn({"sound/operation/XunXian/Solicit_Suc.ogg", arrivalSound()},
                             FormatText("恭喜你，成功的招揽了%s%s", card.name, yl::transferBoundry(card.level)));
    }
    case s2c_xunxian_hire_result::Over:
        return RemoveSelfEx();
    }
}

void VisitGodFriendLayer::TellAndReturn(const std::vector<std::string>& sounds, const std::string& text)
{
    PlayInTurn(*this, sounds, [this, text] { ReturnToOpener(text); });
}
