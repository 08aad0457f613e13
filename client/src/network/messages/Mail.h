#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/messages/Possessions.h"

#include <cstdint>
#include <string>
#include <vector>

struct s2c_mail_list {
    enum State : std::int32_t { Unread, Read, Taken, Deleted }; // from Deleted on
    static constexpr std::int32_t noMails = 2;                  // is_global of a row that stands alone
    static constexpr std::int32_t never = 1'000'000'000;

    std::int32_t is_global = 0;
    std::int32_t mail_id = 0;
    std::int32_t state = 0;
    std::int32_t start_time = 0;
    std::int32_t end_time = 0;
    std::string title;
    FIELDS(is_global, mail_id, state, start_time, end_time, title)
};

struct s2c_mail_detail {
    std::int32_t is_global = 0;
    std::int32_t mail_id = 0;
    std::int32_t state = 0;
    std::string message;
    std::vector<ItemAmount> reward;
    FIELDS(is_global, mail_id, state, message, reward)
};

struct s2c_update_mail {
    std::int32_t is_global = 0;
    std::int32_t mail_id = 0;
    std::int32_t state = 0;
    FIELDS(is_global, mail_id, state)
};

struct c2s_operate_mail {
    enum Operation : std::int32_t { Read = 1, Take, Delete, TakeAndDelete };

    std::int32_t type = 0;
    std::int32_t is_global = 0;
    std::int32_t mail_id = 0;
    FIELDS(type, is_global, mail_id)
};
