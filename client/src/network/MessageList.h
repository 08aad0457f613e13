#pragma once

#include "client/src/network/NetData.h"
#include "client/src/network/WireTypeOf.h"

// Only the sources that the build makes for the headers in messages/ include this: each message's codec is made in one
// place.

template <class Message>
inline constexpr std::string_view messageName;

namespace NetData {

template <class Message>
const MessageType& message()
{
    static constexpr MessageType type{
        .name = messageName<Message>,
        .channel = channelOf<Message>(),
        .record = &wireType<Message>,
        .create = [](void* memory) { new (memory) Message(); },
        .destroy = [](void* record) { static_cast<Message*>(record)->~Message(); },
    };
    return type;
}

} // namespace NetData

#define MESSAGE(Message)                                                                                               \
    template <>                                                                                                        \
    inline constexpr std::string_view messageName<Message> = #Message;                                                 \
    template const MessageType& NetData::message<Message>();
