#include "client/src/plaza/AskToSpend.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/app/views/ShowProgress.h"
#include "client/src/plaza/datas/Reward.h"

namespace {

// Some questions say themselves what up and down do.
void ask(ViewBase& screen, const std::string& question, DialogAnswer answer)
{
    const bool saysHow = question.find(confirmPrompt) != std::string::npos;
    ShowDialog(screen, question, std::move(answer), {.queryType = saysHow ? QueryType::OwnWords : QueryType::Question});
}

} // namespace

void AskToSpend(ViewBase& screen, const std::string& question, const Price& price, std::function<void()> spend)
{
    const auto answer = [&game = screen.game, price, spend = std::move(spend)](bool confirmed) {
        if (!confirmed)
            return;
        if (NumOwned(game, price.id) >= price.num)
            spend();
        else
            showToast(game, GetNameByID(game, price.id) + "不足");
    };
    ask(screen, question, answer);
}

void AskAmount(ViewBase& screen, const std::string& question, const std::string& amount, std::int64_t most,
               std::function<void(std::int32_t num)> give)
{
    const auto answer = [give = std::move(give)](std::int32_t num, bool confirmed) {
        if (confirmed)
            give(num);
    };
    if (most > 1)
        ShowProgress(screen, amount, answer, 1, most);
    else
        ask(screen, question, std::bind_front(answer, 1));
}
