#include "base/src/app/appdf.h"

#include "platform/Http.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <algorithm>

appdf::appdf(Game& game) : scheduler(game.platform.clock()), game(game)
{
    ISTEST = game.platform.option("ISTEST") == "true";
    URL_LOGIN = game.platform.option("URL_LOGIN");
}

void appdf::startTimer(std::string_view name, std::function<void()> func, double time, const Node* node)
{
    if (isTimer(name))
        game.platform.log(fmt::format("timer {} starts anew", name));
    stopTimer(name);
    timers[std::string(name)] = {scheduler.repeat(time, std::move(func), node), node};
}

void appdf::stopTimer(std::string_view name)
{
    const auto found = timers.find(name);
    if (found == timers.end())
        return;
    scheduler.stop(found->second.handle);
    timers.erase(found);
}

bool appdf::isTimer(std::string_view name) const
{
    return timers.contains(name);
}

void appdf::stopAllTimer()
{
    for (auto timer = timers.begin(); timer != timers.end();) {
        if (timer->second.node) {
            ++timer;
            continue;
        }
        scheduler.stop(timer->second.handle);
        timer = timers.erase(timer);
    }
}

void appdf::stopTimerOf(std::string_view name, const Node& node)
{
    const auto found = timers.find(name);
    if (found != timers.end() && found->second.node == &node)
        stopTimer(name);
}

std::vector<std::string> appdf::split(std::string_view str, char flag)
{
    std::vector<std::string> pieces;
    std::size_t begin = 0;
    for (std::size_t end; (end = str.find(flag, begin)) != std::string_view::npos; begin = end + 1)
        pieces.emplace_back(str.substr(begin, end - begin));
    pieces.emplace_back(str.substr(begin));
    return pieces;
}

const ServerListEntry& appdf::getServerData(std::int32_t id) const
{
    const auto last = std::find_if(SERVER_LIST.rbegin(), SERVER_LIST.rend(),
                                   [id](const ServerListEntry& server) { return server.id == id; });
    return last == SERVER_LIST.rend() ? SERVER_LIST.front() : *last;
}

void appdf::onHttpRequest(const std::string& url, std::string_view methon, const std::string& params,
                          std::function<void(std::optional<std::string>)> callback)
{
    game.platform.log("onHttpJsionTable " + url); // the parameters may hold secrets
    platform::HttpRequest request;
    if (methon == "POST" || methon == "post") {
        request.method = platform::HttpMethod::Post;
        request.url = url;
        request.body = params;
    } else {
        request.url = params.empty() ? url : url + "?" + params;
        request.headers = {{"content-type", "application/text;charset=utf-8"}};
    }
    game.platform.http().start(std::move(request), [this, callback = std::move(callback)](platform::HttpReply reply) {
        std::optional<std::string> text;
        if (reply.status >= 200 && reply.status <= 206)
            text = std::move(reply.body);
        else
            game.platform.log(
                fmt::format("onJsionTable http fail readyState:4#status:{} {}", reply.status, reply.error));
        if (callback)
            callback(std::move(text));
    });
}

std::optional<std::string> appdf::readResource(std::string_view path) const
{
    std::optional<std::string> updated = game.platform.files().read(path);
    return updated ? updated : game.platform.files().readPackaged(path);
}
