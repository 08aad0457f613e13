/*
 * Turns one log entry into a sentence, chosen by its type. A type without a sentence here, or a
 * hall that is not in sectHalls, gives an empty text, so callers must be ready for one.
 */
#include "client/src/plaza/views/Sect/SectLog.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/SectRules.h"

#include <algorithm>

std::string SectLogText(const SectLogEntry& entry)
{
    switch (entry.type) {
    case SectLogEntry::Founded:
        return entry.nickname + "创建了仙门";
    case SectLogEntry::Joined:
        return FormatText("%s加入仙门，处理人，%s", entry.nickname, entry.nickname_o);
    case SectLogEntry::Expelled:
        return FormatText("%s被逐出仙门，处理人，%s", entry.nickname, entry.nickname_o);
    case SectLogEntry::NewDeclare:
        return "更新了仙门宣言，发布人，" + entry.nickname;
    case SectLogEntry::NewNotice:
        return "更新了仙门公告，发布人，" + entry.nickname;
    case SectLogEntry::HallRisen: {
        // For a risen hall, the entry's id is compared with the kind of each hall.
        const auto hall = std::ranges::find(sectHalls, entry.id, &SectHall::kind);
        // Only the first hall of sectHalls is called the main one, so the order of that table
        // matters: the second and later ones are told as side halls.
        return hall == sectHalls.end()
                   ? ""
                   : FormatText("%s殿，%s堂升至%d级", hall == sectHalls.begin() ? "主" : "偏", hall->name, entry.lv);
    }
    case SectLogEntry::Left:
        return entry.nickname + "退出了仙门";
    default:
        return "";
    }
}
