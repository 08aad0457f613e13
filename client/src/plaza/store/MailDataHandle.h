#pragma once

#include "client/src/network/messages/Mail.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

// The server numbers global mails and the player's own ones each for themselves.
struct MailId {
    std::int32_t IsGlobal = 0;
    std::int32_t ID = 0;
    bool operator==(const MailId&) const = default;
    std::int64_t key() const { return IsGlobal != 0 ? -ID : ID; }
    c2s_operate_mail Operate(std::int32_t operation) const { return {operation, IsGlobal, ID}; }
};

struct MailRecord {
    MailId id;
    std::int32_t state = s2c_mail_list::Unread;
    std::int64_t StartTime = 0;
    std::string title;
    std::string description; // the title, and how long the mail stays
    // Once it has been opened:
    std::optional<std::string> message;
    std::vector<ItemAmount> reward; // what was attached
    std::string RewardString;
};

// The player's mailbox, the newest first.
class MailDataHandle final : public StoreSubject {
public:
    explicit MailDataHandle(Store& store);

    void OnInitData() override;
    void onUpdateMail(const s2c_mail_detail& detail); // he has opened it, or taken what was attached
    void onUpdateMail(const s2c_update_mail& update); // the same without its text, or deleted

    const MailRecord* onGetMailByID(const MailId& id) const;

    std::vector<MailRecord> UnReadMailItems;
    std::vector<MailRecord> ReadMailItems;

private:
    void onHandleMailData(std::span<const s2c_mail_list> rows);
    void describe(MailRecord& mail, const s2c_mail_list& row) const;
    std::string textOf(const std::string& message) const;
    MailRecord* setState(const MailId& id, std::int32_t state); // null when it is gone
};
