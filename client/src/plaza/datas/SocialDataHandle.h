#pragma once

#include "base/src/records/Fields.h"
#include "client/src/plaza/models/StoreSubject.h"

#include <map>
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
};

enum class ChatChannel : std::int32_t { World = 1, Club = 2, Friend = 3, Team = 5 };

// What was said on each channel, as the phone has kept it.
class SocialDataHandle final : public StoreSubject {
public:
    using History = std::vector<ChatMessage>;

    using StoreSubject::StoreSubject;

    void OnInitData() override;
    // Asks for what was said while the player was away. Sects and teams have an id.
    void queryMissed(ChatChannel channel, std::int32_t id = 0);

    History World_Msg;
    std::map<std::int32_t, History> Friend_Msg_Data; // by the other player
    History Club_Msg;
    History Team_Msg;

private:
    std::int32_t lastOffset(ChatChannel channel, std::int32_t id) const;
};
