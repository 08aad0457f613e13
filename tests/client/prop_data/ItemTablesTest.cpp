#include "client/src/plaza/models/ENUM.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"
#include "tests/client/prop_data/Shipped.h"

namespace {

using namespace prop_data;
using namespace ENUM::OPEARTTYPE;

TEST(ItemTables, AreReadWhole)
{
    expectReadWhole<std::map<std::int32_t, ItemRow>>("prop_item");
    expectReadWhole<ItemEffectTable>("prop_item_effect");
}

TEST(ItemTables, EveryEffectHasItsParameters)
{
    const szCurList tables = shippedTables();
    const ItemEffectTable& effects = *tables.prop_item_effect;
    for (const auto& [id, item] : tables.prop_item.rows()) {
        EXPECT_EQ(id, item.id);
        EXPECT_FALSE(item.name.empty() || item.quantifier.empty()) << id;
        ASSERT_EQ(item.effect.size(), item.value.size()) << id;
        for (std::size_t index = 0; index < item.effect.size(); ++index) {
            const std::int32_t parameter = item.value[index];
            switch (item.effect[index]) {
            case CHANGE:
                EXPECT_TRUE(effects.change.contains(parameter)) << id;
                break;
            case DECOMPOSE:
                EXPECT_TRUE(effects.decompose.contains(parameter)) << id;
                break;
            case COMPOSE:
                EXPECT_TRUE(effects.compose.contains(parameter)) << id;
                break;
            case COMPOSEMORE:
                ASSERT_TRUE(effects.composeMore.contains(parameter)) << id;
                EXPECT_EQ(effects.composeMore.at(parameter).at(item.level).item_id, id);
                break;
            case COMPOSEMORE1:
                EXPECT_TRUE(effects.composeMore1.contains(parameter)) << id;
                break;
            case GIFTBAG:
                EXPECT_TRUE(parameter == id && effects.giftBag.contains(id)) << id;
                break;
            case CALLHERO:
                EXPECT_EQ(parameter, 1000 + id % 100);
                break;
            }
        }
    }
}

TEST(ItemTables, EffectsNameOnlyWhatExists)
{
    const szCurList tables = shippedTables();
    const ItemEffectTable& effects = *tables.prop_item_effect;
    const auto expectItem = [&](std::int32_t id, std::int32_t source) {
        EXPECT_TRUE(id < 100 || tables.prop_item.find(id)) << source << " names " << id;
    };
    for (const auto& [key, row] : effects.change)
        for (const std::int32_t id : row.target)
            expectItem(id, key);
    for (const auto& [key, row] : effects.decompose) {
        EXPECT_EQ(row.product.size(), row.num.size()) << key;
        for (const std::int32_t id : row.product)
            expectItem(id, key);
    }
    for (const auto& [key, row] : effects.compose)
        expectItem(row.product, key);
    for (const auto& [key, rows] : effects.composeMore1)
        for (const ComposeRow& row : rows)
            expectItem(row.product, key);
    for (const auto& [key, rows] : effects.giftBag)
        for (const RewardEntry& row : rows)
            expectItem(row.product, key);
    for (const auto& [key, ladder] : effects.composeMore)
        for (const auto& [rung, step] : ladder) {
            expectItem(step.item_id, key);
            EXPECT_EQ(step.combine, rung < std::ssize(ladder)) << key;
            EXPECT_GT(step.cost, 0) << key;
        }
}

// Nobody gets rich by turning things into one another and selling them.
TEST(ItemTables, NothingIsWorthMoreInAnotherShape)
{
    const szCurList tables = shippedTables();
    const ItemEffectTable& effects = *tables.prop_item_effect;
    const auto worth = [&](std::int32_t id, std::int64_t count) {
        const ItemRow* item = tables.prop_item.find(id);
        return item ? item->price * count : 0;
    };
    for (const auto& [id, row] : effects.change)
        for (const std::int32_t target : row.target)
            EXPECT_LE(worth(target, 1), worth(id, 1)) << id << " to " << target;
    for (const auto& [id, row] : effects.decompose) {
        std::int64_t parts = 0;
        for (std::size_t index = 0; index < row.product.size(); ++index)
            parts += worth(row.product[index], row.num[index]);
        EXPECT_LE(parts, worth(id, 1)) << id;
    }
    for (const auto& [id, row] : effects.compose)
        EXPECT_LE(worth(row.product, 1), worth(id, row.cost)) << id;
    for (const auto& [id, rows] : effects.composeMore1)
        for (const ComposeRow& row : rows)
            EXPECT_LE(worth(row.product, 1), worth(id, row.cost)) << id << " to " << row.product;
    for (const auto& [id, ladder] : effects.composeMore)
        for (const auto& [rung, step] : ladder) {
            const LadderStep* next = prop_data::find(ladder, rung + 1);
            EXPECT_LE(next ? worth(next->item_id, 1) : 0, worth(step.item_id, step.cost)) << step.item_id;
        }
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
        ASSERT_TRUE(tables.prop_item.find(id)) << id;
        EXPECT_EQ(tables.prop_item.find(id)->name, name);
    }
    const ItemRow* card = tables.prop_item.find(109);
    EXPECT_EQ(card->price, 15000);
    EXPECT_EQ(card->effect, (std::vector<std::int32_t>{CALLHERO, DECOMPOSE}));
    EXPECT_EQ(tables.prop_item_effect->decompose.at(109).product, std::vector<std::int32_t>{4009});
}

// A table is read at its first use, dropped by a renewal, and asked for again while it cannot be read.
TEST(Tables, AreReadOnFirstUse)
{
    std::string text = "{\"1\":{\"id\":1}";
    std::vector<std::string> reads, errors;
    szCurList tables({[&](std::string_view table) {
                          reads.emplace_back(table);
                          return text;
                      },
                      [&](const std::string& error) { errors.push_back(error); }});
    EXPECT_TRUE(reads.empty());
    EXPECT_FALSE(tables.prop_item.find(1));
    EXPECT_FALSE(tables.prop_item.find(1));
    EXPECT_EQ(errors, std::vector<std::string>(2, "cat not prop_data prop_item:\"{\"1\":{\"id\":1}\""));

    text += "}";
    EXPECT_TRUE(tables.prop_item.find(1));
    EXPECT_TRUE(tables.prop_item.find(1));
    EXPECT_EQ(reads.size(), 3u);
    tables.Renew();
    EXPECT_TRUE(tables.prop_item.find(1));
    EXPECT_EQ(reads, std::vector<std::string>(4, "prop_item"));
}

} // namespace
