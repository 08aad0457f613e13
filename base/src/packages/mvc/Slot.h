#pragma once

#include "base/src/packages/mvc/Node.h"

// Through a slot a screen hears of a change. It holds one function, that of the screen that set it last, and ends with
// that screen.
template <class... Arguments>
class Slot {
public:
    void set(const Node& listener, std::function<void(Arguments...)> function)
    {
        call = listener.whileHere(std::move(function));
    }
    void clear() { call = nullptr; }
    void operator()(Arguments... arguments) const
    {
        if (const auto function = call) // it may replace itself
            function(arguments...);
    }

private:
    std::function<void(Arguments...)> call;
};
