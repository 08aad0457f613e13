#pragma once

#include "platform/Storage.h"
#include "platform/desktop/Log.h"

#include <deque>
#include <map>
#include <memory>

namespace platform {

// Password digests in the desktop's keyring. Where there is none, the player types his password at each start.
class SecretService final : public Secrets {
public:
    using Found = std::function<void(std::optional<std::string>)>;

    explicit SecretService(Log log);
    ~SecretService() override;

    void store(const std::string& account, const std::string& secret) override;
    void lookup(const std::string& account, Found found) override;
    void remove(const std::string& account) override;
    void poll(); // once a frame

private:
    struct Keyring;

    // What this run has stored or removed; it holds whatever the keyring says.
    std::map<std::string, std::optional<std::string>> known;
    std::deque<std::function<void()>> answers;
    std::shared_ptr<Keyring> keyring;
};

} // namespace platform
