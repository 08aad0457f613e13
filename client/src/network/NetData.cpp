#include "client/src/network/NetData.h"

#include "client/src/network/messages/Session.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

Records::Records(const MessageType& type, std::size_t most)
    : type(type), memory(std::make_unique_for_overwrite<std::byte[]>(most * type.record->size))
{
}

Records::Records(Records&& other) noexcept
    : type(other.type), memory(std::move(other.memory)), count(std::exchange(other.count, 0))
{
}

Records::~Records()
{
    while (count > 0)
        removeLast();
}

void* Records::append()
{
    void* record = memory.get() + count * type.record->size;
    type.create(record);
    ++count;
    return record;
}

void Records::removeLast()
{
    --count;
    type.destroy(memory.get() + count * type.record->size);
}

const std::string* NetMessage::text(std::string_view field) const
{
    const std::vector<MsgFieldSpec>& fields = body.type.record->schema().fields;
    const auto found = std::ranges::find(fields, field, &MsgFieldSpec::k);
    if (found == fields.end() || found->t->form != WireForm::VString || body.size() != 1)
        return nullptr;
    return reinterpret_cast<const std::string*>(static_cast<const std::byte*>(body.first()) + found->offset);
}

namespace NetData {

namespace {

constexpr std::string_view listMark = "[]";

void writeHeader(std::string& frame, const MessageType& type, std::string_view mark)
{
    const std::uint16_t channel = type.channel;
    const auto length = static_cast<std::uint16_t>(type.name.size() + mark.size());
    frame.assign(2, '\0');
    frame.append(reinterpret_cast<const char*>(&channel), sizeof(channel));
    frame.append(reinterpret_cast<const char*>(&length), sizeof(length));
    frame.append(type.name).append(mark);
}

bool finish(std::string& frame, FrameWriter& writer)
{
    writer.finish();
    frame[0] = static_cast<char>(frame.size() & 0xFF);
    frame[1] = static_cast<char>(frame.size() >> 8 & 0xFF);
    return writer.fits();
}

bool isIn(const MessageType& type, Catalogue catalogue)
{
    return type.name.starts_with(catalogue == Catalogue::S2C_MsgMgr ? "s2c_" : "c2s_");
}

// What the manager has asked for is refused on his own channel.
bool isOn(const MessageType& type, std::uint16_t channel)
{
    return type.channel == channel || (channel == MSG_TYPE_Manager && &type == &message<s2c_error>());
}

// Records one after another, up to the end of the frame or a record that takes no bytes.
bool readList(FrameReader& reader, Records& records)
{
    while (const std::size_t left = reader.left()) {
        if (!reader.read_netData(*records.type.record, records.append()))
            return false;
        if (reader.left() == left) {
            records.removeLast();
            break;
        }
    }
    return true;
}

} // namespace

const MessageType* find(std::string_view name)
{
    const auto all = messages();
    const auto found = std::ranges::lower_bound(all, name, {}, &MessageType::name);
    return found != all.end() && (*found)->name == name ? *found : nullptr;
}

bool writeFrame(std::string& frame, const MessageType& type, const void* record)
{
    writeHeader(frame, type, {});
    FrameWriter writer(frame);
    writer.make_netData(*type.record, record);
    return finish(frame, writer);
}

bool writeListFrame(std::string& frame, const MessageType& type, const void* first, std::size_t count)
{
    writeHeader(frame, type, listMark);
    FrameWriter writer(frame);
    const auto* record = static_cast<const std::byte*>(first);
    for (; count > 0; --count, record += type.record->size)
        writer.make_netData(*type.record, record);
    return finish(frame, writer);
}

std::optional<NetMessage> readFrame(std::string_view frame, Catalogue catalogue, std::string& fault)
{
    FrameReader reader(frame);
    std::uint16_t length = 0, channel = 0;
    const bool hasLength = reader.number(length);
    const bool hasChannel = hasLength && reader.number(channel);
    std::string_view name;
    if (!hasChannel || !reader.text(name)) {
        fault = fmt::format("ws_Msg msg_size {} msg_type:{} ", hasLength ? length : -1, hasChannel ? channel : -1);
        return std::nullopt;
    }
    const bool isList = name.ends_with(listMark);
    if (isList)
        name.remove_suffix(listMark.size());

    std::uint16_t table = channel;
    if (channel == MSG_TYPE_Console) // it shares the manager's messages
        table = MSG_TYPE_Manager;
    const MessageType* type = find(name);
    if (!type || !isIn(*type, catalogue) || !isOn(*type, table)) {
        const bool hasTable = std::ranges::any_of(messages(), [table, catalogue](const MessageType* known) {
            return known->channel == table && isIn(*known, catalogue);
        });
        fault = hasTable ? fmt::format("ws_Msg no schema {:.64} msg_type:{}", name, channel)
                         : fmt::format("ws_Msg msgMgr {} msg_type:{} ", length, channel);
        return std::nullopt;
    }
    const std::size_t least = std::max<std::size_t>(1, leastBytes(*type->record));
    NetMessage message{type->channel, type->name, isList, Records(*type, isList ? reader.left() / least + 1 : 1)};
    if (!isList ? reader.read_netData(*type->record, message.body.append()) : readList(reader, message.body))
        return message;
    fault = fmt::format("ws_Msg {} is cut off after {} bytes", type->name, frame.size());
    return std::nullopt;
}

} // namespace NetData
