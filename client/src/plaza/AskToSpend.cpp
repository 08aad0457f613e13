#include "client/src/plaza/AskToSpend.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/app/views/ShowProgress.h"
#include "client/src/plaza/store/Reward.h"

bool HasEnough(Game& game, const Price& price)
{
    const bool hasEnough = NumOwned(game, price.id) >= price.num;
    if (!hasEnough)
        showToast(game, GetNameByID(game, price.id) + "不足");
    return hasEnough;
}

void AskToConfirm(ViewBase& screen, const std::string& question, std::function<void()> agree,
                  std::function<void()> decline)
{
    const auto answer = [agree = std::move(agree), decline = std::move(decline)](bool confirmed) {
        if (confirmed)
            agree();
        else if (decline)
            decline();
    };
    const bool saysHow = question.find("下滑取消") != std::string::npos;
    ShowDialog(screen, question, answer, {.queryType = saysHow ? QueryType::OwnWords : QueryType::Question});
}

void AskToSpend(ViewBase& screen, const std::string& question, const Price& price, std::function<void()> spend,
                std::function<void()> decline)
{
    const auto pay = [&game = screen.game, price, spend = std::move(spend)] {
        if (HasEnough(game, price))
            spend();
    };
    AskToConfirm(screen, question, pay, std::move(decline));
}

void AskAmount(ViewBase& screen, const std::string& question, const std::string& amount, std::int64_t most,
               std::function<void(std::int32_t num)> give)
{
    if (most <= 1)
        return AskToConfirm(screen, question, [give = std::move(give)] { give(1); });
    const auto answer = [give = std::move(give)](std::int32_t num, bool confirmed) {
        if (confirmed)
            give(num);
    };
    ShowProgress(screen, amount, answer, 1, most);
}
