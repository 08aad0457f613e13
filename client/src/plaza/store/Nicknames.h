#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <deque>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

// What other players are called, as they wrote it and without banned words. The server is asked for each unknown one
// once in a session.
class Nicknames final : public StoreSubject {
public:
    explicit Nicknames(Store& store);

    void OnInitData() override;

    // Empty while the name is being fetched. Nobody at all is the system.
    enum class Form { Masked, AsWritten };
    std::string FindNameByRoleID(std::int32_t role_id, Form form = Form::Masked);
    // Calls back once the server has been asked about them all; at once when nobody is unknown.
    void getRoleNickName(const std::vector<std::int32_t>& role_ids, std::function<void()> callback);
    void Remember(std::int32_t role_id, const std::string& nickname) { NameItem[role_id] = nickname; }

private:
    struct Question {
        std::vector<std::int32_t> role_ids;
        std::function<void()> callback;
    };

    void ask(std::vector<std::int32_t> role_ids, std::function<void()> callback);
    void serve();

    std::map<std::int32_t, std::string> NameItem; // as they are written
    std::set<std::int32_t> NameSendItem;          // who has been asked for
    std::deque<Question> questions;               // that the server has not answered
};
