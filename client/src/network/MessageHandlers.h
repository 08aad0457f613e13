#pragma once

#include "client/src/network/NetData.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

// Who hears of which message: one handler for each name. A handler takes one record, or all of them with the question
// whether they came as a list, or nothing:
//     handlers.bind<s2c_heartbeat>([](const s2c_heartbeat& heartbeat) { ... });
//     handlers.bind<s2c_role_bags>([](const Received<s2c_role_bags>& rows) { ... });
class MessageHandlers {
public:
    // False when the message did not bring what the handler takes, or the handler says so itself.
    using Handler = std::function<bool(const NetMessage&)>;
    using Binding = std::weak_ptr<const Handler>;

    template <class Message, class Function>
    Binding bind(Function function)
    {
        return bind(NetData::message<Message>().name, handlerOf<Message>(std::move(function)));
    }
    template <class Message, class Function>
    static Handler handlerOf(Function function)
    {
        return [function = std::move(function)](const NetMessage& message) {
            const auto call = [&function](const auto&... records) {
                if constexpr (std::is_same_v<std::invoke_result_t<const Function&, decltype(records)...>, bool>)
                    return function(records...);
                else
                    return function(records...), true;
            };
            const auto received = message.as<Message>();
            if constexpr (std::is_invocable_v<const Function&, const Message&>)
                return received && !received->empty() && call(received->front());
            else if constexpr (std::is_invocable_v<const Function&, const Received<Message>&>)
                return received && call(*received);
            else
                return received && call();
        };
    }
    Binding bind(std::string_view name, Handler handler);
    // Only if nobody has bound the name since.
    void remove(const Binding& binding);

    // False when the message did not bring what its handler takes.
    bool call(const NetMessage& message) const;

private:
    std::map<std::string, std::shared_ptr<const Handler>, std::less<>> handlers;
};
