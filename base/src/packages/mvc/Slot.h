#pragma once

#include "base/src/packages/mvc/Node.h"

// Through a slot a screen hears of what no message tells it. The screen that set it last hears; once that has left, the
// one before.
template <class... Arguments>
class Slot {
public:
    using Function = std::function<void(Arguments...)>;

    void set(const Node& listener, Function function)
    {
        forgetThoseWhoLeft();
        listeners.push_back({listener.presence(), std::move(function)});
    }
    void clear() { listeners.clear(); }
    void operator()(Arguments... arguments)
    {
        forgetThoseWhoLeft();
        if (listeners.empty())
            return;
        const Function function = listeners.back().function; // it may replace itself
        function(arguments...);
    }

private:
    struct Listener {
        std::weak_ptr<const bool> presence;
        Function function;
    };

    void forgetThoseWhoLeft()
    {
        std::erase_if(listeners, [](const Listener& each) { return each.presence.expired(); });
    }

    std::vector<Listener> listeners;
};
