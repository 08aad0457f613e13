#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/SocialDataHandle.h"
#include "client/src/plaza/views/Chat/VoiceRecorder.h"

// The chat: one tab for each channel, with its messages as they came. The player goes back through them, and answers
// with the buttons in the lower corners. Two fingers change the tab, and lead back.
class SocialLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void draw(platform::Canvas& canvas) const override;
    bool isTaught() const override { return false; }

    void UpdateMsg(ChatTab tab); // shows this tab, and tells its newest message
    void TellWayBack();          // to who slides down with one finger again and again

    void OnSignleLongPressed(double focusX, double focusY, int fingers) override;
    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    static constexpr std::size_t PAGE_NUM = 20;

    SocialDataHandle& social() const;
    const SocialDataHandle::History& msgs() const;
    void addButtons();
    bool hasRecorder() const;
    Menu entries();
    std::string senderText(const ChatMessage& message) const;
    void showPage(std::size_t index, const BindOptions& options);
    void ShowConversations(); // to choose with whom he talks in private
    void turnTab(int step);
    void onNews(ChatTab tab);
    void playVoice(const std::string& id);
    void touchText();
    void ShuRuNiCheng();

    std::size_t pageIndex = 0; // 0 is the newest
    // Where he was at the end of a full page when others wrote. His next slide tells the first new message.
    std::optional<std::int64_t> needSpeakSel;
    bool hasSlidDown = false; // with one finger
    bool isAboutToWrite = false;
    std::string awaitedVoice; // the message that is being fetched
    VoiceRecorder recorder{*this};
};

// The chat opens a moment after the gesture that asks for it: on the tab where the player was last, or on this one.
void OpenChat(ViewBase& opener, std::optional<ChatTab> tab = {});
