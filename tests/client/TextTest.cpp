/*
 * Checks the text and number helpers on small tables of input and expected result: number
 * formatting, two kinds of placeholders, name cleaning, day starts, character ranges, word masking
 * and bit tables. The tests share no state and need no client. Most of the cases sit on an edge,
 * such as a rounding error or a broken UTF-8 sequence.
 */
#include "client/src/common/BannedWords.h"
#include "client/src/common/Bit.h"
#include "client/src/common/FillTemplate.h"
#include "client/src/common/Format.h"
#include "client/src/common/Util.h"
#include "client/src/external/ExternalFun.h"

#include <gtest/gtest.h>

#include <map>
#include <numeric>

TEST(Format, NumbersAreSpokenInTheirShortestForm)
{
    // 0.1 + 0.2 and 2.3 * 25 miss 0.3 and 57.5 by a rounding error that must not be heard. 100.0 /
    // 3 is cut to 14 digits, yet a whole number keeps all 16.
    const std::map<std::string, double> cases{
        {"1", 1.0},
        {"0.3", 0.1 + 0.2},
        {"57.5", 2.3 * 25},
        {"0", -0.0},
        {"-7.25", -7.25},
        {"0.00012", 1.2e-4},
        {"1234567890123456", 1234567890123456.0},
        {"33.333333333333", 100.0 / 3},
        {"1", 0.99999999999999999},
    };
    for (const auto& [spoken, number] : cases)
        EXPECT_EQ(NumberText(number), spoken);
}

TEST(Format, FillsPlaceholdersInOrder)
{
    EXPECT_EQ(FormatText("第%d名：%s，仙石：%s", 3, "张三", 12.5), "第3名：张三，仙石：12.5");
    EXPECT_EQ(FormatText("成功几率%d%%,", 61.9), "成功几率61%,");
    // This is 2^53 + 1, which a double cannot hold; a detour through one would give ...992.
    EXPECT_EQ(FormatText("%d", std::int64_t{9007199254740993}), "9007199254740993");
    EXPECT_EQ(FormatText("100%的好感度，%s", std::string("%d%s")), "100%的好感度，%d%s") << "a value is no format text";
    EXPECT_EQ(FormatText("%s和%s%", "甲"), "甲和%s%");
}

TEST(Format, FillsNamedPlaceholders)
{
    const auto fill = [](std::string_view text) {
        return FillTemplate(text, {{"name", "$num"}, {"name1", "乙"}, {"num", "5"}});
    };
    // $name1 must win over the shorter $name, or the text would begin with "$num1".
    EXPECT_EQ(fill("$name1在$num$name处，"), "乙在5$num处，") << "a value is no template";
    EXPECT_EQ(fill("$Name$name2，$，100$"), "$Name$name2，$，100$");
}

TEST(Util, CleansTypedNames)
{
    const std::map<std::string, std::string> cases{
        {" 张 三！", "张三"},         {"a_b-c", "abc"}, {"张三……", "张三"},
        {"“《张》”\t三\r\n", "张三"}, {"，·é", "，·é"}, {"?!", ""},
    };
    for (const auto& [typed, name] : cases)
        EXPECT_EQ(Util::checkNickName(typed), name);
}

TEST(Util, TheFirstSecondOfAGameDay)
{
    // 16:00 UTC is midnight at UTC+8.
    EXPECT_TRUE(Util::IsZero(1686844800)); // 16:00:00 UTC
    EXPECT_FALSE(Util::IsZero(1686844801));
    EXPECT_FALSE(Util::IsZero(1686844799));
}

TEST(ExternalFun, KnowsCommonChineseCharacters)
{
    for (const char* chinese : {"", "张三", "一龥"})
        EXPECT_TRUE(ExternalFun::GetStringA_Z_Chinese(chinese)) << chinese;
    // U+9FA6 and U+4DFF lie one past and one before the accepted range, 一 to 龥. The last four hold
    // broken UTF-8, which must be refused too.
    for (const char* other :
         {"张3", "张 三", "张三。", "のり", "\u9FA6", "\u4DFF", "é", "𠀀", "张\xE4\xB8", "\xE5xx", "\x80", "\xFF"})
        EXPECT_FALSE(ExternalFun::GetStringA_Z_Chinese(other)) << other;
}

TEST(BannedWords, MasksEveryCharacterInsideABannedWord)
{
    int reads = 0;
    // The list has overlapping words, an empty line and a word with a space. In 大坏蛋白质好 the first 大
    // is masked only because "大 坏蛋" counts without its space; 蛋白质 then overlaps 坏蛋 and carries the
    // mask on to 质.
    BannedWords words([&reads] {
        ++reads;
        return std::string("坏蛋\n蛋白质\n白\nBad\n大 坏蛋\n\n坏\n");
    });
    EXPECT_EQ(reads, 0) << "the words are read at first use";
    const std::map<std::string, std::string> cases{
        {"", ""},
        {"你好，Hello", "你好，Hello"},
        {"Bbadge BAD", "B***ge ***"},
        {"大坏蛋白质好", "*****好"},
        {"坏蛋坏蛋", "****"},
        {"蛋 白质", "蛋 *质"},
        {"b a d", "b a d"},
        {"\xFF坏\xE5", "\xFF*\xE5"},
    };
    for (const auto& [text, masked] : cases)
        EXPECT_EQ(words.checkSensitiveWord(text), masked);
    EXPECT_EQ(reads, 1);
}

TEST(Bit, TheHighestBitComesFirst)
{
    const auto ones = [](const bit::Table& table) { return std::accumulate(table.begin(), table.end(), 0); };
    const bit::Table signedDays = bit::BitAnd(5, 4294967295); // days 1 and 3
    EXPECT_EQ(ones(signedDays), 2);
    EXPECT_TRUE(signedDays[32 - 1] && signedDays[32 - 3]);
    EXPECT_EQ(ones(bit::d2b(-1)), 0);
    // A number beyond 32 bits turns into all ones, while a negative one has none.
    EXPECT_EQ(ones(bit::d2b(std::int64_t{1} << 40)), 32);
    EXPECT_EQ(ones(bit::BitAnd(std::int64_t{1} << 32, 1)), 1);
}
