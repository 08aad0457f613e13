#pragma once

#include "base/src/app/appdf.h"
#include "base/src/records/Json.h"
#include "platform/Platform.h"

// Sends a request and decodes the reply into a record. The callback gets the record, or nothing when the request
// failed or its reply is no such JSON, and the reply's text, or nothing when the request failed.
template <class Reply, class Callback>
void onHttpJsionTable(Game& game, const std::string& url, std::string_view methon, const std::string& params,
                      Callback callback)
{
    game.appdf.onHttpRequest(url, methon, params,
                             [&game, callback = std::move(callback)](std::optional<std::string> text) {
                                 std::optional<Reply> reply;
                                 if (text && !(reply = records::fromJson<Reply>(*text)))
                                     game.platform.log("onJsionTable json decode fail");
                                 callback(std::move(reply), std::move(text));
                             });
}
