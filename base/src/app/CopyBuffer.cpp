#include "base/src/app/CopyBuffer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/Menu.h"
#include "platform/Platform.h"
#include "platform/Window.h"

bool CopyBuffer::takesGesture(Gesture event, int fingers)
{
    if (fingers != 2 || (event != Gesture::SignleClick && event != Gesture::DoubleClick))
        return false;
    event == Gesture::SignleClick ? copyCurrentText() : appendCurrentText();
    return true;
}

void CopyBuffer::copyCurrentText()
{
    copy(game.SpeecherEngine.GetCurString());
}

void CopyBuffer::copy(const std::string& text)
{
    CopyString = text;
    if (game.platform.window().copyToClipboard(CopyString))
        game.SoundEngine.playEffect("sound/operation/Rank/Copy.ogg");
    else
        showToast(game, "复制失败0");
}

void CopyBuffer::appendCurrentText()
{
    CopyString += "\n" + game.SpeecherEngine.GetCurString();
    if (game.platform.window().copyToClipboard(CopyString))
        game.SoundEngine.playEffect("sound/operation/Rank/Copy_1.ogg");
    else
        showToast(game, "追加复制失败0");
}
