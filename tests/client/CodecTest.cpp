#include "base/src/records/Json.h"
#include "client/src/network/MessageJson.h"
#include "client/src/network/WireTypeOf.h"
#include "client/src/network/messages/Session.h"
#include "platform/scripted/Text.h"
#include "tests/AnyMessage.h"

#include <gtest/gtest.h>

namespace {

using scripted::toBytes;
using scripted::toDigits;

template <class Type>
struct One {
    Type value{};
    FIELDS(value)
};

template <class Type>
std::string written(const Type& value)
{
    std::string bytes;
    FrameWriter writer(bytes);
    const One<Type> record{value};
    writer.make_netData(wireType<One<Type>>, &record);
    writer.finish();
    return toDigits(bytes);
}

template <class Type>
std::optional<Type> readBack(std::string_view bytes)
{
    One<Type> record;
    const std::string frame = toBytes(bytes);
    FrameReader reader(frame);
    if (!reader.read_netData(wireType<One<Type>>, &record) || reader.left() > 0)
        return std::nullopt;
    return record.value;
}

template <class Type>
void expectBytes(const Type& value, std::string_view bytes)
{
    EXPECT_EQ(written(value), bytes);
    EXPECT_EQ(written(readBack<Type>(bytes).value()), bytes);
    EXPECT_FALSE(readBack<Type>(bytes.substr(0, std::max<std::size_t>(bytes.size(), 3) - 3))) << bytes;
}

TEST(Codec, WritesEachTypeAsTheServerReadsIt)
{
    expectBytes<std::uint8_t>(200, "C8");
    expectBytes<std::int16_t>(-2, "FE FF");
    expectBytes<std::uint16_t>(0x1234, "34 12");
    expectBytes<std::int32_t>(-2, "FE FF FF FF");
    expectBytes<std::uint32_t>(0xFFFFFFFE, "FE FF FF FF");
    expectBytes<float>(1.5F, "00 00 C0 3F");
    expectBytes<double>(-2, "00 00 00 00 00 00 00 C0");
    expectBytes<std::int64_t>(-1, "FF FF FF FF FF FF FF FF");
    expectBytes<std::int64_t>(-2, "FE FF FF FF FF FF FF FF");
    expectBytes<std::int64_t>(INT64_MIN, "00 00 00 00 00 00 00 80");
    expectBytes<std::string>("", "00 00");
    expectBytes<std::string>("张3", "04 00 E5 BC A0 33");
    expectBytes<bool>(true, "01");
    EXPECT_EQ(readBack<bool>("07"), true);
    expectBytes<FixedText<5>>({"ab"}, "61 62 00 00 00");
    EXPECT_EQ(written(FixedText<5>{"张张"}), "E5 BC A0 00 00");
    expectBytes<VarInt<std::int32_t>>({-1}, "01");
    expectBytes<VarInt<std::int32_t>>({150}, "AC 02");
    expectBytes<VarInt<std::int64_t>>({INT64_MIN}, "FF FF FF FF FF FF FF FF FF 01");
    expectBytes<VarInt<std::uint32_t>>({300}, "AC 02");
    expectBytes<VarInt<std::uint64_t>>({UINT64_MAX}, "FF FF FF FF FF FF FF FF FF 01");
    EXPECT_FALSE(readBack<VarInt<std::uint32_t>>("FF FF FF FF 7F"));
    EXPECT_FALSE(readBack<double>("00 00 00 00 00 00 F8 7F")); // no number
    expectBytes<std::array<std::uint8_t, 6>>({1, 2, 3, 4, 5, 6}, "01 02 03 04 05 06");
    expectBytes<std::array<std::array<std::uint8_t, 3>, 2>>({{{11, 12, 13}, {21, 22, 23}}}, "0B 0C 0D 15 16 17");
    expectBytes<std::vector<std::int32_t>>({1, 2, 3}, "03 00 01 00 00 00 02 00 00 00 03 00 00 00");
    expectBytes<std::vector<One<std::string>>>({{"a"}, {""}}, "02 00 01 00 61 00 00");
}

TEST(Codec, BringsEveryDeclaredMessageThrough)
{
    AnyMessage any(4);
    for (const MessageType* type : NetData::messages())
        for (const bool isList : {false, true}) {
            const auto value = isList ? any.list(*type->record, 3) : any.value(*type->record);
            const std::string name = std::string(type->name) + (isList ? "[]" : ""), json = records::print(value);
            std::string fault;
            const auto frame = frameFromJson(name, json, fault);
            ASSERT_TRUE(frame) << fault;
            const auto read = frameToJson(*frame, JsonTexts::AsText, fault);
            ASSERT_TRUE(read) << fault;
            EXPECT_EQ(fault, "") << name;
            EXPECT_EQ(read->channel, type->channel) << name;
            EXPECT_EQ(read->name, name);
            EXPECT_EQ(read->json, type->record->schema().fields.empty() && isList ? "[]" : json);
        }
}

struct FrameCase {
    std::string_view frame, name, json, fault;
};

TEST(Codec, TakesFramesAsTheyAre)
{
    const FrameCase cases[] = {
        {"13 00 00 00 0D 00 63 32 73 5F 68 65 61 72 74 62 65 61 74", "c2s_heartbeat", "{}", ""},
        {"1F 00 05 00 15 00 73 32 63 5F 72 65 6D 6F 76 65 49 74 65 6D 5F 72 65 73 75 6C 74 01 00 00 00",
         "s2c_removeItem_result", R"({"result":1})", ""}, // the console's are the manager's
        {"16 00 04 00 09 00 73 32 63 5F 65 72 72 6F 72 01 00 00 00 01 00 61", "s2c_error", R"({"code":1,"msg":"a"})",
         ""}, // the manager's refusals come on his channel
        {"", "", "", "ws_Msg msg_size -1 msg_type:-1 "},
        {"05 00 00", "", "", "ws_Msg msg_size 5 msg_type:-1 "},
        {"07 00 03 00 04 00 61", "", "", "ws_Msg msg_size 7 msg_type:3 "},
        {"07 00 09 00 01 00 61", "", "", "ws_Msg msgMgr 7 msg_type:9 "},
        {"07 00 00 00 01 00 61", "", "", "ws_Msg no schema a msg_type:0"},
        {"0C 00 00 00 06 00 61 5D 62 5B 5D 5B", "", "", "ws_Msg no schema a]b[][ msg_type:0"},
        {"08 00 00 00 02 00 5B 5D", "", "", "ws_Msg no schema  msg_type:0"},
    };
    for (const FrameCase& each : cases) {
        std::string fault;
        const auto read = frameToJson(toBytes(each.frame), JsonTexts::AsText, fault);
        EXPECT_EQ(fault, each.fault) << each.frame;
        EXPECT_EQ(read ? read->name : "", each.name);
        EXPECT_EQ(read ? read->json : "", each.json);
    }
}

TEST(Codec, ReadsListsToTheirEnd)
{
    std::string fault;
    const auto through = [&fault](std::string_view name, std::string_view json, std::size_t cut) {
        std::string frame = frameFromJson(name, json, fault).value();
        frame.resize(frame.size() - cut);
        const auto read = frameToJson(frame, JsonTexts::AsJson, fault);
        return read ? read->json : fault;
    };
    EXPECT_EQ(through("s2c_role_bags[]", "[]", 0), "[]");
    EXPECT_EQ(through("s2c_heartbeat[]", R"([{"timestamp":1},{}])", 0), R"([{"timestamp":1},{"timestamp":0}])");
    EXPECT_EQ(through("s2c_heartbeat[]", R"([{},{}])", 3), "ws_Msg s2c_heartbeat is cut off after 26 bytes");
    EXPECT_EQ(through("c2s_heartbeat[]", "[{},{}]", 0), "[]");
    EXPECT_EQ(through("s2c_json", R"({"json":{"a":[1]},"code":"7","more":1})", 0), R"({"code":7,"json":{"a":[1]}})");
    std::string longList = "[{}";
    for (int count = 1; count < 9000; ++count)
        longList += ",{}";
    EXPECT_EQ(records::parse(through("s2c_role_bags[]", longList + "]", 0))->as_array().size(), 9000u);
}

struct Ends {
    std::int32_t id = 0;
    std::optional<std::uint8_t> page;
    std::optional<std::string> name;
    FIELDS(id, page, name)
};

TEST(Codec, EndsBeforeAbsentOptionalFields)
{
    EXPECT_EQ(written(Ends{1}), "01 00 00 00");
    EXPECT_EQ(written(Ends{1, 2}), "01 00 00 00 02");
    EXPECT_EQ(written(Ends{1, {}, "a"}), "01 00 00 00 00 01 00 61");
    EXPECT_EQ(written(std::array{Ends{1}, Ends{2}}), "01 00 00 00 00 00 00 02 00 00 00");
    EXPECT_FALSE(readBack<Ends>("01 00 00 00").value().page);
    EXPECT_EQ(readBack<Ends>("01 00 00 00 02").value().page, 2);
    EXPECT_FALSE(readBack<Ends>("01 00 00 00 02 01"));
}

TEST(Codec, DropsBytesThatAreNoText)
{
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"03 00 61 FF 62", "ab"}, {"03 00 E5 BC 61", "a"}, {"02 00 C0 80", ""}, {"04 00 ED A0 80 61", "a"}};
    for (const auto& [bytes, text] : cases)
        EXPECT_EQ(readBack<std::string>(bytes), text) << bytes;
}

} // namespace
