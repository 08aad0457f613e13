#include "client/src/external/MultiPlatform.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/Client.h"
#include "platform/scripted/Platform.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace std::chrono_literals;
using platform::Rules;

struct Phone {
    explicit Phone(Rules rules)
    {
        platform.follow(rules);
        platform.setOption("MachineId", "00000001");
        client.emplace(platform);
    }

    bool wasAsked(std::string_view operation)
    {
        return std::ranges::any_of(platform.journal().events(), [operation](const scripted::Event& event) {
            return event.lines.front().word == "ask" && event.lines.front().text.starts_with(operation);
        });
    }

    MultiPlatform& native() { return client->game().MultiPlatform; }

    scripted::Platform platform;
    std::optional<Client> client;
};

TEST(MultiPlatform, EveryOperationWorksWithoutAPhone)
{
    for (const auto& [rules, paid] : {std::pair{Rules::Windows, "pc端不支持充值"}, {Rules::Mac, "pay_true"}}) {
        Phone phone(rules);
        std::string result;
        phone.native().thirdPartyPay(0, "{}", [&result](const std::string& text) { result = text; });
        phone.platform.run(*phone.client, 2s);
        EXPECT_EQ(result, paid);
        EXPECT_EQ(phone.native().getMachineId(), "00000001");
        EXPECT_FALSE(phone.native().stopRecord());
        EXPECT_FALSE(phone.native().OpenOriginalView(OriginalView::WeChat, {}));
    }

    Phone windows(Rules::Windows);
    std::string answer;
    windows.native().OpenOriginalView(OriginalView::Login, [&answer](const std::string& text) { answer = text; });
    EXPECT_EQ(answer, R"({"action":"login","username":"13800000001","password":"123456"})");
}

TEST(MultiPlatform, APhoneIsAskedInItsOwnWay)
{
    Phone ios(Rules::Ios);
    ios.native().cancelRecord();
    EXPECT_TRUE(ios.wasAsked("stopRecord"));
    EXPECT_EQ(ios.native().getRecordpath(), "/phone");

    Phone android(Rules::Android);
    android.native().cancelRecord();
    EXPECT_TRUE(android.wasAsked("cancelRecord"));
    EXPECT_EQ(android.native().getMachineId(), platform::md5("phone"));
    android.platform.gives().set("getUUID", "false");
    EXPECT_EQ(android.native().getMachineId(), "00000001");
}

TEST(MultiPlatform, AQuestionOverATextGetsItsKeys)
{
    Phone mac(Rules::Mac);
    mac.native().OpenOriginalView(OriginalView::FreeText, {}, {.title = "昵称"});
    EXPECT_TRUE(mac.platform.window().takesText());
    ShowDialog(mac.client->game(), "是否重试？", {});
    EXPECT_FALSE(mac.platform.window().takesText());
}

} // namespace
