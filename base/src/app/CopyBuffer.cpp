#include "base/src/app/CopyBuffer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"
#include "platform/Window.h"

void CopyBuffer::copyCurrentText()
{
    CopyString = game.SpeecherEngine.GetCurString();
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
