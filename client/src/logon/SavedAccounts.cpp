#include "client/src/logon/SavedAccounts.h"

#include "base/src/records/Json.h"
#include "platform/Clock.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <algorithm>

namespace {

constexpr std::string_view lastKey = "last_accounts";
constexpr std::string_view listKey = "other_accounts";

// Earlier versions kept the digest in the record itself.
struct StoredAccount {
    std::string accounts;
    std::int64_t time = 0;
    std::string password;
    FIELDS(accounts, time, password)
};

auto isOf(const std::string& account)
{
    return [&account](const SavedAccount& saved) { return saved.accounts == account; };
}

} // namespace

void SavedAccounts::load()
{
    const platform::UserDefault& settings = game.platform.userDefault();
    bool hasDigests = false;
    const auto taken = [this, &hasDigests](const StoredAccount& stored) {
        if (!stored.password.empty()) {
            game.platform.secrets().store(stored.accounts, stored.password);
            hasDigests = true;
        }
        return SavedAccount{.accounts = stored.accounts, .time = stored.time};
    };
    last_accounts.reset();
    other_accounts.clear();
    const auto last = records::fromJson<StoredAccount>(settings.getString(lastKey));
    if (last && !last->accounts.empty())
        last_accounts = taken(*last);
    const auto others = records::fromJson<std::vector<StoredAccount>>(settings.getString(listKey));
    for (const StoredAccount& stored : others.value_or(std::vector<StoredAccount>()))
        other_accounts.push_back(taken(stored));
    if (hasDigests) {
        storeLast();
        storeList();
    }
}

void SavedAccounts::storeLast()
{
    if (last_accounts)
        game.platform.userDefault().setString(lastKey, records::toJson(*last_accounts));
    game.platform.userDefault().flush();
}

void SavedAccounts::storeList()
{
    game.platform.userDefault().setString(listKey, other_accounts.empty() ? "{}" : records::toJson(other_accounts));
    game.platform.userDefault().flush();
}

void SavedAccounts::remember(const std::string& account, const std::string& digest)
{
    constexpr std::size_t most = 10;
    const SavedAccount record{.accounts = account, .time = game.platform.clock().wall()};
    std::vector<std::string> replaced;
    if (last_accounts)
        replaced.push_back(last_accounts->accounts);
    const auto known = std::ranges::find_if(other_accounts, isOf(account));
    if (known != other_accounts.end()) {
        *known = record;
    } else {
        if (other_accounts.size() >= most) {
            replaced.push_back(other_accounts.back().accounts);
            other_accounts.pop_back();
        }
        other_accounts.push_back(record);
    }
    last_accounts = record;
    game.platform.secrets().store(account, digest);
    storeLast();
    storeList();
    for (const std::string& former : replaced)
        dropDigest(former);
}

void SavedAccounts::forget(const std::string& account)
{
    std::erase_if(other_accounts, isOf(account));
    storeList();
    dropDigest(account);
}

void SavedAccounts::forgetAll()
{
    const std::vector<SavedAccount> forgotten = std::exchange(other_accounts, {});
    storeList();
    for (const SavedAccount& saved : forgotten)
        dropDigest(saved.accounts);
}

void SavedAccounts::sortByTime()
{
    std::ranges::stable_sort(other_accounts, std::greater(), &SavedAccount::time);
}

void SavedAccounts::findDigest(const std::string& account, std::function<void(std::optional<std::string>)> found) const
{
    game.platform.secrets().lookup(account, std::move(found));
}

void SavedAccounts::dropDigest(const std::string& account)
{
    const bool isLast = last_accounts && last_accounts->accounts == account;
    if (!isLast && std::ranges::none_of(other_accounts, isOf(account)))
        game.platform.secrets().remove(account);
}
