#include "client/src/plaza/AskToSpend.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/app/views/ShowProgress.h"
#include "client/src/plaza/datas/Reward.h"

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
    ShowDialog(screen, question, answer, {.queryType = QueryType::Question});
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
        ShowDialog(screen, question, std::bind_front(answer, 1), {.queryType = QueryType::Question});
}
