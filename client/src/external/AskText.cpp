#include "client/src/external/AskText.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/common/BannedWords.h"
#include "client/src/common/Util.h"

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

void AskNickname(ViewBase& screen, std::function<void(const std::string&)> typed)
{
    Game& game = screen.game;
    AskText(screen, {.title = "昵称", .min = 2, .max = 7}, [&game, typed = std::move(typed)](const std::string& text) {
        const std::string name = Util::checkNickName(text);
        if (game.BannedWords.checkSensitiveWord(name) == name)
            typed(name);
        else
            showToast(game, "包含敏感字，请重新输入");
    });
}
