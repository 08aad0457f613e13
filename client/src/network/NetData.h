#pragma once

#include "client/src/network/Codec.h"

#include <memory>
#include <optional>
#include <span>
#include <type_traits>

// The channel says which of the tables of handlers receives a message. A message that does not name its channel, as
// nearly all, is on the first: static constexpr Channel channel = MSG_TYPE_Battle;
enum Channel : std::uint16_t {
    MSG_TYPE_Unfiled,
    MSG_TYPE_Social,
    MSG_TYPE_Guide,
    MSG_TYPE_Battle,
    MSG_TYPE_Manager,
    MSG_TYPE_Console,
};

template <class Message>
constexpr Channel channelOf()
{
    if constexpr (requires { requires std::is_same_v<decltype(Message::channel), const Channel>; }) // and no field
        return Message::channel;
    else
        return MSG_TYPE_Unfiled;
}

// What the codec knows of a declared message.
struct MessageType {
    std::string_view name;
    Channel channel;
    const WireType* record;
    void (*create)(void* memory);
    void (*destroy)(void* record);
};

// The records that one message carries, of whatever type.
class Records {
public:
    Records(const MessageType& type, std::size_t most);
    Records(Records&& other) noexcept;
    Records& operator=(Records&&) = delete;
    ~Records();

    void* append();
    void removeLast();
    const void* first() const { return memory.get(); }
    std::size_t size() const { return count; }

    const MessageType& type;

private:
    std::unique_ptr<std::byte[]> memory;
    std::size_t count = 0;
};

// The records of a message as its handler gets them: a single one, or any number if the server sent a list.
template <class Message>
struct Received : std::span<const Message> {
    Received(std::span<const Message> records, bool isList) : std::span<const Message>(records), isList(isList) {}
    bool isList;
};

// A message that has come, as it waits for its handlers.
struct NetMessage {
    Channel types;
    std::string_view name;
    bool isList;
    Records body;

    // Nothing if it is another message.
    template <class Message>
    std::optional<Received<Message>> as() const;

    const std::string* text(std::string_view field) const; // of its one record; null if that has no such text
};

// Every message that is declared in messages/ is on one list, which the build makes.
namespace NetData {

enum class Catalogue { S2C_MsgMgr, C2S_MsgMgr };

template <class Message>
const MessageType& message(); // defined once, beside the list

std::span<const MessageType* const> messages(); // by name
const MessageType* find(std::string_view name);

// Replaces the text by the frame of a message, or of a list of them. False if a text or a list in it is too long to be
// written.
bool writeFrame(std::string& frame, const MessageType& type, const void* record);
bool writeListFrame(std::string& frame, const MessageType& type, const void* first, std::size_t count);

// What a frame from outside carries, or nothing and the line for the log.
std::optional<NetMessage> readFrame(std::string_view frame, Catalogue catalogue, std::string& fault);

} // namespace NetData

template <class Message>
std::optional<Received<Message>> NetMessage::as() const
{
    if (&body.type != &NetData::message<Message>())
        return std::nullopt;
    return Received<Message>({static_cast<const Message*>(body.first()), body.size()}, isList);
}
