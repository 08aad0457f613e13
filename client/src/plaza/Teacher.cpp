#include "client/src/plaza/Teacher.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "client/src/common/Format.h"
#include "client/src/network/messages/Guide.h"
#include "client/src/plaza/GuideNumberKeyboard.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_guide.h"
#include "platform/Platform.h"

#include <fmt/format.h>

using Asks = GuideStep::Asks;
using Start = Guide::Start;
using End = Guide::End;

namespace {

constexpr int enoughHints = 3;
constexpr auto patience = std::chrono::seconds(10);
constexpr auto quiet = std::chrono::seconds(1); // longer than between the blows of a battle

// Every other list screen lies on it.
bool isHub(const PlazaViewBase& view)
{
    return !dynamic_cast<const ViewBase*>(view.parent());
}

void playCue(SoundEngine& sounds, Gesture event)
{
    if (event == Gesture::SlidedUp)
        sounds.SoundSlidedUp();
    else if (event == Gesture::SlidedDown)
        sounds.SoundSlidedDown();
    else if (event == Gesture::SlidedLeft)
        sounds.SoundSlidedLeft();
    else if (event == Gesture::SlidedRight)
        sounds.SoundSlidedRight();
    else if (event == Gesture::DoubleClick)
        sounds.SoundDoubleClick();
}

} // namespace

void Teacher::OnStartGame()
{
    guide = findGuide(game.GuideHandle.GuideId);
    stepNumber = 0;
    CurGuideState = noGuide;
    goOnWithBattle = {};
    news.clear();
    hasCue = hasLeft = false;
    if (!guide)
        return; // he has learnt it all
    if (startsOnHub())
        begin(guide->hubStep);
    constexpr double often = 0.05;
    game.appdf.startTimer(
        "GuideHandle.GuideTimeId", [this] { follow(); }, often);
}

void Teacher::TellGoal() const
{
    if (guide && !startsOnHub())
        game.SpeecherEngine.speak_append(FormatText("%s，引导就会继续。", guide->goal));
}

// The server has sent the player to another guide.
void Teacher::moveOn()
{
    const Guide* done = guideBefore(game.GuideHandle.GuideId);
    const Guide* next = findGuide(game.GuideHandle.GuideId);
    if (const auto* row = done ? game.GlobalUserItem.szCurList.prop_guide.find(done->id) : nullptr) {
        news = "引导完成，获得：";
        for (const RewardEntry& reward : row->reward)
            news += GetRewardInfoByID(game, reward.product, reward.num) + "，";
        news += std::exchange(game.DataCoreHandle.UserLeverChangeDescription, {}); // with it comes a new level at times
    }
    const bool isStillThere = JudgeGuide() || (CurGuideState == waiting && lastPlace.get() == place());
    const bool goesOn = next && next->start == Start::AtOnce && done == guide && isStillThere;
    guide = next;
    stepNumber = 0;
    CurGuideState = noGuide;
    hasLeft = false;
    if (goesOn)
        begin(guide->firstStep, Phase::Returning);
}

void Teacher::begin(int step, Phase first)
{
    CurGuideState = running;
    stepNumber = step;
    phase = first;
    isFutile = false;
    hints = 0;
}

// He has been told that nothing holds him.
void Teacher::leave()
{
    CurGuideState = noGuide;
    hasLeft = true;
}

// Nothing that the player should hear is cut off: all that the tutorial tells by itself waits for silence.
void Teacher::follow()
{
    const bool isFighting = JudgeGuide() && step() && guide->weaponsAt != 0; // and learns it to the end
    if (findGuide(game.GuideHandle.GuideId) != guide && !isFighting)
        moveOn();
    if (CurGuideState == noGuide && !hasLeft && startsOnHub()) {
        CurGuideState = pending;
        hasCue = true;
    }
    PlazaViewBase* screen = place();
    if (!screen || !isSilent())
        return StartCountTime();
    if (!news.empty())
        return speakCallFunc(*screen, std::exchange(news, {}), {}, Abort::ByDoubleClick);
    if (JudgeGuide())
        return lead(*screen);
    if (goOnWithBattle)
        return std::exchange(goOnWithBattle, {})();
    if (hasCue && isSilentFor(quiet)) {
        hasCue = false;
        game.SoundEngine.playEffect("sound/guide/NewGuideTip.ogg");
        return;
    }
    if (hasCue || CurGuideState == noGuide)
        return;
    if (isHub(*screen) && startsOnHub())
        begin(guide->hubStep);
    else if (step() && step()->battle == GuideStep::end && isHere(*screen))
        begin(stepNumber);
}

void Teacher::lead(PlazaViewBase& screen)
{
    if (phase == Phase::Returning && !isHere(screen)) {
        if (isHub(screen))
            return begin(guide->hubStep);
        game.SoundEngine.SoundSlidedDown(); // he hears that he is led back
        screen.RemoveSelfEx();
    } else if (isDone() || hasLedTo(screen))
        OnNextStep();
    else if (phase < Phase::Told)
        tellStep(screen);
    else if (!step())
        OnEndGuide(screen, [] {}); // the farewell has been said
    else if (step()->asks == Asks::Type && !isTyping())
        begin(stepNumber - 1); // the keypad has gone without the number
    else if (hasObeyed() && step()->asks == Asks::Pick && step()->next > 0)
        begin(step()->next, step()->next < stepNumber ? Phase::Returning : Phase::Due);
    else if (isSilentFor(patience)) {
        isFutile = isFutile || hasObeyed();
        OnErrorOperat();
    }
}

void Teacher::tellStep(PlazaViewBase& place)
{
    phase = Phase::Told;
    const End end = guide->end;
    if (step() || end == End::Farewell)
        return play("Story");
    if (end == End::Reported)
        return OnEndGuide(place, [] {});
    CurGuideState = waiting;
    lastPlace = place;
}

// On the screen on which the player is. He listens to a step, but may follow a hint at once.
void Teacher::play(std::string_view text)
{
    PlazaViewBase* screen = place();
    if (!screen)
        return;
    const auto tellKeys = [this, isStory = text == "Story"] {
        if (!step() || !platform::isDesktop(game.platform.rules()))
            return;
        const std::string_view key = step()->key();
        const std::string keys =
            (key.empty() ? "" : FormatText("用键盘就按%s键。", key)) + std::string(isStory ? step()->otherKeys : "");
        if (!keys.empty())
            game.SpeecherEngine.speak(keys);
    };
    playEffectCallFunc(*screen, fmt::format("sound/guide/1_{}/{}{}.ogg", guide->id, text, stepNumber), tellKeys,
                       text == "Tip" ? Abort::ByAnything : Abort::ByDoubleClick);
}

void Teacher::OnEndGuide(PlazaViewBase& place, std::function<void()> next)
{
    CurGuideState = waiting;
    lastPlace = place;
    place.Request<s2c_guide_info>(c2s_guide_update{.guide_id = guide->id}, "正在刷新引导，请稍后。", std::move(next));
}

void Teacher::OnNextStep()
{
    const GuideStep* done = step();
    if (!JudgeGuide() || !done)
        return;
    if (done->asks == Asks::Down && done->next > 0)
        return begin(done->next, Phase::Returning);
    begin(stepNumber + 1);
    if (step() && step()->battle != GuideStep::never)
        CurGuideState = waiting;
}

void Teacher::OnErrorOperat()
{
    const PlazaViewBase* screen = place();
    phase = std::min(phase, Phase::Told);
    if (screen && isClosed(*screen) && ++hints == enoughHints)
        news = "下滑可以先离开引导，下次登录时继续。";
    play("Tip");
}

bool Teacher::acceptsNumber(std::int64_t number) const
{
    return !JudgeGuide() || !step() || step()->asks != Asks::Amount || step()->number == number;
}

std::string Teacher::AskedNumber() const
{
    return step() && step()->asks == Asks::Type ? std::to_string(step()->number) : "";
}

std::unique_ptr<ViewBase> Teacher::makeDialogView()
{
    return std::make_unique<PlazaViewBase>(game);
}

std::unique_ptr<NumberKeyboard> Teacher::makeNumberKeyboard(std::function<void(std::int64_t)> callback,
                                                            std::int64_t largest)
{
    const auto learn = [this, callback = std::move(callback)](std::int64_t number) {
        if (std::to_string(number) == AskedNumber())
            OnNextStep();
        callback(number);
    };
    return std::make_unique<GuideNumberKeyboard>(game, learn, largest);
}

bool Teacher::takesGesture(const ViewBase& view, Gesture event, int fingers)
{
    if (!JudgeGuide())
        return false;
    const bool isDoubleClick = event == Gesture::DoubleClick;
    if (phase < Phase::Told || !step() || isDone() || hasLedTo(view)) { // he hears what he has brought about
        game.SoundEngine.stopEffects();                                 // a hero's greeting doesn't hold him up
        if (isDoubleClick && fingers == 1) {
            game.SoundEngine.SoundDoubleClick();
            game.SpeecherEngine.stop();
        }
        return true;
    }
    StartCountTime();
    isFutile = isFutile || hasObeyed();
    if (event == Gesture::SlidedDown && hints >= enoughHints && isClosed(view)) {
        leave();
        return false;
    }
    const std::shared_ptr<MenuCell> entry = view.GetItemSelByID();
    const bool isOnEntry = step()->asks != Asks::Pick || (entry && step()->fits(entry->name));
    phase = step()->asksFor(event, fingers) && isOnEntry ? Phase::Obeyed : Phase::Told;
    lastPlace = view;
    if (hasObeyed() || isHarmless(view, event, fingers))
        return false;
    playCue(game.SoundEngine, event);
    if (isDoubleClick && fingers == 2)
        play("Story"); // once more
    else
        OnErrorOperat();
    return true;
}

// The player looks around, or comes nearer to what the step asks for.
bool Teacher::isHarmless(const ViewBase& view, Gesture event, int fingers) const
{
    const bool isMove = event == Gesture::SlidedLeft || event == Gesture::SlidedRight || event == Gesture::TouchMoved;
    const auto fits = [this](std::string_view entry) { return step()->fits(entry); };
    switch (step()->asks) {
    case Asks::Pick:
    case Asks::Weapon:
        return isMove && fingers == 1 && view.item_data;
    case Asks::Amount:
        return isMove && fingers <= 2;
    case Asks::Reach: // back only if he has gone past it
        return fingers == 1 && (event == Gesture::SlidedRight || (event == Gesture::SlidedLeft && view.lists(fits) &&
                                                                  !view.lists(fits, ViewBase::Where::Ahead)));
    default:
        return false;
    }
}

bool Teacher::isHere(const ViewBase& view) const
{
    const bool isEntry = step()->asks == Asks::Pick || step()->asks == Asks::Reach;
    return !isEntry || view.lists([this](std::string_view entry) { return step()->fits(entry); });
}

// The player cannot go on from here by himself.
bool Teacher::isClosed(const ViewBase& view) const
{
    return step()->asks == Asks::Wait || hasObeyed() || isFutile || !isHere(view);
}

// The gesture itself was all that the step asked for.
bool Teacher::isDone() const
{
    constexpr std::array gestures{Asks::Down, Asks::TwoUp, Asks::TwoDown, Asks::Tap, Asks::Weapon};
    return hasObeyed() && std::ranges::find(gestures, step()->asks) != gestures.end();
}

// The gesture that the step asked for has opened this view, or led back to it.
bool Teacher::hasLedTo(const ViewBase& view) const
{
    return hasObeyed() && lastPlace.get() != &view;
}

bool Teacher::HoldsBattle(int battleStep, std::function<void()> goOn)
{
    if (CurGuideState == waiting && step() && step()->battle == battleStep)
        begin(stepNumber);
    if (JudgeGuide())
        goOnWithBattle = std::move(goOn);
    return JudgeGuide();
}

bool Teacher::TeachesWeapons(int checkpoint) const
{
    return guide && guide->weaponsAt != 0 && guide->weaponsAt == checkpoint;
}

bool Teacher::TeachWeapons()
{
    const bool isTaught = stepNumber > 0 && !step(); // the server doesn't know yet
    if (JudgeGuide() || hasLeft || isTaught)
        return false;
    begin(1);
    return true;
}

bool Teacher::mayExplore() const
{
    return !JudgeGuide() ||
           (phase >= Phase::Told && step() && (step()->asks == Asks::Pick || step()->asks == Asks::Weapon));
}

void Teacher::OnHeard(const MenuCell& entry)
{
    const GuideStep* asked = JudgeGuide() && phase >= Phase::Told ? step() : nullptr;
    if (asked && (asked->asks == Asks::Reach ? asked->fits(entry.name) : hasObeyed() && asked->asks != Asks::Down))
        OnNextStep();
}

void Teacher::StartCountTime()
{
    silentSince = game.platform.clock().steady();
}

// Of its own, and not in a battle.
bool Teacher::startsOnHub() const
{
    return guide && (guide->start != Start::Never || (guide->level > 0 && game.GlobalUserItem.Lever >= guide->level));
}

const GuideStep* Teacher::step() const
{
    const auto place = static_cast<std::size_t>(stepNumber) - 1;
    return guide && place < guide->steps.size() ? &guide->steps[place] : nullptr;
}

bool Teacher::isTyping() const
{
    return dynamic_cast<GuideNumberKeyboard*>(game.appdf.hearingLayer());
}

PlazaViewBase* Teacher::place() const
{
    Layer* layer = game.appdf.hearingLayer();
    auto* screen = dynamic_cast<PlazaViewBase*>(isTyping() ? layer->parent() : layer);
    return screen && screen->isTaught() ? screen : nullptr;
}

bool Teacher::isSilentFor(platform::Microseconds time) const
{
    return game.platform.clock().steady() - silentSince >= time;
}

bool Teacher::isSilent() const
{
    return !game.SpeecherEngine.isSpeaking() && !game.SoundEngine.haveEffectsPlaying() && !isPlayEffectCallFunc(game) &&
           !game.appdf.waitingView();
}
