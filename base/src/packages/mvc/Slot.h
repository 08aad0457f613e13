#pragma once

#include "base/src/packages/mvc/Node.h"

// Through a slot a screen hears of a change. It holds one function, that of the screen that set it last; a call into a
// screen that has left does nothing.
template <class... Arguments>
class Slot {
public:
    void set(const Node& listener, std::function<void(Arguments...)> function)
    {
        owner = &listener;
        call = listener.whileHere(std::move(function));
    }
    void clear()
    {
        owner = nullptr;
        call = nullptr;
    }
    // Only if nobody has set it since.
    void clearOf(const Node& listener)
    {
        if (owner == &listener)
            clear();
    }
    explicit operator bool() const { return static_cast<bool>(call); }
    void operator()(Arguments... arguments) const
    {
        if (const auto function = call) // it may replace itself
            function(arguments...);
    }

private:
    const Node* owner = nullptr; // only compared
    std::function<void(Arguments...)> call;
};
