#include "client/src/logon/HelpLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_help_catalog.h"
#include "client/src/prop_data/prop_help_content.h"

void HelpLayer::onEnter()
{
    ViewBase::onEnter();
    ShowTopic(0);
}

void HelpLayer::ShowTopic(std::int32_t topic)
{
    ShowSubMenu({.Num_H = 10, .whenEmpty = "等待后续补充"}, [this, topic] { return GetItemsByBind(topic); });
}

Menu HelpLayer::GetItemsByBind(std::int32_t topic)
{
    Menu items;
    for (const auto& [number, row] : game.GlobalUserItem.szCurList.prop_help_catalog.rows()) {
        if (row.bind == topic)
            items.push_back({row.name, [this, number = number] { ShowTopic(number); }});
    }
    const prop_data::HelpContentRow* text = game.GlobalUserItem.szCurList.prop_help_content.find(topic);
    if (!items.empty() || !text)
        return items;
    for (const std::string& paragraph : appdf::split(text->content, ';'))
        items.push_back({paragraph});
    items.push_back({"返回", [this] { OnSlidedDown(0, 0, 1); }});
    return items;
}
