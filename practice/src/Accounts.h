#pragma once

#include "base/src/records/Fields.h"
#include "practice/src/game/Progress.h"
#include "practice/src/game/Shared.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace practice {

// A player's role on one of the servers.
struct Role {
    std::int32_t role_id = 0;
    std::int32_t account_id = 0;
    std::int32_t server_id = 0;
    std::string nickname;
    std::int32_t gender = 1; // 1 male, 2 female
    Progress progress;       // none before he first enters the game
    FIELDS(role_id, account_id, server_id, nickname, gender, progress)
};

struct Account {
    static constexpr std::int32_t master = 1; // runs the game; the client's settings name it too

    std::int32_t account_id = 0;
    std::string name; // a phone number, an account name or a WeChat openid
    std::string salt;
    std::string password; // the client's digest, salted and hashed again
    std::string birthday;
    std::string token; // of the last login; not kept
    FIELDS(account_id, name, salt, password, birthday)
};

// The accounts and roles of the practice server, and what they share. All stands in one file, so that it can be stopped
// and started.
class Accounts {
public:
    explicit Accounts(std::filesystem::path file); // throws when the file is damaged
    void save();                                   // after every request; writes only what has changed

    Account* find(std::string_view name);
    Account* find(std::int32_t account_id);
    Account& add(std::string_view name, std::string_view digest);
    static bool isPassword(const Account& account, std::string_view digest);
    static void setPassword(Account& account, std::string_view digest);

    Role* findRole(std::int32_t role_id);
    Role* findRole(std::int32_t account_id, std::int32_t server_id);
    Role* findRole(std::string_view nickname);
    Role& addRole(Role role); // gives it its id
    void removeRole(std::int32_t role_id);

    std::vector<Role>& roles() { return kept.roles; }
    const std::vector<Account>& all() const { return kept.accounts; }
    Shared& shared() { return kept.shared; }

private:
    struct Kept {
        std::vector<Account> accounts;
        std::vector<Role> roles;
        std::int32_t lastRole = 0;
        Shared shared;
        FIELDS(accounts, roles, lastRole, shared)
    };

    std::filesystem::path file;
    Kept kept;
    std::string saved;
};

} // namespace practice
