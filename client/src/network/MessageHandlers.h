#pragma once

#include "client/src/network/NetData.h"

#include <functional>
#include <type_traits>

// A function that hears of a message. It takes one record, or all of them with the question whether they came as a
// list, or nothing:
//     handlerOf<s2c_heartbeat>([](const s2c_heartbeat& heartbeat) { ... });
//     handlerOf<s2c_role_bags>([](const Received<s2c_role_bags>& rows) { ... });
struct MessageHandlers {
    // False when the message did not bring what the function takes, or that says so itself.
    using Handler = std::function<bool(const NetMessage&)>;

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
};
