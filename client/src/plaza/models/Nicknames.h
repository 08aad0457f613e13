#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

// What other players are called. The server is asked for each unknown one once in a session.
class Nicknames final : public StoreSubject {
public:
    explicit Nicknames(Store& store);

    void OnInitData() override;

    // Empty while the name is being fetched. Nobody at all is the system.
    std::string FindNameByRoleID(std::int32_t role_id);
    // Calls back once the server has answered for all of them; at once when nobody is unknown.
    void getRoleNickName(const std::vector<std::int32_t>& role_ids, std::function<void()> callback);
    void Remember(std::int32_t role_id, const std::string& nickname) { NameItem[role_id] = nickname; }

private:
    struct Waiting {
        std::set<std::int32_t> role_ids;
        std::function<void()> callback;
    };

    void Ask(const std::vector<std::int32_t>& role_ids);

    std::map<std::int32_t, std::string> NameItem;
    std::set<std::int32_t> NameSendItem; // who has been asked for
    std::vector<Waiting> waiting;
};
