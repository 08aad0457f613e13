#include "client/src/network/MessageHandlers.h"

MessageHandlers::Binding MessageHandlers::bind(std::string_view name, Handler handler)
{
    auto& bound = handlers[std::string(name)];
    bound = std::make_shared<const Handler>(std::move(handler));
    return bound;
}

void MessageHandlers::remove(const Binding& binding)
{
    std::erase_if(handlers, [bound = binding.lock()](const auto& each) { return each.second == bound; });
}

bool MessageHandlers::call(const NetMessage& message) const
{
    const auto found = handlers.find(message.name);
    if (found == handlers.end())
        return true;
    const std::shared_ptr<const Handler> handler = found->second; // it may unbind itself
    return (*handler)(message);
}
