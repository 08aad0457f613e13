#include "practice/src/LoginService.h"

#include "base/src/records/Json.h"
#include "platform/common/PhoneNumber.h"
#include "practice/src/Random.h"

#include <fmt/format.h>

namespace practice {

namespace {

using records::json::object;
using records::json::value;

std::string field(const Request& request, const std::string& name)
{
    const auto found = request.query.find(name);
    return found == request.query.end() ? std::string() : found->second;
}

std::int32_t number(const Request& request, const std::string& name)
{
    return records::keyNumber<std::int32_t>(field(request, name)).value_or(0);
}

Answer reply(bool isGood, std::string_view message, value data = object())
{
    return {.body = records::print({{"code", isGood}, {"msg", message}, {"data", std::move(data)}})};
}

Answer refuse(std::string_view message)
{
    return reply(false, message);
}

} // namespace

std::optional<Answer> LoginService::answer(const Request& request)
{
    static const std::map<std::string_view, Answer (LoginService::*)(const Request&)> known{
        {"/game/Version", &LoginService::version},
        {"/game/SerList", &LoginService::servers},
        {"/game/Login", &LoginService::login},
        {"/game/Register", &LoginService::enrollPhone},
        {"/game/WeChat", &LoginService::weChat},
        {"/game/ModifyPwd", &LoginService::modifyPassword},
        {"/game/RestPassword", &LoginService::resetPassword},
        {"/game/RestAccount", &LoginService::renameAccount},
        {"/game/CreateRole", &LoginService::createRole},
        {"/game/SmsCode", &LoginService::sendSmsCode},
        {"/TransSmsCode", &LoginService::moveRole},
    };
    const auto found = known.find(request.path);
    if (found == known.end())
        return std::nullopt;
    Answer answer = (this->*found->second)(request);
    accounts.save();
    return answer;
}

Answer LoginService::version(const Request& request)
{
    return reply(true, "",
                 {{"downUrl", fmt::format("http://127.0.0.1:{}/update/", request.port)},
                  {"notice", "欢迎来到本机练习服务器。"},
                  {"iosUrl", ""},
                  {"verApp", field(request, "platform") == "ios" ? 7 : 70},
                  {"verRes", 777}});
}

Answer LoginService::servers(const Request&)
{
    return reply(true, "",
                 {{{"id", 1}, {"name", "昆仑"}, {"state", 2}},
                  {{"id", 2}, {"name", "蓬莱"}, {"state", 1}},
                  {{"id", 3}, {"name", "瑶池"}, {"state", 3}}});
}

// Without a role on the chosen server there is no address, and the client goes on to create one.
Answer LoginService::welcome(Account& account, std::int32_t server_id, std::uint16_t port)
{
    account.token = randomText();
    object data{{"account_id", account.account_id}, {"account_token", account.token}, {"birthday", account.birthday}};
    if (const Role* role = accounts.findRole(account.account_id, server_id)) {
        data["role_id"] = role->role_id;
        data["ip"] = "127.0.0.1";
        data["port"] = port;
    }
    return reply(true, "", std::move(data));
}

Answer LoginService::login(const Request& request)
{
    Account* account = accounts.find(field(request, "account"));
    if (!account)
        return refuse("账号不存在");
    if (!Accounts::isPassword(*account, field(request, "password")))
        return refuse("密码错误");
    return welcome(*account, number(request, "id"), request.port);
}

Answer LoginService::enrollPhone(const Request& request)
{
    if (!platform::isPhoneNumber(field(request, "account"), ""))
        return refuse("请输入正确的手机号");
    return enroll(request);
}

Answer LoginService::enroll(const Request& request)
{
    const std::string name = field(request, "account");
    if (name.empty() || accounts.find(name))
        return refuse("该账号已注册");
    Account& account = accounts.add(name, field(request, "password"));
    return welcome(account, number(request, "id"), request.port);
}

Answer LoginService::weChat(const Request& request)
{
    return accounts.find(field(request, "account")) ? login(request) : enroll(request);
}

Answer LoginService::modifyPassword(const Request& request)
{
    Account* account = accounts.find(field(request, "account"));
    if (!account)
        return refuse("账号不存在");
    if (!Accounts::isPassword(*account, field(request, "old_pwd")))
        return refuse("当前密码错误");
    Accounts::setPassword(*account, field(request, "new_pwd"));
    return reply(true, "密码修改成功");
}

Answer LoginService::resetPassword(const Request& request)
{
    Account* account = accounts.find(field(request, "account"));
    if (!account)
        return refuse("账号不存在");
    Accounts::setPassword(*account, field(request, "password"));
    return reply(true, "密码重置成功");
}

Answer LoginService::renameAccount(const Request& request)
{
    Account* account = accounts.find(field(request, "old_ac"));
    const std::string name = field(request, "new_ac");
    if (!account)
        return refuse("账号不存在");
    if (name.empty() || accounts.find(name))
        return refuse("新手机号已注册");
    account->name = name;
    return reply(true, "换绑成功");
}

Answer LoginService::createRole(const Request& request)
{
    Account* account = accounts.find(number(request, "account_id"));
    const std::int32_t server_id = number(request, "server_id");
    const std::string nickname = field(request, "role_name");
    if (!account)
        return refuse("账号不存在");
    if (accounts.findRole(account->account_id, server_id))
        return refuse("该账号在此区已有角色");
    if (accounts.findRole(nickname))
        return refuse("昵称已被使用");
    accounts.addRole({.account_id = account->account_id,
                      .server_id = server_id,
                      .nickname = nickname,
                      .gender = number(request, "role_sex")});
    return welcome(*account, server_id, request.port);
}

Answer LoginService::sendSmsCode(const Request& request)
{
    codes.send(field(request, "mobile"));
    return reply(true, "验证码已发送");
}

// Two phones confirm, one after the other, that their roles are exchanged or that the first one's role moves over.
Answer LoginService::moveRole(const Request& request)
{
    const auto result = [](bool isGood, std::string_view reason) {
        return Answer{.body = records::print({{"succeed", isGood}, {"code", reason}})};
    };
    const std::int32_t step = number(request, "status");
    const std::string mobile = field(request, step < 2 ? "mobile" : "mobile_o");
    const Account* account = accounts.find(mobile);
    if (!account)
        return result(false, "该手机号未注册过账号");
    if (step == 0 || step == 2) {
        codes.send(mobile);
        return result(true, "");
    }
    if (!codes.isRight(mobile, field(request, "sms_code")))
        return result(false, "验证码错误");
    if (step == 1)
        return result(true, "");

    const std::int32_t server_id = number(request, "server_id");
    const Account* first = accounts.find(field(request, "mobile"));
    Role* moving = first ? accounts.findRole(first->account_id, server_id) : nullptr;
    if (!moving || first == account)
        return result(false, "该手机号在此区没有角色");
    const std::int32_t role_id = moving->role_id;
    if (Role* other = accounts.findRole(account->account_id, server_id)) {
        if (field(request, "type") == "1")
            other->account_id = first->account_id;
        else
            accounts.removeRole(other->role_id);
    }
    accounts.findRole(role_id)->account_id = account->account_id;
    codes.forget(mobile);
    return result(true, "");
}

} // namespace practice
