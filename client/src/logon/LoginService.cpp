#include "client/src/logon/LoginService.h"

#include "base/src/app/HttpJson.h"
#include "base/src/app/Url.h"
#include "client/src/external/MultiPlatform.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/Clock.h"

#include <fmt/format.h>

namespace {

struct ServerListReply {
    bool code = false;
    std::vector<ServerListEntry> data;
    FIELDS(code, data)
};

// What players have typed is encoded; letters, digits and digests look the same either way.
std::string queryOf(std::initializer_list<std::pair<std::string_view, std::string>> fields)
{
    std::string query;
    for (const auto& [name, value] : fields)
        query += fmt::format("{}{}={}", query.empty() ? "" : "&", name, percentEncoded(value));
    return query;
}

// The service wants names as a form would send them.
std::string roleName(std::string_view name)
{
    std::string encoded = percentEncoded(name, ".- ");
    std::ranges::replace(encoded, ' ', '+');
    return encoded;
}

} // namespace

bool CheckIsMobile(std::string_view text)
{
    constexpr std::size_t length = 11;
    return text.size() == length && text.find_first_not_of("0123456789") == std::string_view::npos && text[0] == '1' &&
           std::string_view("34578").find(text[1]) != std::string_view::npos;
}

void LoginService::ask(std::string_view path, const std::string& query, Answer answer)
{
    onHttpJsionTable<ServiceReply>(game, game.appdf.URL_LOGIN + std::string(path), "GET", query,
                                   [answer = std::move(answer)](const std::optional<ServiceReply>& reply,
                                                                const std::optional<std::string>&) { answer(reply); });
}

void LoginService::SerList(std::string_view platform, std::function<void(std::vector<ServerListEntry>)> answer)
{
    onHttpJsionTable<ServerListReply>(
        game, game.appdf.URL_LOGIN + "/SerList", "GET",
        fmt::format("&time={}&platform={}&bundleid={}", game.platform.clock().wall(), platform, appdf::BUNDLE_ID),
        [answer = std::move(answer)](std::optional<ServerListReply> reply, const std::optional<std::string>&) {
            answer(reply && reply->code ? std::move(reply->data) : std::vector<ServerListEntry>());
        });
}

void LoginService::enter(std::string_view path, const std::string& account, const std::string& digest, Answer answer)
{
    ask(path,
        queryOf({{"id", std::to_string(game.GlobalUserItem.server_id)},
                 {"bundleid", std::string(appdf::BUNDLE_ID)},
                 {"account", account},
                 {"password", digest},
                 {"mac", game.MultiPlatform.getMachineId()}}),
        std::move(answer));
}

void LoginService::Login(const std::string& account, const std::string& digest, Answer answer)
{
    enter("/Login", account, digest, std::move(answer));
}

void LoginService::Register(const std::string& account, const std::string& digest, Answer answer)
{
    enter("/Register", account, digest, std::move(answer));
}

void LoginService::WeChat(const std::string& openid, const std::string& digest, Answer answer)
{
    enter("/WeChat", openid, digest, std::move(answer));
}

void LoginService::ModifyPwd(const std::string& account, const std::string& oldDigest, const std::string& newDigest,
                             Answer answer)
{
    ask("/ModifyPwd",
        queryOf({{"account", account},
                 {"old_pwd", oldDigest},
                 {"new_pwd", newDigest},
                 {"mac", game.MultiPlatform.getMachineId()}}),
        std::move(answer));
}

void LoginService::RestPassword(const std::string& account, const std::string& digest, Answer answer)
{
    ask("/RestPassword",
        queryOf({{"account", account}, {"password", digest}, {"mac", game.MultiPlatform.getMachineId()}}),
        std::move(answer));
}

void LoginService::RestAccount(const std::string& oldAccount, const std::string& newAccount, Answer answer)
{
    ask("/RestAccount",
        queryOf({{"old_ac", oldAccount}, {"new_ac", newAccount}, {"mac", game.MultiPlatform.getMachineId()}}),
        std::move(answer));
}

void LoginService::CreateRole(const std::string& role_name, std::int32_t role_sex, Answer answer)
{
    ask("/CreateRole",
        fmt::format("server_id={}&account_id={}&role_name={}&role_sex={}&time={}", game.GlobalUserItem.server_id,
                    game.GlobalUserItem.account_id, roleName(role_name), role_sex, game.platform.clock().wall()),
        std::move(answer));
}

void LoginService::TransSmsCode(const ::TransSmsCode& step,
                                std::function<void(const std::optional<TransSmsCodeReply>&)> answer)
{
    using Step = ::TransSmsCode::Step;
    std::string query = fmt::format("&time={}&server_id={}&type={}", game.GlobalUserItem.start_time_code,
                                    step.server_id, static_cast<int>(step.type));
    if (step.status == Step::SendSecond || step.status == Step::CheckSecond)
        query += "&mobile_o=" + percentEncoded(step.mobile_o);
    query += "&mobile=" + percentEncoded(step.mobile);
    const std::string status = fmt::format("&status={}", static_cast<int>(step.status));
    const std::string code = "&sms_code=" + percentEncoded(step.sms_code);
    if (step.status == Step::CheckFirst)
        query += status + code;
    else if (step.status == Step::CheckSecond)
        query += code + status;
    else
        query += status;
    onHttpJsionTable<TransSmsCodeReply>(
        game, game.platform.option("URL_LOGIN_cs") + "/TransSmsCode", "GET", query,
        [answer = std::move(answer)](const std::optional<TransSmsCodeReply>& reply, const std::optional<std::string>&) {
            answer(reply);
        });
}
