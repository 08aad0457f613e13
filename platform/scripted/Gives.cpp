#include "platform/scripted/Gives.h"

namespace scripted {

std::string_view otherName(std::string_view name)
{
    static const std::map<std::string_view, std::string_view> names{
        {"OpenOriginalView", "OpenDialog"},
        {"getUUID", "getMachineId"},
        {"checkRecordPermission", "isHaveRecordPermission"},
        {"change_role", "change"},
        {"change_pitch", "setPitch"},
        {"set_speed", "setSpeed"},
        {"get_roles", "getRoles"},
        {"thirdPartyConfig", "thirdPartyCfg"},
    };
    const auto found = names.find(name);
    return found == names.end() ? name : found->second;
}

std::string Gives::get(std::string_view name, std::string_view success) const
{
    for (const std::string_view known : {name, otherName(name)}) {
        if (const auto found = values.find(known); found != values.end())
            return found->second;
    }
    return std::string(success);
}

} // namespace scripted
