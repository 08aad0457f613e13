#include "client/src/plaza/AskForNames.h"

#include "base/src/app/views/PopWait.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Nicknames.h"

void AskForNames(ViewBase& screen, const std::vector<std::int32_t>& role_ids, std::string_view wait,
                 std::function<void()> then)
{
    const auto goOn = [&screen, then = std::move(then)] {
        screen.dismissPopWait();
        then();
    };
    screen.showPopWait(wait);
    // Who has waited too long may have asked again.
    screen.game.DataCoreHandle.Names.getRoleNickName(role_ids, screen.popWait()->whileHere(goOn));
}
