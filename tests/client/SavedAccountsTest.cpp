#include "client/src/logon/SavedAccounts.h"
#include "client/src/Client.h"
#include "platform/scripted/Platform.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using namespace std::chrono_literals;

class SavedAccountsTest : public testing::Test {
protected:
    void logIn(SavedAccounts& accounts, const std::string& account)
    {
        platform.run(client, 1s);
        accounts.remember(account, "digest of " + account);
    }

    std::vector<std::string> names() { return namesOf(SavedAccounts(client.game())); }
    static std::vector<std::string> namesOf(const SavedAccounts& accounts)
    {
        std::vector<std::string> result;
        for (const SavedAccount& saved : accounts.others())
            result.push_back(saved.accounts);
        return result;
    }

    std::string digestOf(const std::string& account)
    {
        std::string result;
        SavedAccounts(client.game()).findDigest(account, [&result](const std::optional<std::string>& digest) {
            result = digest.value_or("none");
        });
        platform.run(client, 10ms);
        return result;
    }

    scripted::Platform platform;
    Client client{platform};
};

TEST_F(SavedAccountsTest, TheEleventhTakesThePlaceOfTheOneAtTheEnd)
{
    SavedAccounts accounts(client.game());
    for (const char* account : {"a", "b", "c", "d", "e", "f", "g", "h", "i", "j", "b", "k"})
        logIn(accounts, account);
    EXPECT_THAT(names(), testing::ElementsAre("a", "b", "c", "d", "e", "f", "g", "h", "i", "k"));
    EXPECT_EQ(digestOf("j"), "none");

    accounts.sortByTime(); // as the menu of accounts does
    logIn(accounts, "l");
    EXPECT_THAT(names(), testing::ElementsAre("k", "b", "i", "h", "g", "f", "e", "d", "c", "l"));
    EXPECT_EQ(digestOf("a"), "none");
    EXPECT_EQ(digestOf("k"), "digest of k");
}

TEST_F(SavedAccountsTest, TheLastAccountOutlivesTheList)
{
    SavedAccounts accounts(client.game());
    logIn(accounts, "a");
    logIn(accounts, "b");
    accounts.forgetAll();
    EXPECT_THAT(names(), testing::IsEmpty());
    EXPECT_EQ(SavedAccounts(client.game()).last()->accounts, "b");
    EXPECT_EQ(digestOf("a"), "none");
    EXPECT_EQ(digestOf("b"), "digest of b");
    logIn(accounts, "c");
    EXPECT_EQ(digestOf("b"), "none");
}

} // namespace
