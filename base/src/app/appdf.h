#pragma once

#include "base/src/Game.h"
#include "base/src/app/Scheduler.h"
#include "base/src/packages/mvc/Node.h"
#include "base/src/records/Fields.h"

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class ViewBase;

// A game server that the player can choose.
struct ServerListEntry {
    std::int32_t id = 0;
    std::string name;
    std::int32_t state = 0;
    FIELDS(id, name, state)
};

// The build's constants, the named timers, and what every module needs without any set-up.
struct appdf {
    explicit appdf(Game& game);

    static constexpr std::string_view RELEASE_TIME = "231117";
    static constexpr std::string_view BUNDLE_ID = "com.qorvane.zhuolan";
    static constexpr std::string_view CHATPERPATH_RES = "sound/Battle/Preface_";
    static constexpr std::string_view STAGEBEGINPATH_RES = "sound/Battle/Stage_Begin_";
    static constexpr std::string_view STAGEENDPATH_RES = "sound/Battle/Stage_End_";
    static constexpr int BASE_C_VERSION = 70;
    static constexpr int BASE_C_VERSION_IOS = 7;
    static constexpr int BASE_C_RESVERSION = 777;
    static constexpr bool isYingYongBao = false;

    double WIDTH = 750;
    double HEIGHT = 1334;
    double scale = 1;    // pixels for each design unit
    bool ISTEST = false; // a build for testers, with texts and commands of its own
    bool USE_TEAM = true;
    bool USE_IDCARD = false; // minors may play and pay only as the law allows
    std::string URL_LOGIN;
    std::vector<ServerListEntry> SERVER_LIST{{.id = 1, .name = "未知服务", .state = 3}};

    // Timers by name, in one name space. With a node the timer is bound to it and ends when it leaves the scene; its
    // name stays known until it is stopped or started again.
    void startTimer(std::string_view name, std::function<void()> func, double time, const Node* node = nullptr);
    void stopTimer(std::string_view name);
    bool isTimer(std::string_view name) const;
    void stopAllTimer(); // the bound ones go on
    void stopTimerOf(std::string_view name, const Node& node);

    static std::vector<std::string> split(std::string_view str, char flag);
    const ServerListEntry& getServerData(std::int32_t id) const;

    // Sends a request; the reply's text comes back when its status is from 200 to 206, else nothing. HttpJson.h
    // decodes it.
    void onHttpRequest(const std::string& url, std::string_view methon, const std::string& params,
                       std::function<void(std::optional<std::string>)> callback);

    // The text of a resource: an updated copy in the writable folder comes before the one that came with the program.
    std::optional<std::string> readResource(std::string_view path) const;

    // Who hears the player: the layer that has entered last, and once it has left, the topmost one.
    Layer* hearingLayer() const { return hearing.get(); } // null while nobody hears
    void letHear(Layer& layer);
    void letTopmostHear(); // unless somebody hears still
    std::vector<ViewBase*> GetAllBaseView();
    // The view whose wait covers the one that would hear: itself, or a view below it that began to wait later.
    ViewBase* waitingView();

    Scheduler scheduler;
    NodePointer<Layer> hearing;

private:
    struct NamedTimer {
        Scheduler::Handle handle;
        const Node* node = nullptr; // only compared
    };

    Game& game;
    std::map<std::string, NamedTimer, std::less<>> timers;
};
