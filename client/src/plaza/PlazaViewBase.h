#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/common/Format.h" // screens speak through FormatText
#include "client/src/network/NetMgr.h"

// The base of the feature screens. A running tutorial step judges every gesture first, and two-finger taps copy what
// was said last.
class PlazaViewBase : public ViewBase {
public:
    using ViewBase::ViewBase;

    void SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek = Speak::Now) override;

    // Asks the server for something, and covers the screen until the answer has come. By then the store has kept what
    // it tells. An answer may give a text, the success of a change: the player hears it once it is not empty, and other
    // changes are none of his doing. It may also say whether this was the reply. A refusal is told by the store, and
    // ends the request; `refused` may go on then.
    template <class Reply, class Message, class Answer>
    void Request(const Message& message, std::string_view wait, Answer answer, std::function<void()> refused = {})
    {
        Await<Reply>(wait, std::move(answer), std::move(refused));
        game.NetMgr.send(message);
    }
    // The same, where a result code may come in place of the reply.
    template <class Reply, class Message, class Answer>
    void Request(const Message& message, std::string_view wait, Answer answer, ResultCodes codes)
    {
        await(wait, {.screen = *this,
                     .reply = &NetData::message<Reply>(),
                     .answer = told<Reply>(std::move(answer)),
                     .codes = std::move(codes)});
        game.NetMgr.send(message);
    }
    // The same, where the server answers with a result code alone.
    template <class Message>
    void Request(const Message& message, std::string_view wait, ResultCodes codes)
    {
        await(wait, {.screen = *this, .codes = std::move(codes)});
        game.NetMgr.send(message);
    }
    // The same, where the server answers with nothing but the change itself, in whatever message it comes. `hasCome`
    // finds it in the player's model.
    template <class Message>
    void RequestChange(const Message& message, std::string_view wait, std::function<bool()> hasCome,
                       std::function<void()> answer, std::function<void()> refused = {})
    {
        const auto hear = [answer = std::move(answer)](const NetMessage&) {
            answer();
            return true;
        };
        await(wait, {.screen = *this, .answer = hear, .hasCome = std::move(hasCome), .refused = std::move(refused)});
        game.NetMgr.send(message);
    }
    // A further answer to the same message.
    template <class Reply, class Answer>
    void Await(std::string_view wait, Answer answer, std::function<void()> refused = {})
    {
        await(wait, {.screen = *this,
                     .reply = &NetData::message<Reply>(),
                     .answer = told<Reply>(std::move(answer)),
                     .refused = std::move(refused)});
    }
    static constexpr std::string_view noWait{}; // the player may go on meanwhile

    // Hears every such message, after the store, until this screen leaves or one over it listens instead.
    template <class Message, class Function>
    void Hear(Function function)
    {
        game.NetMgr.requests.listen(*this, NetData::message<Message>(),
                                    MessageHandlers::handlerOf<Message>(std::move(function)));
    }
    // The same with result codes that answer no request.
    void Hear(ResultCodes codes) { game.NetMgr.requests.listen(*this, std::move(codes)); }
    // The same with what the client itself tells through a slot.
    template <class Screen, class... Arguments>
    void Listen(Slot<Arguments...>& slot, void (Screen::*handler)(Arguments...))
    {
        slot.set(*this, std::bind_front(handler, static_cast<Screen*>(this)));
    }

    // Tells what has come of the player's own doing, if there is something to tell. If the screen has closed with it,
    // he also hears where he is now.
    bool TellResult(const std::string& text);
    // Closes the screen with these last words, or else with those that are being said.
    void ReturnToOpener(const std::string& text);
    using ViewBase::ReturnToOpener;

    // Goes on until this screen closes. Then the player hears the music of the screen that he comes back to.
    void PlayMusic(const std::string& file);

    // The tutorial has no say in what the server has opened by itself, nor in what lies on it.
    virtual bool isTaught() const;

protected:
    void onExit() override;
    bool takesGesture(Gesture event, double x, double y, int fingers) override;
    bool mayExplore() const override;
    std::unique_ptr<ViewBase> makeDialogView() const override;
    platform::Size slotSize(int Num_W, int Num_H) const override;
    bool postsEachLayout() const override { return false; }
    void reachEnd(int cell) override;

private:
    template <class Reply, class Answer>
    MessageHandlers::Handler told(Answer answer)
    {
        return MessageHandlers::handlerOf<Reply>([ this, answer = std::move(answer) ](
            const auto&... reply) requires std::invocable<const Answer&, decltype(reply)...> {
            using Result = std::invoke_result_t<const Answer&, decltype(reply)...>;
            if constexpr (std::is_convertible_v<Result, std::string>)
                return TellResult(answer(reply...));
            else
                return answer(reply...);
        });
    }

    std::string music;

    void await(std::string_view wait, Requests::Request request);
};
