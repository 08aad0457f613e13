#include "client/src/plaza/CopyText.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/Format.h"
#include "client/src/external/MultiPlatform.h"

void CopyText(Game& game, const std::string& text)
{
    const std::int32_t result = game.MultiPlatform.copyToClipboard(text);
    showToast(game, result != 0 ? "复制成功" : FormatText("复制失败%s", result));
}

MenuEntry CopyEntry(Game& game, const std::string& lead, const std::string& text)
{
    return {lead + text, [&game, text] { CopyText(game, text); }};
}
