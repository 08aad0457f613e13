#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "base/src/records/Fields.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Chat.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

struct ChatMessage {
    std::int64_t insert_time = 0;
    std::int64_t s_gameid = 0; // who sent it; 0 for the system
    std::string s_name;        // empty when it was not yet known
    std::int32_t tag = 0;      // 1 when it was, else -1
    std::string content;       // the text, or the id of the voice file
    std::int32_t type = 0;     // 1: a voice message
    std::int32_t offset = 0;   // the server's count within the channel
    std::int32_t channle = 0;  // the sect or team
    std::int32_t RecID = 0;    // the other side of a private conversation
    FIELDS(insert_time, s_gameid, s_name, tag, content, type, offset, channle, RecID)

    static constexpr std::int32_t voice = 1;
};

enum class ChatChannel : std::int32_t { World = 1, Club = 2, Friend = 3, System = 4, Team = 5 }; // to the server
enum class ChatTab : std::int32_t { World = 1, Friend, Club, System, Team };                     // to the player
enum class ChatTips : std::int32_t { None, Cue, Told };

// What a channel of the chat has of its own.
struct ChatKind {
    ChatTab tab;
    ChatChannel channel;
    std::string_view name;
    std::string_view stored;    // begins the name under which its history is kept
    std::string_view tips_type; // the setting that says how a new message is told
    ChatTips tips;              // until he has chosen
    const char* cue;
};

// What is said on the channels of the chat. The phone keeps it, and tells at once what has just been said, wherever the
// player is.
class SocialDataHandle final : public StoreSubject {
public:
    using History = std::vector<ChatMessage>; // the newest last

    explicit SocialDataHandle(Store& store);

    void OnInitData() override;
    // Asks for what was said while the player was away. Sects and teams have an id.
    void queryMissed(ChatChannel channel, std::int32_t id = 0);

    static const ChatKind& KindOf(ChatTab tab);
    bool HasTab(ChatTab tab) const;
    const History& Messages(ChatTab tab) const; // private ones with the chosen player

    ChatTips Tips(ChatTab tab) const;
    void SetTips(ChatTab tab, ChatTips tips);

    // Whom he speaks to on the tab where he is; nobody until he has chosen with whom he talks in private.
    std::optional<c2s_im_send_message> Receiver() const;
    void sendTextMsg(c2s_im_send_message message);
    void HoldSending();         // he has just spoken
    bool TellSendDelay() const; // if he has to wait before he speaks again

    ChatTab curSocialSelItemID = ChatTab::World; // where he was last
    std::int32_t FriendRoleID = nobody;          // with whom he talks in private
    Slot<ChatTab> Msg_update;                    // something new was said there

    History World_Msg;
    std::map<std::int32_t, History> Friend_Msg_Data; // by the other player
    History Club_Msg;
    History Team_Msg;
    History systemTips;

private:
    // Up to where he had heard a channel when he logged in. What has come since says nothing of what he has missed.
    struct Heard {
        std::int32_t id = 0; // of the sect or team; each counts for itself
        std::int32_t offset = 0;
    };

    void rememberLast(ChatChannel channel, const History& history);
    void hear(std::span<const s2c_im_message_body> rows);
    void hearTip(const std::string& content);
    bool keep(const ChatKind& kind, const s2c_im_message_body& row); // false if he has it already
    void announce(const ChatKind& kind, const s2c_im_message_body& row);
    std::string storedName(const ChatKind& kind) const;
    void save(const ChatKind& kind) const;

    std::map<ChatChannel, Heard> lastHeard;
    std::int64_t lastSendTime = 0; // until then; another role has to wait as well
};
