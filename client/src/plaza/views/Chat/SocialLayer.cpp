/*
 * Opens the chat and runs its tabs, pages, sending and voice messages. The chosen tab and the
 * partner in private talk live in SocialDataHandle, where other screens set them too, while this
 * view keeps the page. UpdateMsg sets the tab and shows page 0, and entries cuts that page out of
 * the history, with two menu entries for each message. When messages arrive, onNews moves the page
 * along with the one last heard. One finger walks through entries and on to the next page, and two
 * fingers change the tab or leave.
 */
#include "client/src/plaza/views/Chat/SocialLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/AskText.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/AccountRights.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/store/VoiceMessages.h"
#include "client/src/plaza/views/Chat/SoundTransLayer.h"
#include "client/src/plaza/views/Chat/TabooLayer.h"
#include "client/src/plaza/views/Chat/WronglyWord.h"
#include "client/src/plaza/views/Masters/BanIMLayer.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace {

constexpr double rows = 21; // the first one has the tabs
constexpr double button = 160;

// By these the player stays with a message that others push up.
std::int64_t keyOf(const ChatMessage& message)
{
    constexpr int offsets = 20;
    // The time fills the high bits, and the offset keeps messages of the same second apart. Time 1
    // and offset 3 give 4194304 + 3 * 2 + 1 = 4194311 for the sender, and the content takes the
    // next number, 4194312. For offsets from zero up, the low part stays below the bits of the
    // time.
    return (message.insert_time << (offsets + 2)) + (message.offset % (1 << offsets)) * 2 + 1;
}

} // namespace

void OpenChat(ViewBase& opener, std::optional<ChatTab> tab)
{
    constexpr double moment = 0.2;
    const auto open = [&opener, tab] {
        Game& game = opener.game;
        const Layer* above = game.appdf.hearingLayer();
        // If no layer is hearing, the cast of the null pointer gives null again, and the chat
        // stays closed.
        if (above != &opener && !dynamic_cast<const PlayingAndWaiting*>(above))
            return; // something else has opened meanwhile, and no hint of the tutorial
        if (above != &opener)
            game.SoundEngine.stopEffects(); // the hint is not for the chat
        game.SoundEngine.SoundSlidedLeft();
        SocialDataHandle& social = game.DataCoreHandle.SocialData;
        // This is set before the chat opens, because onEnter takes its tab from here. Without a
        // given tab the last one stays.
        social.curSocialSelItemID = tab.value_or(social.curSocialSelItemID);
        opener.Open<SocialLayer>();
    };
    opener.after(moment, open);
}

SocialDataHandle& SocialLayer::social() const
{
    return game.DataCoreHandle.SocialData;
}

const SocialDataHandle::History& SocialLayer::msgs() const
{
    return social().Messages(social().curSocialSelItemID);
}

void SocialLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/social/Enter.ogg");
    Listen(social().Msg_update, &SocialLayer::onNews);
    addButtons();
    // The tab remembered from last time may not be there now, and then the world tab takes its
    // place.
    UpdateMsg(social().HasTab(social().curSocialSelItemID) ? social().curSocialSelItemID : ChatTab::World);
}

void SocialLayer::addButtons()
{
    const auto write = [this](HoldArea::Up how) {
        if (how == HoldArea::Up::Lifted) // else he has slid away from here
            touchText();
    };
    const auto isOnWorldTab = [this] { return social().curSocialSelItemID == ChatTab::World; };
    AddHoldArea({.area = {0, 0, button, button}, .up = write, .isThere = isOnWorldTab});
    if (hasRecorder()) {
        AddHoldArea({.area = {game.appdf.WIDTH - button, 0, button, button},
                     .down = [this] { recorder.start(); },
                     .up = [this](HoldArea::Up how) { recorder.end(how); }});
        return;
    }
    // Where nobody records, a key writes wherever somebody listens.
    constexpr platform::Rectangle nowhere{-1, -1, 0, 0};
    // This area has no size, so only the key reaches it. It works on each tab that has a receiver,
    // while the button for writing is limited to the world tab.
    const auto isHeard = [this] { return social().curSocialSelItemID != ChatTab::System && social().Receiver(); };
    AddHoldArea({.area = nowhere, .up = write, .isThere = isHeard, .key = platform::Key('T')});
}

bool SocialLayer::hasRecorder() const
{
    return !platform::isDesktop(game.platform.rules());
}

void SocialLayer::UpdateMsg(ChatTab tab)
{
    social().curSocialSelItemID = tab;
    // Without a partner the friend tab has nobody to show messages of. It stays silent, because
    // the list of conversations is about to open over it.
    const bool isChoosing = tab == ChatTab::Friend && social().FriendRoleID == nobody;
    showPage(0, {.Is_Speek = isChoosing ? Speak::Silent : Speak::Now, .opensOnNewest = true});
    if (isChoosing)
        ShowConversations();
}

void SocialLayer::ShowConversations()
{
    constexpr double moment = 0.2;
    const auto open = [this] {
        // In the meantime the player may have turned to another tab or opened something else, so
        // both are checked again when the moment is over.
        if (isHearing() && social().curSocialSelItemID == ChatTab::Friend)
            Open<SoundTransLayer>(*this);
    };
    after(moment, open);
}

void SocialLayer::showPage(std::size_t index, const BindOptions& options)
{
    // The page is set first, because entries reads it while the menu is built. The callback reads
    // the member each time, so onNews can change the page and simply renew the menu.
    pageIndex = index;
    ShowMenu(options, [this] { return entries(); });
}

Menu SocialLayer::entries()
{
    if (msgs().empty())
        return {{"没有消息"}};
    const bool canBan = HasRight(game, AccountRight::BanFromChat);
    const double height = game.appdf.HEIGHT / rows;
    const double width = game.appdf.WIDTH;
    // Pages are counted back from the newest message. With 45 messages page 0 has the indexes 25
    // to 44, page 1 has 5 to 24 and page 2 has 0 to 4. Both limits keep the iterators inside the
    // history.
    const auto end = msgs().end() - static_cast<std::ptrdiff_t>(std::min(pageIndex * PAGE_NUM, msgs().size()));
    const auto first = end - std::min<std::ptrdiff_t>(PAGE_NUM, end - msgs().begin());
    Menu menu;
    for (auto message = first; message != end; ++message) {
        // The first message lies one row below the tabs. With a height of 1050 a row has 50, so
        // the first message is at 950 and the twentieth at 0, which fills the screen exactly.
        const double y = game.appdf.HEIGHT - height * (static_cast<double>(message - first) + 2);
        MenuEntry sender{
            .name = senderText(*message), .key = keyOf(*message), .attr = CellArea{0, y, width / 4, height, 24}};
        if (canBan && message->s_gameid > 0) { // nobody bars the system
            sender.callback = [this, id = static_cast<std::int32_t>(message->s_gameid)] { Open<BanIMLayer>(id); };
            if (social().curSocialSelItemID == ChatTab::World)
                sender.onDoubleClick = [this, taboo = *message] { Open<TabooLayer>(taboo); };
        }
        MenuEntry content{.name = message->content,
                          .key = keyOf(*message) + 1,
                          .attr = CellArea{width / 4, y, width * 3 / 4, height, 24}};
        // For a voice message the content is the ID of the recording and not a text to read, so a
        // fixed label replaces it.
        if (message->type == ChatMessage::voice) {
            content.name = "语音消息上滑播放";
            content.callback = [this, id = message->content] { playVoice(id); };
        }
        menu.push_back(sender);
        menu.push_back(content);
    }
    return menu;
}

std::string SocialLayer::senderText(const ChatMessage& message) const
{
    const yl::ServerTime now = game.DataCoreHandle.time();
    const yl::ServerTime sent{.now = message.insert_time, .device = now.device};
    const std::string name = game.DataCoreHandle.Names.FindNameByRoleID(static_cast<std::int32_t>(message.s_gameid));
    if (yl::getCurDay(sent) == yl::getCurDay(now))
        return FormatText("%s:%s", name, yl::getTimeOfDay(sent));
    return fmt::format("{}:\n{};{:02}月{:02}日", name, yl::getTimeOfDay(sent), yl::getCurMonthID(sent),
                       yl::getCurDay(sent));
}

// He stays with the message that he has heard. At the end of a full page his next slide tells the first new one.
void SocialLayer::onNews(ChatTab tab)
{
    if (tab != social().curSocialSelItemID)
        return;
    const int before = item_data->Num();
    // The shared pointer keeps the old cell alive when RenewMenu builds new ones, since its id and
    // key are needed afterwards.
    const std::shared_ptr<MenuCell> heard = item_data->select_data;
    const auto message = std::ranges::find_if(msgs(), [&heard](const ChatMessage& each) {
        return keyOf(each) == heard->key || keyOf(each) + 1 == heard->key;
    });
    // If he heard index 0 of what are now 21 messages, 21 - 0 - 1 = 20 lie after it, and it has
    // moved to page 1. When no message matches, as with the entry for an empty chat, the page
    // stays.
    if (message != msgs().end())
        pageIndex = static_cast<std::size_t>(msgs().end() - message - 1) / PAGE_NUM;
    RenewMenu();
    // He was on the last entry, and it has moved up because the full page dropped its oldest
    // message: with one new message entry 40 becomes 38. On a page with room his entry keeps its
    // place, and an ordinary slide reaches the new message.
    if (heard->id == before && item_data->select_data->id < before)
        needSpeakSel = heard->key;
}

void SocialLayer::turnTab(int step)
{
    // Tabs are neighbours by the value of their enum. Where there is no tab at the next value, the
    // border sounds and nothing changes.
    const auto tab = static_cast<ChatTab>(static_cast<std::int32_t>(social().curSocialSelItemID) + step);
    if (!social().HasTab(tab))
        return game.SoundEngine.SoundSlidedBorder();
    step < 0 ? game.SoundEngine.SoundSlidedLeft() : game.SoundEngine.SoundSlidedRight();
    const auto show = [this, tab] {
        // Leaving the private talk forgets the partner, so the friend tab asks for one when he
        // comes back. This waits until the name of the tab has been spoken or cut short.
        if (tab != ChatTab::Friend)
            social().FriendRoleID = nobody;
        UpdateMsg(tab);
    };
    speakCallFunc(*this, std::string(SocialDataHandle::KindOf(tab).name), show, Abort::ByDoubleClick);
}

void SocialLayer::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    if (fingers == 2)
        return turnTab(-1);
    // Only on the first entry does one finger lead to an older page; elsewhere the base class
    // moves through the menu.
    if (fingers != 1 || item_data->select_data->id > 1)
        return PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers);
    // With 45 messages page 2 still opens, as 40 < 45, but page 3 does not, as 60 is too many. The
    // older page opens on its newest message, so that going back continues without a gap.
    if ((pageIndex + 1) * PAGE_NUM < msgs().size())
        showPage(pageIndex + 1, {.opensOnNewest = true});
    else
        game.SoundEngine.SoundSlidedBorder();
}

void SocialLayer::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (fingers == 2)
        return turnTab(1);
    // The exchange clears the mark with the first such slide on the newest page, even if he has
    // moved elsewhere since. From entry 38 the step of 2 leads to 40, the content of the first new
    // message.
    if (fingers == 1 && pageIndex == 0 && item_data->select_data->key == std::exchange(needSpeakSel, {}))
        return SetItemSel(item_data->cell(item_data->select_data->id + 2)); // past the name of who sent it
    if (fingers != 1 || item_data->select_data->id < item_data->Num())
        return PlazaViewBase::OnSlidedRight(focusX, focusY, fingers);
    if (pageIndex > 0)
        showPage(pageIndex - 1, {});
    else
        game.SoundEngine.SoundSlidedBorder();
}

void SocialLayer::OnSlidedUp(double focusX, double focusY, int fingers)
{
    if (fingers == 2)
        game.SoundEngine.SoundSlidedBorder();
    else
        PlazaViewBase::OnSlidedUp(focusX, focusY, fingers);
}

void SocialLayer::TellWayBack()
{
    // The exchange returns the old value, so the first slide only makes its sound and the hint
    // comes from the second on.
    if (std::exchange(hasSlidDown, true)) // he would leave, as everywhere else
        showToast(game, "双指下滑返回");
}

void SocialLayer::OnSlidedDown(double, double, int fingers)
{
    if (fingers != 2) {
        game.SoundEngine.SoundSlidedDown();
        if (social().curSocialSelItemID == ChatTab::Friend)
            ShowConversations();
        else
            TellWayBack();
        return;
    }
    game.SoundEngine.SoundSlidedRight();
    // The opener must be fetched before this view is removed, as its parent is needed afterwards
    // to tell where the player is now.
    auto* opener = dynamic_cast<ViewBase*>(parent());
    RemoveSelfEx();
    if (opener)
        opener->TellEntry();
}

void SocialLayer::OnSignleLongPressed(double, double, int)
{
    static constexpr std::array modes{"免打扰", "音效提示", "自动播报"};
    const ChatTab tab = social().curSocialSelItemID;
    if (tab == ChatTab::System)
        return;
    // The mode goes round from 0 to 1 to 2 and back to 0. The names above must stay in the order
    // of the values of ChatTips.
    const std::size_t mode = (static_cast<std::size_t>(social().Tips(tab)) + 1) % modes.size();
    social().SetTips(tab, static_cast<ChatTips>(mode));
    showToast(game, FormatText("%s消息已切换为[%s]", SocialDataHandle::KindOf(tab).name, modes.at(mode)));
}

void SocialLayer::playVoice(const std::string& id)
{
    if (std::exchange(awaitedVoice, id) == id)
        return; // he has asked twice
    VoiceMessages& voices = game.DataCoreHandle.VoiceMessages;
    const auto play = [this, id, &voices](const std::string& path) {
        // Asking for another message replaces the awaited ID, so a recording that arrives late is
        // dropped and does not play over the newer choice.
        if (awaitedVoice != id)
            return; // he has gone on to another
        awaitedVoice.clear();
        if (path.empty() || !isHearing())
            return;
        // The closing callback holds what MakeRoom returned and lets go of it just before the
        // final sound, so it lasts while the message plays.
        const auto end = [this, room = voices.MakeRoom()]() mutable {
            room.reset();
            game.SoundEngine.playEffect("sound/SoundOver.ogg");
        };
        playEffectCallFunc(*this, path, end, Abort::ByDoubleClick);
        voices.endInTime(game.SoundEngine.awaitedId);
        game.SoundEngine.setEffectsVolume(100, {}, Save::No); // this one too
    };
    voices.downSoundAsync(id, whileHere(play));
}

void SocialLayer::touchText()
{
    if (std::exchange(isAboutToWrite, true))
        return; // he has tapped twice
    const auto write = [this] {
        // The mark is cleared before the check, or a tap that comes to nothing would block all
        // later ones.
        isAboutToWrite = false;
        if (isHearing())
            ShuRuNiCheng();
    };
    game.SoundEngine.playToEnd("sound/ZuoChangAn.ogg", whileHere(write));
}

void SocialLayer::ShuRuNiCheng()
{
    if (social().TellSendDelay())
        return;
    AskText(*this, {.title = "内容", .min = 1, .max = 50}, [this](const std::string& typed) {
        if (typed.empty())
            return showToast(game, "不可以发送空消息");
        // The receiver is determined when the text is finished. Without one the text is dropped,
        // and HoldSending is reached only by a message that really goes out.
        std::optional<c2s_im_send_message> message = social().Receiver();
        if (!message)
            return;
        social().HoldSending();
        message->content = WronglyWord::Correct(typed);
        social().sendTextMsg(*message);
    });
}

void SocialLayer::draw(platform::Canvas& canvas) const
{
    PlazaViewBase::draw(canvas);
    const double width = game.appdf.WIDTH, height = game.appdf.HEIGHT;
    std::vector<ChatTab> tabs;
    for (const ChatTab tab : {ChatTab::World, ChatTab::Friend, ChatTab::Club, ChatTab::System, ChatTab::Team})
        if (social().HasTab(tab))
            tabs.push_back(tab);
    // The tabs share the full width: four of them on 1000 get 250 each.
    const double tabWidth = width / static_cast<double>(tabs.size());
    for (std::size_t index = 0; index < tabs.size(); ++index)
        drawEntry(canvas, {static_cast<double>(index) * tabWidth, height - height / rows, tabWidth, height / rows},
                  SocialDataHandle::KindOf(tabs[index]).name, 40, tabs[index] == social().curSocialSelItemID);
    constexpr bool isSelected = false;
    // These squares must match the hold areas in addButtons, which use the same size and corners.
    if (social().curSocialSelItemID == ChatTab::World)
        drawEntry(canvas, {0, 0, button, button}, "文字", 60, isSelected);
    if (hasRecorder())
        drawEntry(canvas, {width - button, 0, button, button}, "语音", 60, isSelected);
    canvas.text({0, height / 2, width, 60}, recorder.status, 33, {255, 255, 0});
}
