#include "client/src/external/ExternalFun.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/Utf8.h"

#include <algorithm>

namespace ExternalFun {

bool GetStringA_Z_Chinese(std::string_view text)
{
    constexpr std::string_view first = "\u4E00";
    constexpr std::string_view last = "\u9FA5";
    const auto continues = [](char byte) { return (static_cast<unsigned char>(byte) & 0xC0U) == 0x80U; };
    return std::ranges::all_of(Characters(text), [&](std::string_view character) {
        return character.size() == 3 && character >= first && character <= last &&
               std::ranges::all_of(character.substr(1), continues);
    });
}

void ServerErrorMessage(Node& node, std::string_view message)
{
    ViewBase* waiting = nullptr;
    node.walk([&waiting](Node& each) {
        auto* view = dynamic_cast<ViewBase*>(&each);
        if (!waiting && view && view->popWait())
            waiting = view;
    });
    showToast(node.game, waiting && message.empty() ? "操作失败" : message);
    if (waiting)
        waiting->dismissPopWait();
}

} // namespace ExternalFun
