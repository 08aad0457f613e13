#pragma once

#include "base/src/packages/mvc/Node.h"

// What one screen hears at a time: the one that set it last, and once that has left, the one before.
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
    // False when nobody listens.
    bool operator()(Arguments... arguments)
    {
        forgetThoseWhoLeft();
        if (listeners.empty())
            return false;
        const Function function = listeners.back().function; // it may replace itself
        function(arguments...);
        return true;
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
