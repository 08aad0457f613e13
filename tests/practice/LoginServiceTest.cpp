/*
 * Checks the login service through its web paths, with accounts kept in a file of a temporary
 * folder. One test starts the services twice on the same file to see what lasts; the other moves
 * roles between two accounts with codes that the service prints. Both read the text of the
 * replies, and the second also looks into the accounts.
 */
#include "practice/src/LoginService.h"
#include "tests/TestFolder.h"

#include <gtest/gtest.h>

namespace {

using namespace practice;

// One run of the services on the same file.
struct Services {
    // The service is built from the accounts and so is declared after them. Its callback holds
    // this object's address, so a Services must stay where it was built.
    explicit Services(const TestFolder& folder) : accounts(folder.path / "practice.json") {}

    std::string ask(const std::string& path, Query query)
    {
        return service.answer({.path = path, .query = std::move(query), .port = 7}).value().body;
    }

    // Replies mark success in two ways, by "code" or by "succeed", so both beginnings count.
    bool succeeds(const std::string& path, Query query)
    {
        const std::string reply = ask(path, std::move(query));
        return reply.starts_with(R"({"code":true)") || reply.starts_with(R"({"succeed":true)");
    }

    Accounts accounts;
    std::string printed;
    LoginService service{accounts, [this](std::string_view line) { printed = line; }};
};

TEST(LoginService, KeepsAccountsAndRoles)
{
    const TestFolder folder;
    {
        Services run(folder);
        EXPECT_FALSE(run.succeeds("/game/Login", {{"account", "13800000001"}, {"password", "d1"}, {"id", "1"}}));
        const std::string fresh =
            run.ask("/game/Register", {{"account", "13800000001"}, {"password", "d1"}, {"id", "1"}});
        // Without a role there is no server to go to, so the address is missing here. The reply to
        // CreateRole has it, with the port 7 that ask() passes in.
        EXPECT_EQ(fresh.find("\"ip\""), std::string::npos);
        EXPECT_NE(run.ask("/game/CreateRole", {{"account_id", "1"}, {"server_id", "1"}, {"role_name", "张三"}})
                      .find(R"("role_id":1,"ip":"127.0.0.1","port":7)"),
                  std::string::npos);
        EXPECT_TRUE(
            run.succeeds("/game/ModifyPwd", {{"account", "13800000001"}, {"old_pwd", "d1"}, {"new_pwd", "d2"}}));
    }
    // The first run has ended with its block, so this one knows only what the file kept, the new
    // password included.
    Services run(folder);
    EXPECT_FALSE(run.succeeds("/game/Login", {{"account", "13800000001"}, {"password", "d1"}, {"id", "1"}}));
    EXPECT_NE(run.ask("/game/Login", {{"account", "13800000001"}, {"password", "d2"}, {"id", "1"}}).find("\"ip\""),
              std::string::npos);
}

TEST(LoginService, MovesRolesWhenBothPhonesConfirm)
{
    const TestFolder folder;
    Services run(folder);
    for (const std::string phone : {"13800000001", "13800000002"})
        run.succeeds("/game/Register", {{"account", phone}, {"password", "d"}, {"id", "3"}});
    run.succeeds("/game/CreateRole", {{"account_id", "1"}, {"server_id", "3"}, {"role_name", "张三"}});
    run.succeeds("/game/CreateRole", {{"account_id", "2"}, {"server_id", "3"}, {"role_name", "李四"}});

    Query query{{"server_id", "3"}, {"mobile", "13800000001"}, {"mobile_o", "13800000002"}};
    const auto confirm = [&](const std::string& type) {
        query["type"] = type;
        for (const std::string status : {"0", "1", "2", "3"}) {
            query["status"] = status;
            query["sms_code"] = "wrong";
            // Statuses 0 and 2 succeed whatever the code is, while 1 and 3 need the right one.
            EXPECT_EQ(run.succeeds("/TransSmsCode", query), status == "0" || status == "2");
            // The code is the last six characters of the line printed last, so a line must have
            // been printed by now.
            query["sms_code"] = run.printed.substr(run.printed.size() - 6);
            EXPECT_TRUE(run.succeeds("/TransSmsCode", query));
        }
    };
    // Type 1 swaps the roles: account 1 gets 李四 and account 2 gets 张三. Type 0 then moves 李四 from
    // account 1 to account 2, where he replaces 张三, and leaves account 1 without a role.
    confirm("1");
    EXPECT_EQ(run.accounts.findRole(1, 3)->nickname, "李四");
    EXPECT_EQ(run.accounts.findRole(2, 3)->nickname, "张三");
    confirm("0");
    EXPECT_EQ(run.accounts.findRole(1, 3), nullptr);
    EXPECT_EQ(run.accounts.findRole(2, 3)->nickname, "李四");
}

} // namespace
