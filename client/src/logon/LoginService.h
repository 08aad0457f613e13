#pragma once

#include "base/src/app/appdf.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Who has logged in, and where his role plays. Without `ip` he has no role on the chosen server yet.
struct LoginReply {
    std::int32_t account_id = 0;
    std::string account_token;
    std::int32_t role_id = 0;
    std::string ip; // empty while there is no role
    std::string port;
    std::string birthday;
    FIELDS(account_id, account_token, role_id, ip, port, birthday)
};

struct ServiceReply {
    std::optional<bool> code; // false is a refusal, and `msg` its reason
    std::string msg;
    std::optional<LoginReply> data;
    FIELDS(code, msg, data)
};

// One step of moving a role between two phones: a code is sent to a phone, or checked.
struct TransSmsCode {
    enum class Step { SendFirst = 0, CheckFirst = 1, SendSecond = 2, CheckSecond = 3 };
    enum class Type { Transfer = 0, Exchange = 1 };

    Step status = Step::SendFirst;
    Type type = Type::Transfer;
    std::int32_t server_id = 0;
    std::string mobile;   // the first phone
    std::string mobile_o; // the second one
    std::string sms_code;
};

struct TransSmsCodeReply {
    bool succeed = false;
    std::string code; // why not
    FIELDS(succeed, code)
};

// Eleven digits that begin as a mobile number does.
bool CheckIsMobile(std::string_view text);

// The services that know the accounts. Passwords reach them as digests only. A request that brings no usable reply
// answers with nothing.
class LoginService {
public:
    using Answer = std::function<void(const std::optional<ServiceReply>&)>;

    explicit LoginService(Game& game) : game(game) {}

    void SerList(std::string_view platform, std::function<void(std::vector<ServerListEntry>)> answer);
    void Login(const std::string& account, const std::string& digest, Answer answer);
    void Register(const std::string& account, const std::string& digest, Answer answer);
    void WeChat(const std::string& openid, const std::string& digest, Answer answer);
    void ModifyPwd(const std::string& account, const std::string& oldDigest, const std::string& newDigest,
                   Answer answer);
    void RestPassword(const std::string& account, const std::string& digest, Answer answer);
    void RestAccount(const std::string& oldAccount, const std::string& newAccount, Answer answer);
    void CreateRole(const std::string& role_name, std::int32_t role_sex, Answer answer);
    void TransSmsCode(const ::TransSmsCode& step, std::function<void(const std::optional<TransSmsCodeReply>&)> answer);

private:
    void enter(std::string_view path, const std::string& account, const std::string& digest, Answer answer);
    void ask(std::string_view path, const std::string& query, Answer answer);

    Game& game;
};
