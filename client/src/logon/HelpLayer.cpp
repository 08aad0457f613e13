#include "client/src/logon/HelpLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/prop_data/prop_help_catalog.h"
#include "client/src/prop_data/prop_help_content.h"

void HelpLayer::onEnter()
{
    PagedView::onEnter();
    ShowLayer();
}

void HelpLayer::ShowLayer(Speak IsSpeak, std::optional<SetItem> IsSelect)
{
    BindOptions options{.Num_H = pagenum, .Is_Speek = IsSpeak, .IsSetItem = IsSelect};
    if (bind != 0)
        options.wayBack = [this] { GoBack(); };
    BindShouShi(PageOf(GetItemsByBind(bind), [](const MenuEntry& item) { return item; }), options);
}

std::vector<MenuEntry> HelpLayer::GetItemsByBind(std::int32_t topic)
{
    std::vector<MenuEntry> items;
    for (const auto& [number, row] : game.GlobalUserItem.szCurList.prop_help_catalog.rows()) {
        if (row.bind == topic)
            items.push_back({row.name, [this, number = number] { TouchNextLevel(number); }});
    }
    const prop_data::HelpContentRow* text = game.GlobalUserItem.szCurList.prop_help_content.find(topic);
    if (!items.empty() || !text)
        return items;
    for (const std::string& paragraph : appdf::split(text->content, ';'))
        items.push_back({paragraph});
    items.push_back({"返回", [this] { OnSlidedDown(0, 0, 1); }});
    return items;
}

void HelpLayer::TouchNextLevel(std::int32_t topic)
{
    if (GetItemsByBind(topic).empty())
        return showToast(game, "等待后续补充");
    bind = topic;
    PageIndex = 1;
    ShowLayer();
}

void HelpLayer::GoBack()
{
    const auto& catalog = game.GlobalUserItem.szCurList.prop_help_catalog;
    const prop_data::HelpCatalogRow* topic = catalog.find(bind);
    const std::int32_t left = std::exchange(bind, topic ? topic->bind : 0);
    int before = 0;
    for (const auto& [number, row] : catalog.rows())
        before += row.bind == bind && number < left ? 1 : 0;
    PageIndex = before / pagenum + 1;
    ShowLayer(Speak::Silent, SetItem{before % pagenum + 1});
}
