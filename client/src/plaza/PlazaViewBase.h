#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/network/NetMgr.h"

#include <utility>

// The base of the feature screens. A running tutorial step judges every gesture first, two-finger taps copy what was
// said last, and whatever the screen listens to ends with it.
class PlazaViewBase : public ViewBase {
public:
    using ViewBase::ViewBase;

    void SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, const SelectOptions& options = {}) override;

protected:
    // Asks the server for something and covers the screen until whoever hears the answer dismisses the wait.
    template <class Message>
    void Request(const Message& message, std::string_view wait)
    {
        if (wait != noWait)
            showPopWait(wait);
        game.NetMgr.send(message);
    }
    static constexpr std::string_view noWait{}; // the player may go on meanwhile
    // The same, where the answer is a message of its own that only this screen hears.
    template <class Reply, class Message, class Function>
    void Request(const Message& message, std::string_view wait, Function answer)
    {
        recv_bind<Reply>([ this, answer = std::move(answer) ](
            const auto& reply) requires std::invocable<const Function&, decltype(reply)> {
            dismissPopWait();
            answer(reply);
        });
        Request(message, wait);
    }
    // The same, where the store keeps the answer and tells of it through a slot, which the menu follows from then on.
    // Only the last of these requests is answered, and once; what comes for one before it ends no wait.
    template <class Message, class... Arguments>
    void Request(const Message& message, std::string_view wait, Slot<Arguments...>& slot, std::function<void()> answer)
    {
        slot.set(*this, [this, request = ++lastRequest, answer = std::move(answer)](const auto&...) {
            if (request != lastRequest)
                return;
            onChange();
            if (std::exchange(isAwaitingAnswer, false))
                answer();
        });
        isAwaitingAnswer = true;
        Request(message, wait);
    }
    // The same, where the server answers with a result code; success is answered once. Errors are spoken by the store,
    // which ends the wait too.
    template <class Message>
    void RequestCode(const Message& message, std::string_view wait, std::int32_t success, std::function<void()> answer)
    {
        bindCode(success, std::move(answer));
        Request(message, wait);
    }

    // The menu tells what the store keeps: whenever that changes, the wait ends and the menu is renewed.
    template <class... Arguments>
    void Follow(Slot<Arguments...>& slot)
    {
        Listen(slot, &PlazaViewBase::onChange);
    }
    // Asks the server for such a change. The player hears `success` as soon as the store shows it; until then it is
    // empty, and other changes are none of his doing.
    template <class Message>
    void RequestChange(const Message& message, std::string_view wait, std::function<std::string()> success)
    {
        awaitedSuccess = std::move(success);
        Request(message, wait);
    }

    // Tells what has come of the player's own doing. While a tutorial step runs, he hears it to its end and then the
    // step again.
    void TellResult(const std::string& text);

    // A spoken question before something is paid or used up. What the player has is looked at when he confirms.
    struct Spending {
        std::string question;
        std::function<bool()> isAffordable;
        std::string refusal; // such as "仙石不足"
    };
    void AskToSpend(const Spending& spending, std::function<void()> spend);

    // A long text behind a few words, such as the rules of a contest. A slide up copies the text.
    MenuEntry CopyEntry(const std::string& lead, const std::string& text);
    // Copies a text, and says whether that was done.
    void CopyText(const std::string& text);
    // Hears of a change until this screen leaves, or another one listens instead.
    template <class Screen, class... Arguments>
    void Listen(Slot<Arguments...>& slot, void (Screen::*handler)(Arguments...))
    {
        slot.set(*this, std::bind_front(handler, static_cast<Screen*>(this)));
    }
    template <class Screen, class... Arguments>
    void Listen(Slot<Arguments...>& slot, void (Screen::*handler)()) requires(sizeof...(Arguments) > 0)
    {
        slot.set(*this, [screen = static_cast<Screen*>(this), handler](const auto&...) { (screen->*handler)(); });
    }

    // Hears the server's reply until this screen leaves, or until someone else binds it.
    template <class Message, class Function>
    void recv_bind(Function handler)
    {
        recv_binds[NetData::message<Message>().name] = game.NetMgr.recv_bind<Message>(std::move(handler));
    }
    template <class Message>
    void stop_recv_bind()
    {
        game.NetMgr.stop_recv_bind(recv_binds[NetData::message<Message>().name]);
    }

    void onExitTransitionStart() override;

    bool takesGesture(Gesture event, double x, double y, int fingers) override;
    std::unique_ptr<ViewBase> makeDialogView() const override;
    platform::Size slotSize(int Num_W, int Num_H) const override;
    bool postsEachLayout() const override { return false; }
    void reachEnd(int cell) override;

private:
    void onChange();
    void bindCode(std::int32_t success, std::function<void()> answer);

    int lastRequest = 0;
    bool isAwaitingAnswer = false;
    std::function<std::string()> awaitedSuccess;
    std::map<std::string_view, NetMgr::Binding> recv_binds;
};
