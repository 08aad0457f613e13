#pragma once

#include "base/src/Game.h"
#include "base/src/records/Fields.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

struct SavedAccount {
    std::string accounts;
    std::int64_t time = 0; // of its last login
    FIELDS(accounts, time)
};

// The accounts that have logged in on this machine. Their names stand in the settings, their password digests in the
// machine's protected store, and there only as long as an account is remembered.
class SavedAccounts {
public:
    explicit SavedAccounts(Game& game) : game(game) { load(); }

    // A login has succeeded.
    void remember(const std::string& account, const std::string& digest);
    void forget(const std::string& account);
    void forgetAll(); // but for the last one
    void sortByTime();
    // Gives nothing when the protected store has lost it.
    void findDigest(const std::string& account, std::function<void(std::optional<std::string>)> found) const;

    const std::optional<SavedAccount>& last() const { return last_accounts; }
    const std::vector<SavedAccount>& others() const { return other_accounts; }

private:
    void load();
    void storeLast();
    void storeList();
    void dropDigest(const std::string& account); // unless it is still remembered

    Game& game;
    std::optional<SavedAccount> last_accounts;
    std::vector<SavedAccount> other_accounts;
};
