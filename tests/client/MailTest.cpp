#include "client/src/network/messages/Mail.h"
#include "client/src/plaza/store/MailDataHandle.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class MailTest : public LoggedInTest {
protected:
    static std::vector<std::string> titles(const std::vector<MailRecord>& mails)
    {
        std::vector<std::string> all;
        for (const MailRecord& mail : mails)
            all.push_back(mail.title);
        return all;
    }

    MailDataHandle& mails = store.MailData;
};

TEST_F(MailTest, KeepsTheListsThroughEveryChange)
{
    store.OSTimes = 1000000;
    tell("s2c_mail_list[]", R"([
        {"is_global":0,"mail_id":7,"start_time":10,"end_time":1090000,"title":"own"},
        {"is_global":1,"mail_id":7,"start_time":20,"end_time":1000000000,"title":"global"},
        {"is_global":0,"mail_id":8,"state":1,"start_time":30,"title":"read"},
        {"is_global":0,"mail_id":9,"state":3,"title":"deleted"}])");
    EXPECT_THAT(titles(mails.UnReadMailItems), ElementsAre("global", "own")) << "one number, two mails";
    EXPECT_EQ(mails.UnReadMailItems[0].description, "global，有效期：永久");
    EXPECT_EQ(mails.UnReadMailItems[1].description, "own，有效期：1天");

    mails.onUpdateMail({.mail_id = 7, .state = 1, .message = "text", .reward = {{.item_id = 5, .num = 10}}});
    EXPECT_THAT(titles(mails.UnReadMailItems), ElementsAre("global"));
    EXPECT_THAT(titles(mails.ReadMailItems), ElementsAre("read", "own"));
    EXPECT_EQ(mails.onGetMailByID({0, 7})->message, "text");
    EXPECT_EQ(mails.onGetMailByID({0, 7})->RewardString, "10仙石，");
    mails.onUpdateMail(s2c_update_mail{.mail_id = 7, .state = 2});
    EXPECT_EQ(mails.onGetMailByID({0, 7})->message, "text");
    mails.onUpdateMail(s2c_update_mail{.mail_id = 7, .state = 4});
    EXPECT_EQ(mails.onGetMailByID({0, 7}), nullptr);

    tell("s2c_mail_list", R"({"is_global":2})");
    EXPECT_THAT(mails.UnReadMailItems, IsEmpty());
    EXPECT_THAT(mails.ReadMailItems, IsEmpty());
}

} // namespace
