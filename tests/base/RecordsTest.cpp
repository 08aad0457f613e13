#include "base/src/records/Json.h"

#include <gtest/gtest.h>

namespace {

struct Member {
    std::int32_t id = 0;
    std::optional<double> rate;
    std::vector<std::int32_t> steps;
    std::string name;
    FIELDS(id, rate, steps, name)
};

struct Section {
    static constexpr bool numberedRows = true;
    std::string title;
    std::map<std::int32_t, Member> rows;
    FIELDS(title)
};

TEST(Records, ReadWhatFitsAndKeepTheRest)
{
    const auto section = records::fromJson<Section>(
        R"({"title":7,"10":{"id":"12","rate":100.0,"steps":[1,"x",3]},"9":{"id":4e10,"steps":{}},"09":{}})");
    ASSERT_TRUE(section);
    EXPECT_EQ(section->title, "7");
    ASSERT_EQ(section->rows.size(), 2u);
    EXPECT_EQ(section->rows.begin()->second.id, 0);
    EXPECT_EQ(records::toJson(section->rows.at(10)), R"({"id":12,"rate":100,"steps":[1,3],"name":""})");
    EXPECT_FALSE(records::fromJson<Section>("[1]"));
    EXPECT_FALSE(records::fromJson<Section>("{"));
}

} // namespace
