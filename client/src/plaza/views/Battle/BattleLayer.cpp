#include "client/src/plaza/views/Battle/BattleLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Battle/BattleResultLayer.h"
#include "platform/Platform.h"

#include <utility>

BattleLayer::BattleLayer(Game& game, BattleOpening opening, const s2c_battle_start& start, std::int32_t firstStep)
    : PlazaViewBase(game), opening(std::move(opening)), kind(kindOf(this->opening.type)),
      sides(game.GlobalUserItem.szCurList, this->opening.ZhuDongChallengeFlag), steps{firstStep},
      quietSince(game.platform.clock().steady())
{
    sides.Read(start.heros_info);
}

void BattleLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Hear<s2c_battle_info>([this](const Received<s2c_battle_info>& received) {
        const std::vector<s2c_battle_info> steps(received.begin(), received.end());
        PassOn([steps, isList = received.isList](BattleLayer& battle) { battle.onHandleBattleInfo({steps, isList}); });
    });
    Hear<s2c_battle_end_story>([this] { PassOn(&BattleLayer::onHandleEndStory); });
    Hear<s2c_battle_end>(
        [this](const s2c_battle_end& end) { PassOn([end](BattleLayer& battle) { battle.onHandleBattleEnd(end); }); });
    Hear<s2c_battle_end_saint>([this](const s2c_battle_end_saint& end) {
        PassOn([damage = static_cast<std::int64_t>(end.damage)](BattleLayer& battle) {
            battle.onHandleBattleEnd({.star = damage});
        });
    });
    Hear<s2c_role_attr>([this](const s2c_role_attr& hero) {
        showToast(game, FormatText("物攻 ： %s， 物防： %s， 法攻： %s， 法防：%s， 速度： %s", hero.atkP, hero.defP,
                                   hero.atkM, hero.defM, hero.speed));
    });
    Listen(game.DataCoreHandle.ExtraUpdataCallBack, &BattleLayer::onAutoBattleChanged);
    game.SpeecherEngine.stop(); // from now on he listens to the battle
    PlayMusic("sound/bmg/BattleBg.mp3");
    ShowLayer();
    const auto start = [this] {
        hasStarted = true;
        SendEffectClose();
    };
    if (isFirst())
        return start(); // the tutorial has the word
    report.lines.push_back("战斗开始");
    PlayThen("sound/operation/BattleField/StartBattle.ogg", start);
}

// What comes after the end of a duel tells of the battle beneath it, which the player hears once he is back there.
void BattleLayer::PassOn(const std::function<void(BattleLayer&)>& news)
{
    BattleLayer* fought = this;
    for (ViewBase* view : game.appdf.GetAllBaseView()) {
        auto* battle = dynamic_cast<BattleLayer*>(view);
        if (result && battle && !battle->result)
            fought = battle;
    }
    if (fought == this)
        news(*this);
    else
        fought->missed = news;
}

void BattleLayer::onActive()
{
    PlazaViewBase::onActive();
    if (missed)
        std::exchange(missed, nullptr)(*this);
}

// A message without the number of a step is the rest of a battle that is skipped.
void BattleLayer::onHandleBattleInfo(const Received<s2c_battle_info>& received)
{
    if (result)
        return; // it comes too late
    quietSince = game.platform.clock().steady();
    isPlaying = true;
    const bool isStep = !received.isList && !received.empty() && received.front().battle_step;
    isSkipped = isSkipped || !isStep;
    if (isStep)
        steps.push_back(*received.front().battle_step);
    if (!isSkipped)
        return onHandleBattleAction(received.front());
    for (const s2c_battle_info& step : received)
        report.Add(step);
    if (!isStep && !isPushed(opening.type) && !received.empty())
        steps.push_back(received.back().battle_step.value_or(steps.back()));
    SendEffectClose();
}

void BattleLayer::onHandleBattleAction(const s2c_battle_info& step)
{
    dismissPopWait();
    sides.Read(step.heros_info);
    const bool isNewWave = report.Add(step);
    if (HearsWeapons()) {
        const std::vector<std::int32_t> ready = sides.FindWeapons();
        if (!ready.empty() && isLesson() && game.Teacher.TeachWeapons())
            inFront = &sides.mine; // there he is to find it
        else
            for (const std::int32_t hero_id : ready)
                game.SoundEngine.playEffect(NuQiSound(hero_id));
    }
    ReturnToFront();
    const StepSounds sounds(game.GlobalUserItem.szCurList, sides, step);
    if (isNewWave)
        PlayThen("sound/operation/BattleField/Wave.ogg", [this, sounds] { AtkCallBack(sounds); });
    else
        AtkCallBack(sounds);
}

void BattleLayer::AtkCallBack(const StepSounds& sounds)
{
    const auto cry = [this, cries = sounds.cries] { DefCallBack(cries); };
    if (sounds.attack.empty())
        return cry();
    if (!sounds.criesAt)
        return PlayThen(sounds.attack, cry);
    after(*sounds.criesAt, WhileFighting(cry));
    game.SoundEngine.playEffect(sounds.attack);
}

void BattleLayer::DefCallBack(std::vector<std::string> cries)
{
    if (cries.empty())
        return onStartNextAction();
    const std::string first = cries.front();
    cries.erase(cries.begin());
    PlayThen(first, [this, cries] { DefCallBack(cries); });
}

// Once the player skips the rest, or the battle is over, nothing goes on that was waiting for a sound.
std::function<void()> BattleLayer::WhileFighting(std::function<void()> next)
{
    return whileHere([this, next = std::move(next)] {
        if (!isSkipped && !result)
            next();
    });
}

void BattleLayer::PlayThen(const std::string& sound, std::function<void()> next)
{
    game.SoundEngine.playToEnd(sound, WhileFighting(std::move(next)));
}

void BattleLayer::onStartNextAction()
{
    isPlaying = kind.isCampaign; // there a skip asks the server at once, even while no step is heard
    SendEffectClose();
}

void BattleLayer::SendEffectClose()
{
    if (kind.isCampaign && game.Teacher.HoldsBattle(steps.back(), WhileFighting([this] { SendEffectClose(); })))
        return quietSince.reset();
    std::int32_t step = steps.back();
    if (isPushed(opening.type))
        step = acknowledged < steps.size() ? steps[acknowledged] : 1;
    ++acknowledged;
    quietSince = game.platform.clock().steady();
    game.NetMgr.send(c2s_battle_actionEnd{.battle_step = step, .is_skip = isSkipped});
}
