#include "platform/scripted/Window.h"

#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"

namespace scripted {

bool Window::copyToClipboard(std::string_view text)
{
    const std::string given = gives.get("copyToClipboard", "true");
    const bool isCopied = given != "false" && given != "0";
    std::vector<Line> lines{{"ask", "copyToClipboard " + std::string(text)}};
    if (isCopied)
        lines.insert(lines.begin(), {"copy", std::string(text)});
    journal.add(std::move(lines));
    return isCopied;
}

} // namespace scripted
