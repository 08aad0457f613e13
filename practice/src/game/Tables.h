#pragma once

#include "client/src/network/messages/Mail.h"
#include "client/src/prop_data/szCurList.h"

namespace practice {

// Something to do each day, and the activity points that it earns.
struct ActiveRow {
    std::int32_t reach = 0;
    std::int32_t reward = 0;
    FIELDS(reach, reward)
};

struct MailRow {
    std::string title;
    std::string message;
    std::vector<ItemAmount> reward;
    FIELDS(title, message, reward)
};

// The rules of the game: those that the client knows, and those that only a server needs.
struct Tables : szCurList {
    using szCurList::szCurList;

    std::int32_t staminaLimit(std::int32_t level) const
    {
        const std::int32_t* limit = prop_vitality_level.find(level);
        return limit ? *limit : 0;
    }

    prop_data::Table<ActiveRow> prop_active{files, "prop_active"};
    prop_data::Table<MailRow> prop_mail_register{files, "prop_mail_register"}; // by days since the role was created
};

} // namespace practice
