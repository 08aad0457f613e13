/*
 * Brings a connected client to the state just after login, so that tests can send further server
 * messages and look at what the store made of them. startSession() opens the connection and
 * prepares the store, login() then delivers loginReplies and lets the client run, and tell()
 * delivers one later message with a short run after it.
 */
#pragma once

#include "base/src/app/MyApp.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "tests/client/ConnectedClient.h"

#include <array>
#include <utility>

// A player whose session has just begun.
class StoreTest : public ConnectedClient {
protected:
    static constexpr std::array<std::pair<std::string_view, std::string_view>, 11> loginReplies{{
        {"s2c_role_hero[]", "[]"},
        {"s2c_role_bags[]", "[]"},
        {"s2c_role_info", R"({"role_id":1,"level":50,"vitality":50,"guide_id":33,"gender":1})"},
        {"s2c_daily_vita_state", "{}"},
        {"s2c_role_config", "{}"},
        {"s2c_xunxian_info", "{}"},
        {"s2c_single_dongtian_state", "{}"},
        {"s2c_check_state", R"({"month_id":1,"day_id":1})"},
        {"s2c_daily_state", "{}"},
        {"s2c_task_state[]", "[]"},
        {"s2c_mail_list[]", "[]"},
    }};

    void startSession()
    {
        open();
        store.OnInitData();
        store.OnSendEnterPlaza();
        store.LoadData();
    }
    void login()
    {
        startSession();
        for (const auto& [name, json] : loginReplies)
            receive(name, json);
        platform.run(client, 500ms);
        forget();
    }
    void tell(std::string_view name, std::string_view json)
    {
        receive(name, json);
        platform.run(client, 10ms);
    }

    // Members are initialised in the order of declaration, and both store and role are bound
    // through game, so game has to stay first.
    Game& game = client.game();
    DataCoreHandle& store = game.DataCoreHandle;
    GlobalUserItem& role = game.GlobalUserItem;
};

// He has logged in.
class LoggedInTest : public StoreTest {
protected:
    LoggedInTest() { login(); }
};
