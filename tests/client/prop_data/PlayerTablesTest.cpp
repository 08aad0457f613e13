#include "client/src/plaza/datas/DailyGoal.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"
#include "client/src/prop_data/prop_stage.h"
#include "client/src/prop_data/prop_task.h"
#include "client/src/prop_data/prop_vip.h"
#include "client/src/prop_data/prop_xunxian.h"
#include "tests/client/prop_data/Shipped.h"

#include <gmock/gmock.h>

#include <regex>
#include <set>

namespace {

using namespace prop_data;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

template <class Row>
using Rows = std::map<std::int32_t, Row>;

TEST(PlayerTables, AreReadWhole)
{
    for (const char* table : {"prop_role_level", "prop_vitality_level"})
        expectReadWhole<Rows<std::int32_t>>(table);
    expectReadWhole<Rows<Rows<RewardEntry>>>("prop_check");
    expectReadWhole<Rows<DailyRow>>("prop_daily");
    expectReadWhole<Rows<Rows<DailyRow>>>("prop_daily_week");
    expectReadWhole<Rows<TaskRow>>("prop_task");
    expectReadWhole<Rows<VipRow>>("prop_vip");
    expectReadWhole<XunxianTable>("prop_xunxian");
    expectReadWhole<Rows<ShopRow>>("prop_shop");
    expectReadWhole<Rows<ShopExtraRow>>("prop_shop_extra");
    expectReadWhole<FarmTable>("prop_farm");
    expectReadWhole<FarmEffectTable>("prop_farm_effect");
}

// Ids that a reward, price or recipe names and that nobody could speak.
struct Unspeakable {
    const szCurList& tables;
    std::set<std::int32_t> ids;

    void Item(std::int32_t id)
    {
        static const std::set<std::int32_t> codes{
            ENUM::OPEARTTYPE::ADDUSEREXP, ENUM::OPEARTTYPE::ADDTILI, ENUM::OPEARTTYPE::YUANBAO,
            ENUM::OPEARTTYPE::XIANSHI,    ENUM::OPEARTTYPE::LINGSHI, ENUM::OPEARTTYPE::JINGJIJIFEN,
            ENUM::OPEARTTYPE::QIYUN,      ENUM::OPEARTTYPE::LBSP,    ENUM::OPEARTTYPE::FREEVISITCOUNT};
        if (!codes.contains(id) && !tables.prop_item.find(id))
            ids.insert(id);
    }
    void Rewards(const std::vector<RewardEntry>& rewards)
    {
        EXPECT_FALSE(rewards.empty());
        for (const RewardEntry& reward : rewards) {
            Item(reward.product);
            EXPECT_GT(reward.num, 0) << reward.product;
        }
    }
    void Steps(const std::vector<RewardTierRow>& steps)
    {
        EXPECT_FALSE(steps.empty());
        std::int64_t before = 0;
        for (const RewardTierRow& step : steps) {
            EXPECT_GT(step.reach, std::exchange(before, step.reach));
            Rewards(step.reward);
        }
    }
};

TEST(PlayerTables, PayWhatExistsInRisingSteps)
{
    const szCurList tables = shippedTables();
    Unspeakable unspeakable{tables, {}};
    for (const auto& [month, days] : tables.prop_check.rows())
        for (const auto& [day, reward] : days)
            unspeakable.Rewards({reward});
    for (const auto& [type, goal] : tables.prop_daily.rows())
        unspeakable.Steps(goal.content);
    for (const auto& [week, goals] : tables.prop_daily_week.rows()) {
        EXPECT_EQ(goals.size(), 3u) << week; // a week stands for all three
        for (const auto& [type, goal] : goals)
            unspeakable.Steps(goal.content);
    }
    for (const auto& [id, task] : tables.prop_task.rows()) {
        unspeakable.Steps(task.content);
        EXPECT_THAT(task.description, HasSubstr("%")) << id;
    }
    for (const std::int32_t stages : {101, 102})
        for (const RewardTierRow& step : tables.prop_task.find(stages)->content)
            EXPECT_TRUE(tables.prop_stage.find(static_cast<std::int32_t>(step.reach / 100),
                                               static_cast<std::int32_t>(step.reach)))
                << step.reach;
    for (const auto& [id, extra] : tables.prop_shop_extra.rows())
        unspeakable.Rewards(extra.extra_item);
    EXPECT_THAT(unspeakable.ids, IsEmpty());
}

TEST(PlayerTables, MailsCarryWhatExists)
{
    const szCurList tables = shippedTables();
    Unspeakable unspeakable{tables, {}};
    std::int32_t mails = 0;
    const auto visit = [&](const auto& self, const records::json::value& value) -> void {
        const auto& members = value.as_object();
        if (!members.contains("title")) {
            for (const auto& [key, member] : members)
                self(self, member);
            return;
        }
        ++mails;
        EXPECT_FALSE(members.at("message").as_string().empty());
        unspeakable.Rewards(*records::fromValue<std::vector<RewardEntry>>(members.at("reward")));
    };
    for (const char* table : {"prop_mail_daily", "prop_mail_register", "prop_mail_reward"})
        visit(visit, *records::parse(shippedText(table)));
    EXPECT_GT(mails, 20);
    EXPECT_THAT(unspeakable.ids, IsEmpty());
}

TEST(PlayerTables, ChooseTheGoalsOfTheWeek)
{
    const szCurList tables = shippedTables();
    const auto paysTokens = [&](std::int32_t type, std::int32_t week) {
        const DailyRow* goal = DailyGoal(tables, type, week);
        for (const RewardTierRow& step : goal->content)
            for (const RewardEntry& reward : step.reward)
                if (reward.product == 3166)
                    return true;
        return false;
    };
    for (const std::int32_t type : {1, 2, 3}) {
        EXPECT_FALSE(paysTokens(type, 2702)) << type;
        EXPECT_TRUE(paysTokens(type, 2703)) << type;
    }
    for (const std::int32_t type : {0, 4})
        EXPECT_EQ(DailyGoal(tables, type, 2702), tables.prop_daily.find(type)) << type;
    EXPECT_EQ(DailyGoal(tables, 3, 2702)->content[3].reward[0].product, 2022);
    EXPECT_EQ(DailyGoal(tables, 5, 2702), nullptr);
}

TEST(PlayerTables, FollowTheirCurves)
{
    const szCurList tables = shippedTables();
    const Rows<std::int32_t>& experience = tables.prop_role_level.rows();
    for (const auto& [level, needed] : Rows<std::int32_t>{
             {0, 28}, {9, 100}, {10, 140}, {29, 900}, {30, 1070}, {59, 6000}, {60, 6200}, {99, 14000}, {100, -1}})
        EXPECT_EQ(experience.at(level), needed) << level;
    EXPECT_EQ(tables.prop_vitality_level.rows().at(37), 97);
    EXPECT_EQ(tables.prop_vip.rows().size(), 19u);
    EXPECT_EQ(tables.prop_check.find(1, 31)->num, 200000);
    EXPECT_EQ(tables.prop_check.rows().at(38).size(), 29u); // February 2024
}

TEST(ShopTable, SellsWhatExistsAndNeverAtALossToTheGame)
{
    const szCurList tables = shippedTables();
    Unspeakable unspeakable{tables, {}};
    for (const auto& [id, goods] : tables.prop_shop.rows()) {
        EXPECT_EQ(id, goods.goods_id);
        EXPECT_GT(goods.price, 0) << id;
        unspeakable.Item(goods.item_id);
        if (goods.currency != 9)
            unspeakable.Item(goods.currency);
        if (goods.currency == ENUM::OPEARTTYPE::LINGSHI) {
            EXPECT_GT(goods.price, tables.prop_item.find(goods.item_id)->price * goods.num) << id;
        }
        switch (goods.store_id) {
        case ENUM::SHOPTYPE::CHONGZHIHUODONG:
            EXPECT_TRUE(tables.prop_item_effect->giftBag.contains(goods.item_id)) << id;
            break;
        case ENUM::SHOPTYPE::XIANSHICHONGZHI:
        case ENUM::SHOPTYPE::YUANBAO_CHONGZHI:
            EXPECT_TRUE(tables.prop_shop_extra.find(id)) << id;
            break;
        case ENUM::SHOPTYPE::JINGJISHOP:
            EXPECT_EQ(goods.num, 3) << id; // the shop's question names three pieces
            break;
        }
    }
    EXPECT_THAT(unspeakable.ids, IsEmpty());
}

TEST(ShopTable, HasWhatTheTutorialAsksFor)
{
    const szCurList tables = shippedTables();
    const auto sells = [&](std::int32_t store, std::int32_t shop, const std::string& words) {
        for (const auto& [id, goods] : tables.prop_shop.rows()) {
            const ItemRow* item = tables.prop_item.find(goods.item_id);
            if (goods.store_id == store && (shop == 0 || goods.shop_id == shop) && item &&
                item->name.find(words) != std::string::npos)
                return goods.start_time.empty() && goods.vip_limit == 0;
        }
        return false;
    };
    using namespace ENUM;
    EXPECT_TRUE(sells(SHOPTYPE::XIANSHISHOP, SECONDSHOPTYPE::MATERIALSHOP, "上品灵石"));
    EXPECT_TRUE(sells(SHOPTYPE::QIYUNSHOP, SECONDSHOPTYPE::ITEMSHOP, "超凡金丹"));
    EXPECT_TRUE(sells(SHOPTYPE::CHONGZHIHUODONG, 0, "一元"));
    for (const char* sold : {"改名卡", "阴阳逆转丹"}) // the profile screen sends players here
        EXPECT_TRUE(sells(SHOPTYPE::XIANSHISHOP, SECONDSHOPTYPE::MATERIALSHOP, sold)) << sold;

    const std::vector<RewardTierRow>& charges = tables.prop_daily.find(REWARDTYPE::LEIJICHARGE)->content;
    EXPECT_EQ(charges[2].reach, 68);
    for (const RewardTierRow& step : {charges[0], charges[1]})
        for (const RewardEntry& reward : step.reward)
            EXPECT_THAT(std::to_string(reward.num), ::testing::Not(HasSubstr("68")));
}

TEST(HomelandTables, GrowAndMakeWhatExists)
{
    const szCurList tables = shippedTables();
    Unspeakable unspeakable{tables, {}};
    const FarmEffectTable& effect = *tables.prop_farm_effect;
    for (const auto& [kind, seeds] : effect.seeds) {
        for (const auto& [id, seed] : seeds) {
            unspeakable.Item(id);
            unspeakable.Item(seed.get_id);
            EXPECT_EQ(tables.prop_item.find(id)->type, ENUM::BAGTYPE::HOMELANDTYPE) << id; // else it is never offered
            EXPECT_TRUE(seed.farm_lv >= 1 && seed.farm_lv <= 4) << id;
        }
    }
    for (const auto& [kind, items] : effect.careItems)
        for (const CareItem& item : items)
            if (item.item_id != 0)
                unspeakable.Item(item.item_id);
    for (const auto& [rank, materials] : effect.materials)
        for (std::int32_t id = materials.range_id[0]; id <= materials.range_id[1]; ++id)
            unspeakable.Item(id);
    for (const auto& [id, recipe] : effect.recipes) {
        unspeakable.Item(recipe.processing_id);
        unspeakable.Rewards(recipe.formula);
    }
    for (const auto& [level, name] : tables.prop_farm->home.lv_name) {
        const auto& [item, fortune] = effect.upgrades.at(level).upgrade;
        const std::int32_t next = level % 10 == 5 ? level + 6 : level + 1;
        EXPECT_EQ(item.cost, level == 45 ? -1 : 3080 + next / 10) << name;
        EXPECT_EQ(fortune.num, level == 45 ? -1 : 5000 * (next / 10)) << name;
        if (level != 45)
            unspeakable.Item(item.cost);
    }
    EXPECT_THAT(unspeakable.ids, IsEmpty());
}

// Every word after "$" must be one that the screens fill in, else the player hears it.
TEST(HomelandTables, UseOnlyWordsThatAreFilledIn)
{
    const std::string cost = "suffix1 goodname1 suffix2 goodname2 suffix3 goodname3";
    const std::string plot = "farmname goodname num suffix nickname time";
    const std::map<std::string, std::string> growing{
        {"build._ask", cost},
        {"status2", "goodname time hp"},
        {"status3", "num suffix goodname"},
        {"status3_operating._success", "num suffix goodname"},
        {"Log_event1", "time"},
        {"Log_event2", "farmname1 farmname2 time"},
        {"Log_event3", "farmname goodname time"},
        {"Log_event[56]", "nickname farmname time"},
        {"Log_event7", "nickname farmname goodname time"},
        {"Log_event[89]", "nickname farmname time"},
        {"Log_event(4|10)", plot},
    };
    const std::map<std::string, std::string> mine{
        {"build._ask", cost},
        {"dengji0_status[24]", "nickname time"},
        {"status2", "nickname2 nickname time complaintPoint num"},
        {"status1_operating1_ask.", "nickname"},
        {"status3_operating1_success", "goodname suffix num num1 otherreward"},
        {"status3_operating2_success.", "goodname suffix num num1"},
        {"Log_event1", "time"},
        {"Log_event2", "veinname1 veinname2 time"},
        {"Log_event3", "veinname nickname time"},
        {"Log_event4", "goodname suffix veinname num num1 time"},
        {"Log_event5", "nickname veinname nickname1 time"},
        {"Log_event6", "nickname time"},
        {"Log_event7", "veinname nickname nickname2 time"},
        {"Log_event[89]", "goodname suffix nickname veinname num num1 time"},
        {"mailcontent", "nickname nickname1 time"},
        {"live_[12]", "nickname time"},
        {"live_8", "nickname"}, // without a time: one of its uses has none
    };
    const records::json::value file = *records::parse(shippedText("prop_farm"));
    for (const char* kind : {"1", "2", "3"}) {
        for (const auto& [key, text] : file.at(kind).at("prop").as_object()) {
            std::set<std::string> words;
            for (const auto& [pattern, filled] : *kind == '3' ? mine : growing) {
                std::istringstream list(std::regex_match(std::string(key), std::regex(pattern)) ? filled : "");
                words.insert(std::istream_iterator<std::string>(list), {});
            }
            const std::string spoken = records::print(text);
            const std::regex word("\\$([A-Za-z0-9]*)");
            for (std::sregex_iterator found(spoken.begin(), spoken.end(), word), end; found != end; ++found)
                EXPECT_TRUE(words.contains((*found)[1])) << kind << " " << key << ": " << (*found)[0];
        }
    }
}

} // namespace
