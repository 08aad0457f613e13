/*
 * Carries one improvement of a hero from the player's choice to the words he hears about it.
 * Improve checks for a refusal, works out the price and asks if there is a question; send checks
 * what he owns, then requests; tell reports once the server has agreed. The hero is looked up anew
 * at each stage, so the texts speak of him as he is then.
 */
#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/Reward.h"

const szCurList& HeroStep::tables() const
{
    return game.GlobalUserItem.szCurList;
}

yl::Material HeroStep::Material(std::int32_t id, std::int64_t num) const
{
    const std::string name = GetNameByID(game, id);
    return {id, num, name.empty() ? "没有此物品" : name};
}

const HeroRecord& YingjieViewBase::Yingjie() const
{
    // The pointer is dereferenced unchecked, so the hero must stay in the store while a view of
    // him is open.
    return *game.DataCoreHandle.Heroes.GetHeroByID(YingjieId);
}

void YingjieViewBase::Improve(const Improvement& improvement, std::int32_t param1, std::int32_t param2,
                              const std::function<void()>& then)
{
    // Order keeps only a reference to the improvement, and the reply arrives later, so an
    // Improvement has to outlive the request, as a constant at namespace scope does.
    const Order order{improvement, param1, param2, then};
    const HeroStep step = stepOf(order);
    if (const std::string refusal = improvement.refusal(step); !refusal.empty())
        return showToast(game, refusal);
    const Materials price = improvement.price(step);
    if (!improvement.question)
        return send(order, price);
    AskToConfirm(*this, improvement.question(step, price), [this, order, price] { send(order, price); });
}

void YingjieViewBase::send(const Order& order, const Materials& price)
{
    const Improvement& improvement = order.improvement;
    // Stops at the first material he is short of, so one shortage is named even if there are
    // several.
    for (const yl::Material& material : price) {
        if (NumOwned(game, material.id) < material.num)
            return showToast(game, material.name + "不足");
    }
    if (const std::string objection = improvement.objection(stepOf(order)); !objection.empty())
        return showToast(game, objection);
    // Clears an older change, so that what tell takes after the reply belongs to this request.
    game.DataCoreHandle.Heroes.ForgetHeroPowerChange();
    // The hero is copied here, before the request goes out, so that outcome can compare him with
    // what he has become.
    const auto answer = [this, order, before = Yingjie()](const s2c_hero_operate_result& reply) {
        if (reply.result == 0)
            showToast(game, order.improvement.failure);
        else
            tell(order, before);
    };
    Request<s2c_hero_operate_result>(c2s_improve_hero{YingjieId, improvement.type, order.param1, order.param2},
                                     improvement.wait, answer);
}

void YingjieViewBase::tell(const Order& order, const HeroRecord& before)
{
    const Improvement& improvement = order.improvement;
    const HeroStep now = stepOf(order);
    auto [sound, text] = improvement.outcome ? improvement.outcome(now, before)
                                             : Improvement::Outcome{improvement.sound, improvement.success(now)};
    // Taken even when it will not be told. With WithText, or during the guide, it moves into the
    // text and power is left empty, so it isn't spoken a second time below.
    std::string power = game.DataCoreHandle.Heroes.TakeHeroPowerChange();
    if (improvement.power == Improvement::Power::Untold)
        power.clear();
    else if (improvement.power == Improvement::Power::WithText || game.Teacher.JudgeGuide())
        text += std::exchange(power, "");
    if (!sound.empty())
        game.SoundEngine.playEffect(std::string(yl::YingjieOperatEffectPath).append(sound));
    TellResult(text);
    if (order.then)
        order.then();
    if (!power.empty())
        game.SpeecherEngine.speak_append(power);
}
