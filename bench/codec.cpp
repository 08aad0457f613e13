// How long the frames of the game server take: a login's 49 heroes, and 60 KB of chat after a long absence. Reading may
// allocate only the records and lists that it gives back.
#include "bench/Timing.h"
#include "client/src/network/messages/Chat.h"
#include "client/src/network/messages/Possessions.h"

#include <cstdio>
#include <cstdlib>
#include <new>

namespace {

std::size_t allocations = 0;

template <class Run>
void measure(const char* what, std::size_t bytes, const Run& run)
{
    const std::size_t before = allocations;
    run();
    const std::size_t needed = allocations - before;
    std::printf("%-20s %6zu bytes %7.1f us %6zu allocations\n", what, bytes, median(run) * 1000, needed);
}

template <class Message>
void measureBothWays(const char* write, const char* read, const std::vector<Message>& records)
{
    const MessageType& type = NetData::message<Message>();
    std::string frame, fault;
    NetData::writeListFrame(frame, type, records.data(), records.size());
    measure(write, frame.size(), [&] { NetData::writeListFrame(frame, type, records.data(), records.size()); });
    measure(read, frame.size(), [&] {
        const auto message = NetData::readFrame(frame, NetData::Catalogue::S2C_MsgMgr, fault);
        if (!message || message->as<Message>()->size() != records.size())
            std::exit(1);
    });
}

} // namespace

void* operator new(std::size_t size)
{
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept
{
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept
{
    std::free(memory);
}

int main()
{
    measureBothWays("write 49 heroes", "read 49 heroes", std::vector<s2c_role_hero>(49));
    const s2c_im_message_body message{
        .channel_type = 1, .sender = 7, .content = "有人一起打北海平乱吗？我还差两个队友，等级不限。"};
    measureBothWays("write chat", "read chat", std::vector<s2c_im_message_body>(610, message));
}
