#include "client/src/plaza/store/AccountRights.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <array>

bool HasRight(const Game& game, AccountRight right)
{
    if (right == AccountRight::ManageGame && game.appdf.ISTEST)
        return true;
    static constexpr std::array settings{"ChatModerators", "WarManagers", "GameMasters"};
    std::string accounts = fmt::format(",{},", game.platform.option(settings.at(static_cast<std::size_t>(right))));
    std::erase(accounts, ' ');
    return accounts.find(fmt::format(",{},", game.GlobalUserItem.account_id)) != std::string::npos;
}
