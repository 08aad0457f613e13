#include "platform/scripted/Native.h"

#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace scripted {

namespace {

// Most operations only say that they worked.
std::string_view success(std::string_view name)
{
    if (name == "getSDCardDocPath" || name == "getRecordpath")
        return "/phone";
    if (name == "getUUID")
        return "phone";
    return name == "installClient" ? "" : "true"; // an installer that starts has nothing to say
}

} // namespace

std::optional<std::string> Native::call(std::string_view name, const std::vector<std::string>& arguments, Answer answer)
{
    journal.ask(name, fmt::format("{}", fmt::join(arguments, " ")));
    std::string result = gives.get(name, success(name));
    if (answer && result != "false")
        open.push_back(std::move(answer));
    return result;
}

bool Native::answer(const std::string& text)
{
    if (open.empty())
        return false;
    const Answer next = std::move(open.front());
    open.pop_front();
    next(text);
    return true;
}

} // namespace scripted
