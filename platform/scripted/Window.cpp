#include "platform/scripted/Window.h"

#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"

namespace scripted {

bool Window::copyToClipboard(std::string_view text)
{
    if (gives.get("copyToClipboard", "true") == "false")
        return false;
    journal.add("copy", text);
    return true;
}

} // namespace scripted
