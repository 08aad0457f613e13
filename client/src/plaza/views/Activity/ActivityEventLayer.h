#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The menu of what there is to do and to collect every day, and of the seven-star contest while it runs.
class ActivityEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowMainMenu();
    void ShowKylin();

    // Its screen opens once the server has told how things stand.
    template <class Screen, class Reply, class Message>
    MenuEntry EntryTo(const char* name, const Message& message, const char* wait)
    {
        return {name, [this, message, wait] { Request<Reply>(message, wait, [this] { Open<Screen>(); }); }};
    }
};
