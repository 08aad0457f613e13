#include "platform/scripted/Window.h"

#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"

namespace scripted {

bool Window::copyToClipboard(std::string_view text)
{
    const bool isCopied = gives.get("copyToClipboard", "true") != "false";
    std::vector<Line> lines{{"ask", "copyToClipboard " + std::string(text)}};
    if (isCopied)
        lines.insert(lines.begin(), {"copy", std::string(text)});
    journal.add(std::move(lines));
    return isCopied;
}

} // namespace scripted
