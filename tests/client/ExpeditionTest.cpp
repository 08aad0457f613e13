#include "client/src/plaza/store/BeiHaiData.h"

#include <gtest/gtest.h>

namespace {

TEST(BeiHai, EachDifficultyDoublesTheRebels)
{
    const double first = 100'000;
    const std::int64_t lives[] = {100'000,   500'000,    1'000'000,  2'000'000, 4'000'000,
                                  8'000'000, 16'000'000, 32'000'000, 64'000'000};
    for (std::int32_t difficulty = 0; const std::int64_t life : lives)
        EXPECT_EQ(BeiHaiData::powerFix(first, difficulty++), static_cast<double>(life));
}

TEST(BeiHai, HigherVipLevelsResetMoreOften)
{
    const std::pair<std::int32_t, std::int32_t> resets[] = {{0, 0},  {4, 0},   {5, 1},  {8, 1},  {9, 2},
                                                            {12, 2}, {13, 3},  {14, 3}, {15, 4}, {16, 5},
                                                            {17, 7}, {18, 10}, {20, 10}};
    for (const auto& [vip, most] : resets)
        EXPECT_EQ(BeiHaiData::ResetMax(vip), most) << vip;
}

} // namespace
