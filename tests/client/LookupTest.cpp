#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/common/Util.h"

#include <gtest/gtest.h>

namespace {

struct Hero {
    std::int32_t ID = 0;
    std::int32_t role_id = 0;
};

} // namespace

TEST(Lookup, FindsTheFirstRecordWithAnId)
{
    std::vector<Hero> heroes{{7, 1}, {8, 1}, {9, 1}, {9, 2}};
    EXPECT_EQ(yl::TableFindByID(heroes, 9), &heroes[2]);
    EXPECT_EQ(yl::TableFindByID(heroes, 5), nullptr);
    EXPECT_EQ(yl::TableFindByID1(heroes, 9, 2), &heroes[3]);
    EXPECT_EQ(yl::TableFindByID1(heroes, 8, 2), nullptr);
    EXPECT_EQ(yl::GetTableIndexByID(heroes, 9), 3);
    EXPECT_EQ(yl::GetTableIndexByID(heroes, 5), -1);
}

TEST(Lookup, DrawsWithoutRepetition)
{
    std::vector<int> pool{1, 2, 3, 4, 5};
    std::vector<int> drawn{0};
    std::mt19937 random(1);
    yl::RandFetch(drawn, 5, pool, random);
    EXPECT_NE(drawn, (std::vector<int>{0, 1, 2, 3, 4, 5}));
    std::ranges::sort(drawn);
    EXPECT_EQ(drawn, (std::vector<int>{0, 1, 2, 3, 4, 5}));
}

TEST(Lookup, JoinsListsInTheOrderOfTheirKeys)
{
    const std::map<int, std::vector<int>> lists{{3, {5}}, {1, {9, 2}}, {2, {}}};
    EXPECT_EQ(Util::transfMoreToOneArray(lists), (std::vector<int>{9, 2, 5}));
}
