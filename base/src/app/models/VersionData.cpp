#include "base/src/app/models/VersionData.h"

#include "base/src/app/HttpJson.h"
#include "platform/Clock.h"

#include <fmt/format.h>

namespace {

struct VersionReply {
    struct Data {
        std::string downUrl;
        records::json::value notice;
        records::json::value iosUrl;
        std::optional<std::int32_t> verApp;
        std::optional<std::int32_t> verRes;
        FIELDS(downUrl, notice, iosUrl, verApp, verRes)
    };

    bool code = false;
    Data data;
    FIELDS(code, data)
};

// A number here is no text that could be spoken or opened.
std::string textOnly(const records::json::value& value)
{
    return value.is_string() ? records::toText(value).value() : std::string();
}

} // namespace

void askVersion(Game& game, std::string_view platform, std::function<void(std::optional<VersionData>)> callback)
{
    onHttpJsionTable<VersionReply>(
        game, game.appdf.URL_LOGIN + "/Version", "GET",
        fmt::format("&time={}&platform={}", game.platform.clock().wall(), platform),
        [callback = std::move(callback)](const std::optional<VersionReply>& reply, const std::optional<std::string>&) {
            if (!reply || !reply->code)
                return callback(std::nullopt);
            const VersionReply::Data& data = reply->data;
            callback(VersionData{.downUrl = data.downUrl,
                                 .notice = textOnly(data.notice),
                                 .iosUrl = textOnly(data.iosUrl),
                                 .verApp = data.verApp,
                                 .verRes = data.verRes});
        });
}
