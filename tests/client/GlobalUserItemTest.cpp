#include "client/src/plaza/store/GlobalUserItem.h"
#include "base/src/app/appdf.h"
#include "client/src/Client.h"
#include "client/src/plaza/store/AccountRights.h"
#include "platform/scripted/Platform.h"

#include <gtest/gtest.h>

#include <chrono>

namespace {

using namespace std::chrono;

constexpr std::int32_t chinaZone = 8 * 3600;

std::int64_t china(year_month_day date, minutes time)
{
    return (sys_days(date).time_since_epoch() + time).count() * 60 - chinaZone;
}

class GlobalUserItemTest : public testing::Test {
protected:
    void at(year_month_day date, minutes time) { platform.clock().set(china(date, time), chinaZone); }

    scripted::Platform platform;
    Client client{platform};
    GlobalUserItem& user = client.game().GlobalUserItem;
};

TEST_F(GlobalUserItemTest, MinorsPlayAndPayAsTheLawAllows)
{
    user.birthday = "2005-06-15";
    at(2023y / 6 / 14, 12h);
    EXPECT_EQ(user.getAge(), 17);
    EXPECT_TRUE(user.canPlay() && user.canPay(1000)) << "the rules are off";

    client.game().appdf.USE_IDCARD = true;
    struct Visit {
        year_month_day date;
        minutes time;
        bool isOpen;
    };
    for (const Visit& visit : {Visit{2023y / 6 / 14, 20h + 30min, true}, Visit{2023y / 6 / 12, 20h + 30min, false},
                               Visit{2023y / 6 / 9, 22h, false}, Visit{2023y / 6 / 11, 21h + 59min, true}}) {
        at(visit.date, visit.time);
        EXPECT_EQ(user.canPlay(), visit.isOpen) << visit.time.count();
    }

    at(2023y / 6 / 15, 12h);
    EXPECT_EQ(user.getAge(), 18);
    EXPECT_TRUE(user.canPlay());
    struct Payment {
        const char* birthday;
        double most;
    };
    for (const Payment& payment : {Payment{"2008-01-01", 49}, Payment{"2006-01-01", 99}, Payment{"2016-01-01", -1},
                                   Payment{"2005-06-15", 1e9}, Payment{"2005-06", -1}}) {
        user.birthday = payment.birthday;
        EXPECT_TRUE(payment.most < 0 || user.canPay(payment.most)) << payment.birthday;
        EXPECT_FALSE(payment.most < 1e9 && user.canPay(payment.most + 1)) << payment.birthday;
    }
}

TEST_F(GlobalUserItemTest, TheChosenServerIsTheLastOfItsNumberOrTheFirst)
{
    client.game().appdf.SERVER_LIST = {{.id = 4, .name = "昆仑"}, {.id = 5, .name = "蓬莱"}, {.id = 5, .name = "瑶池"}};
    user.setServerData(5);
    EXPECT_EQ(user.server_name, "瑶池");
    user.setServerData(6);
    EXPECT_EQ(user.server_id, 4);
}

TEST_F(GlobalUserItemTest, HasTheRightsThatTheDeploymentGivesHisAccount)
{
    platform.setOption("ChatModerators", "12, 345,6");
    for (const auto& [account, mayBan] : {std::pair(12, true), {345, true}, {6, true}, {34, false}, {0, false}}) {
        user.account_id = account;
        EXPECT_EQ(HasRight(client.game(), AccountRight::BanFromChat), mayBan) << account;
        EXPECT_FALSE(HasRight(client.game(), AccountRight::ManageWar));
    }
}

} // namespace
