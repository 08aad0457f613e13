#include "practice/src/Accounts.h"

#include "base/src/records/Json.h"
#include "platform/common/WholeFile.h"
#include "practice/src/Random.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <algorithm>
#include <stdexcept>

namespace practice {

namespace {

std::string hash(const std::string& salt, std::string_view digest)
{
    constexpr int rounds = 100'000;
    std::array<unsigned char, 32> key{};
    PKCS5_PBKDF2_HMAC(digest.data(), static_cast<int>(digest.size()),
                      reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()), rounds,
                      EVP_sha256(), static_cast<int>(key.size()), key.data());
    return hexadecimal(key);
}

template <class List, class Value, class Member>
auto* findBy(List& list, const Value& value, Member member)
{
    const auto found = std::ranges::find(list, value, member);
    return found == list.end() ? nullptr : &*found;
}

} // namespace

Accounts::Accounts(std::filesystem::path file) : file(std::move(file))
{
    const std::optional<std::string> text = platform::readWhole(this->file);
    if (!text)
        return;
    std::optional<Kept> read = records::fromJson<Kept>(*text);
    if (!read)
        throw std::runtime_error(fmt::format("{} is damaged; move it away to begin anew", this->file.string()));
    kept = std::move(*read);
}

void Accounts::save()
{
    std::string text = records::toJson(kept);
    if (text == saved)
        return;
    if (!platform::writeWhole(file, text))
        throw std::runtime_error(fmt::format("{} cannot be written", file.string()));
    saved = std::move(text);
}

Account* Accounts::find(std::string_view name)
{
    return findBy(kept.accounts, name, &Account::name);
}

Account* Accounts::find(std::int32_t account_id)
{
    return findBy(kept.accounts, account_id, &Account::account_id);
}

Account& Accounts::add(std::string_view name, std::string_view digest)
{
    Account account{.account_id = static_cast<std::int32_t>(kept.accounts.size()) + 1, .name = std::string(name)};
    setPassword(account, digest);
    return kept.accounts.emplace_back(std::move(account));
}

bool Accounts::isPassword(const Account& account, std::string_view digest)
{
    return hash(account.salt, digest) == account.password;
}

void Accounts::setPassword(Account& account, std::string_view digest)
{
    account.salt = randomText();
    account.password = hash(account.salt, digest);
}

Role* Accounts::findRole(std::int32_t role_id)
{
    return findBy(kept.roles, role_id, &Role::role_id);
}

Role* Accounts::findRole(std::int32_t account_id, std::int32_t server_id)
{
    const auto found = std::ranges::find_if(
        kept.roles, [&](const Role& role) { return role.account_id == account_id && role.server_id == server_id; });
    return found == kept.roles.end() ? nullptr : &*found;
}

Role* Accounts::findRole(std::string_view nickname)
{
    return findBy(kept.roles, nickname, &Role::nickname);
}

Role& Accounts::addRole(Role role)
{
    role.role_id = ++kept.lastRole;
    return kept.roles.emplace_back(std::move(role));
}

void Accounts::removeRole(std::int32_t role_id)
{
    std::erase_if(kept.roles, [role_id](const Role& role) { return role.role_id == role_id; });
}

} // namespace practice
