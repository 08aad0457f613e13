#include "client/src/logon/UserProto.h"

#include "client/src/logon/UserProtoText.h"

void UserProto::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 12}, [this] {
        Menu entries;
        for (const std::string_view paragraph : UserProtoText)
            entries.push_back({std::string(paragraph)});
        const auto close = [this] { OnSlidedDown(0, 0, 1); };
        entries.push_back({"同意", close});
        entries.push_back({"返回", close});
        return entries;
    });
}
