#include "client/src/logon/UserProto.h"

#include "client/src/logon/UserProtoText.h"

void UserProto::onEnter()
{
    PlazaPagesViewBase::onEnter();
    ShowLayer();
}

void UserProto::ShowLayer(Speak IsSpeak, std::optional<SetItem> IsSelect)
{
    std::vector<MenuEntry> entries =
        PageOf(UserProtoText, [](std::string_view paragraph) { return MenuEntry{std::string(paragraph)}; });
    // Only the last page has room for these.
    const auto close = [this] { OnSlidedDown(0, 0, 1); };
    entries.push_back({"同意", close});
    entries.push_back({"返回", close});
    BindShouShi(std::move(entries), {.Num_H = pagenum, .Is_Speek = IsSpeak, .IsSetItem = IsSelect});
}
