#include "client/src/common/BannedWords.h"
#include "client/src/external/ExternalFun.h"
#include "client/src/logon/RandomNames.h"
#include "client/src/logon/UserProtoText.h"
#include "client/src/prop_data/prop_help_catalog.h"
#include "client/src/prop_data/prop_help_content.h"
#include "tests/client/prop_data/Shipped.h"

#include <algorithm>
#include <random>

namespace {

BannedWords bannedWords()
{
    return BannedWords([] { return shippedFile("words/banned.txt"); });
}

} // namespace

TEST(Content, HeavenGivesNamesThatAreAccepted)
{
    const std::string surnames = shippedFile("words/surnames.txt");
    const std::string givenNames = shippedFile("words/given_names.txt");
    EXPECT_EQ(std::ranges::count(surnames, '\n'), 264);
    EXPECT_EQ(std::ranges::count(givenNames, '\n'), 448);

    const RandomNames names(surnames, givenNames);
    BannedWords words = bannedWords();
    std::mt19937 random(1);
    for (int i = 0; i < 2000; ++i) {
        const std::string name = names.Next(random);
        EXPECT_TRUE(ExternalFun::GetStringA_Z_Chinese(name)) << name;
        EXPECT_TRUE(name.size() >= 6 && name.size() <= 12) << name;
        EXPECT_EQ(words.checkSensitiveWord(name), name);
    }
}

TEST(Content, BannedWordsLeaveEverydayTalkAlone)
{
    BannedWords words = bannedWords();
    for (const char* said : {"加群交流", "去洞口交任务", "灵兽交给我", "刚突破处于稳固期", "周三陪女儿吃烤鸭",
                             "我是按摩师傅", "老曹你马上来", "不老不死的人妖大战", "换装Boss掉的太阴精华"})
        EXPECT_EQ(words.checkSensitiveWord(said), said);
    EXPECT_EQ(words.checkSensitiveWord("你这傻逼，FUCK"), "你这**，****");
}

TEST(Content, EveryHelpTopicLeadsSomewhere)
{
    const szCurList tables = shippedTables();
    const auto& topics = tables.prop_help_catalog.rows();
    EXPECT_EQ(topics.size(), 61U);
    BannedWords words = bannedWords();
    for (const auto& [number, topic] : topics) {
        EXPECT_TRUE(topic.bind == 0 || topics.contains(topic.bind)) << number;
        const bool leaf = std::ranges::none_of(topics, [&](const auto& other) { return other.second.bind == number; });
        const auto* page = tables.prop_help_content.find(number);
        EXPECT_EQ(leaf, page != nullptr) << number;
        if (page) {
            EXPECT_EQ(words.checkSensitiveWord(page->content), page->content);
        }
    }
    EXPECT_EQ(topics.at(149).name, "49，太乙真人");
}

TEST(Content, TheAgreementHasNoGaps)
{
    for (const std::string_view paragraph : UserProtoText)
        EXPECT_FALSE(paragraph.empty());
}
