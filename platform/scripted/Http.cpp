#include "platform/scripted/Http.h"

#include "platform/scripted/Files.h"
#include "platform/scripted/Journal.h"
#include "platform/scripted/Text.h"

#include <fmt/format.h>

#include <algorithm>

namespace scripted {

void Http::start(platform::HttpRequest request, Done done, Progress progress)
{
    const std::string body =
        request.uploadPath.empty() ? request.body : fmt::format("{}={}", request.uploadField, request.uploadPath);
    const std::string_view method = request.method == platform::HttpMethod::Post ? "POST" : "GET";
    journal.add("http", fmt::format("{} {} {}", method, request.url, body));
    open.push_back({std::move(request), std::move(done), std::move(progress)});
}

std::list<Http::Open>::iterator Http::find(std::string_view url)
{
    return std::ranges::find_if(open, [url](const Open& one) { return fits(one.request.url, url, End::MayFollow); });
}

bool Http::answer(std::string_view url, platform::HttpReply reply)
{
    const auto found = find(url);
    if (found == open.end())
        return false;
    const Open answered = std::move(*found);
    open.erase(found);
    const std::string& savePath = answered.request.savePath;
    const bool hasFile = reply.status >= 200 && reply.status < 300 && !savePath.empty();
    if (hasFile && savePath.starts_with('/'))
        journal.add("write", savePath);
    else if (hasFile && !files.write(savePath, std::exchange(reply.body, {})))
        reply = {.error = "cannot write " + savePath};
    if (answered.done)
        answered.done(std::move(reply));
    return true;
}

bool Http::progress(std::string_view url, int percent)
{
    const auto found = find(url);
    if (found == open.end())
        return false;
    if (const Progress progress = found->progress)
        progress(percent);
    return true;
}

} // namespace scripted
