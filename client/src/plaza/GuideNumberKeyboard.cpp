#include "client/src/plaza/GuideNumberKeyboard.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "client/src/plaza/Teacher.h"

void GuideNumberKeyboard::BindShouShi()
{
    layOutKeys();
    announce();
    game.Teacher.OnNextStep();
}

void GuideNumberKeyboard::onTouchsEvent(platform::TouchPhase phase, const platform::Touch& touch)
{
    if (game.SpeecherEngine.isSpeaking() || game.SoundEngine.haveEffectsPlaying())
        return;
    game.Teacher.StartCountTime();
    const std::string before = selNum;
    hearKey(SelectNode(touch.x, touch.y));
    if (selNum.find("输入") != std::string::npos) {
        ShuRuQu = true;
        selNum = before;
    } else if (phase != platform::TouchPhase::Ended) {
        return;
    } else if (!game.Teacher.JudgeGuide() || isAsked()) {
        SelTouchEnded();
    } else if (!std::exchange(ShuRuQu, false)) {
        game.Teacher.OnErrorOperat();
    }
}

bool GuideNumberKeyboard::isAsked() const
{
    const std::string number = game.Teacher.AskedNumber();
    const std::string next = selNumAry.size() < number.size() ? number.substr(selNumAry.size(), 1) : "完成";
    return selNum == next;
}
