#include "platform/desktop/SpokenText.h"

#include <gtest/gtest.h>

namespace {

std::string withoutJoiners(std::string text)
{
    const std::string joiner = "\u2060";
    for (auto at = text.find(joiner); at != std::string::npos; at = text.find(joiner, at))
        text.erase(at, joiner.size());
    return text;
}

} // namespace

TEST(SpokenText, GivesTheVoiceWhatItReadsRight)
{
    const std::pair<const char*, const char*> cases[] = {
        {"10", "十"},
        {"110", " yi4 百一十"},
        {"10000", " yi2 万"},
        {"12345", " yi2 万两千三百四十五"},
        {"100010", "十万零一十"},
        {"1000001", " yi4 百万零一"},
        {"1000000000590", " yi2 万亿零五百九十"},
        {"12345678901234567", "一二三四五六七八九零一二三四五六七"},
        {"007", "零零七"},
        {"账号：13800000001", "账号：一三八零零零零零零零一"},
        {"手机号，13711112222", "手机号，一三七一一一一二二二二"},
        {"灵石13800000001", "灵石 yi4 百三十八亿零一"},
        {"3.05%", "百分之三点零五"},
        {"积分：-5", "积分：负五"},
        {"西岐-3服，惊变-沉冤", "西岐，三服，惊变，沉冤"},
        {"1-10级", "一到十级"},
        {"2023-06-05", "二零二三年六月五日"},
        {"第2个，2个", "第二个，两个"},
        {"他说***", "他说星号"},
        {"138****0001", "一三八星号零零零一"},
        {"编号：100001", "编号：一零零零零一"},
        {"VIP5", " V I P 五"},
        {"长老", " zhang3 老"},
        {"土地，茫然地", "土 di4 ，茫然地"},
        {"第1个，1个，3只", "第一个， yi2 个，三 zhi1 "},
        {"第301名，1名", "第三百零一名， yi4 名"},
        {"一句一句地听", " yi2 句 yi2 句地听"},
        {"音乐", "音 yue4 "},
        {"有空，有空的矿脉", "有 kong4 ，有空的矿脉"},
        {"山[[山]]\1山", "山，山]]，山"}, // another player's words are none of its orders
        {"\xE9\x95", "\xE9\x95"},         // cut in the middle of a character
    };
    for (const auto& [text, spoken] : cases)
        EXPECT_EQ(withoutJoiners(platform::spokenText(text)), spoken) << text;
    EXPECT_EQ(withoutJoiners(platform::spokenText({"山\0山", 7})), "山，山");
    EXPECT_EQ(platform::spokenText("恭喜"), "\u2060恭\u2060喜");
}

TEST(SpokenText, CutsLongTextsBetweenCharacters)
{
    std::string text, joined;
    for (int count = 0; count < 5000; ++count)
        text += "山";
    const auto pieces = platform::spokenPieces(text);
    EXPECT_GT(pieces.size(), 1U);
    for (const std::string& piece : pieces) {
        EXPECT_EQ(piece.size() % 3, 0U);
        joined += piece;
    }
    EXPECT_EQ(withoutJoiners(joined), text);
}
