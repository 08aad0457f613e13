#pragma once

#include "platform/Storage.h"

#include <map>

namespace scripted {

class Journal;

// Settings that outlive the client, and are written down when they change.
class UserDefault final : public platform::UserDefault {
public:
    explicit UserDefault(Journal& journal) : journal(journal) {}

    std::int64_t getInteger(std::string_view key, std::int64_t otherwise) const override;
    std::string getString(std::string_view key, std::string_view otherwise) const override;
    void setInteger(std::string_view key, std::int64_t value) override { setString(key, std::to_string(value)); }
    void setString(std::string_view key, std::string_view value) override;
    void flush() override {}

    // What was stored before the client started.
    void put(std::string_view key, std::string_view value) { values.insert_or_assign(std::string(key), value); }

private:
    Journal& journal;
    std::map<std::string, std::string, std::less<>> values;
};

// Password digests, of which nothing is ever written down.
class Secrets final : public platform::Secrets {
public:
    void store(const std::string& account, const std::string& secret) override { secrets[account] = secret; }
    void lookup(const std::string& account, std::function<void(std::optional<std::string>)> found) override;
    void remove(const std::string& account) override { secrets.erase(account); }

    void answerLookups();
    void endProgram() { lookups.clear(); }

private:
    std::map<std::string, std::string> secrets;
    std::vector<std::pair<std::string, std::function<void(std::optional<std::string>)>>> lookups;
};

} // namespace scripted
