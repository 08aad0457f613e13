#include "client/src/plaza/store/Pushes.h"

#include <algorithm>
#include <utility>

void Pushes::operator()(const NetMessage& message)
{
    for (Keeper& keeper : keepers) {
        if (keeper.name == message.name && keeper.handler(message))
            keeper.hasCome = true;
    }
    const auto isMissing = [](const Keeper& keeper) { return keeper.isOfLogin && !keeper.hasCome; };
    if (loginHasCome && std::ranges::none_of(keepers, isMissing))
        std::exchange(loginHasCome, nullptr)();
}

void Pushes::AwaitLogin(std::function<void()> hasCome)
{
    loginHasCome = std::move(hasCome);
    for (Keeper& keeper : keepers)
        keeper.hasCome = false;
}
