#include "client/src/external/AskText.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"

void AskText(ViewBase& screen, const OriginalViewOptions& options, std::function<void(const std::string&)> typed)
{
    Game& game = screen.game;
    const auto take = [&game, typed = std::move(typed)](const std::string& text) {
        if (text.empty())
            return;
        const std::optional<FreeTextAnswer> answer = records::fromJson<FreeTextAnswer>(text);
        if (!answer)
            showToast(game, "取消输入");
        else if (answer->result == 1 && answer->nickname)
            typed(*answer->nickname);
    };
    const NativeResult opened =
        game.MultiPlatform.OpenOriginalView(OriginalView::FreeText, screen.whileHere(take), options);
    if (!opened)
        showToast(game, opened.message);
}
