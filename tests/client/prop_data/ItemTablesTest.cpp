/*
 * Checks the shipped item tables and the way szCurList loads a table. The first tests compare
 * decoded records with their files and pin the names of items by id, so that a renumbered item is
 * noticed. The last one uses a list with its own reader and error callback instead of the shipped
 * files, and counts their calls through failure, success and renewal.
 */
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"
#include "tests/client/prop_data/Shipped.h"

namespace {

using namespace prop_data;
using namespace ENUM::OPEARTTYPE;

TEST(ItemTables, AreReadWhole)
{
    expectReadWhole<Rows<ItemRow>>("prop_item");
    expectReadWhole<ItemEffectTable>("prop_item_effect");
}

TEST(ItemTables, KeepTheItemsThatFeaturesGoBy)
{
    const szCurList tables = shippedTables();
    for (const auto& [id, name] : std::map<std::int32_t, std::string>{{51, "仙门贡献"},
                                                                      {52, "真命积分"},
                                                                      {53, "南疆贡献"},
                                                                      {2011, "黄级修炼丹"},
                                                                      {3009, "荒古装备碎片"},
                                                                      {3015, "橙色通络丹"},
                                                                      {3031, "超凡金丹"},
                                                                      {3071, "迷天换命果"},
                                                                      {3991, "上品灵石"},
                                                                      {3996, "改名卡"},
                                                                      {6001, "星魂精魄"},
                                                                      {6002, "星魂结晶"},
                                                                      {6003, "残缺道纹"},
                                                                      {6004, "法则道纹"},
                                                                      {6005, "虚空道纹"},
                                                                      {6006, "断空法则"},
                                                                      {6007, "断界法则"},
                                                                      {6008, "法则圣痕"},
                                                                      {6016, "阳曜精粹"}}) {
        // Stops the test at a missing item, because the next line reads through the pointer.
        ASSERT_TRUE(tables.prop_item.find(id)) << id;
        EXPECT_EQ(tables.prop_item.find(id)->name, name);
    }
    const ItemRow* card = tables.prop_item.find(109);
    EXPECT_EQ(card->price, 15000);
    // Vectors are compared in order, so CALLHERO has to come first.
    EXPECT_EQ(card->effect, (std::vector<std::int32_t>{CALLHERO, DECOMPOSE}));
    // Item 109 carries DECOMPOSE, so the effect table must have an entry for it; here it yields
    // the single item 4009.
    EXPECT_EQ(tables.prop_item_effect->decompose.at(109).product, std::vector<std::int32_t>{4009});
}

// A table is read at its first use, dropped by a renewal, and asked for again while it cannot be read.
TEST(Tables, AreReadOnFirstUse)
{
    // The outer closing brace is left out, so the text cannot be parsed. The reader captures text
    // by reference and returns it as it is at the time, which lets the test repair it later.
    std::string text = "{\"1\":{\"id\":1}";
    std::vector<std::string> reads, errors;
    szCurList tables({[&](std::string_view table) {
                          reads.emplace_back(table);
                          return text;
                      },
                      [&](const std::string& error) { errors.push_back(error); }});
    // Building the list must not read anything.
    EXPECT_TRUE(reads.empty());
    EXPECT_FALSE(tables.prop_item.find(1));
    EXPECT_FALSE(tables.prop_item.find(1));
    // Two failed lookups make two errors, so a failure is not remembered. The message names the
    // table and quotes the text that was read.
    EXPECT_EQ(errors, std::vector<std::string>(2, "cat not prop_data prop_item:\"{\"1\":{\"id\":1}\""));

    text += "}";
    EXPECT_TRUE(tables.prop_item.find(1));
    EXPECT_TRUE(tables.prop_item.find(1));
    // Two failed reads and one that worked; the second lookup after the repair uses the table
    // already held.
    EXPECT_EQ(reads.size(), 3u);
    tables.Renew();
    EXPECT_TRUE(tables.prop_item.find(1));
    // The renewal costs exactly one more read, the fourth, and no other table was asked for on the
    // way.
    EXPECT_EQ(reads, std::vector<std::string>(4, "prop_item"));
}

} // namespace
