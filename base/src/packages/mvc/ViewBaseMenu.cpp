#include "base/src/packages/mvc/ViewBase.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double margin = 5;

std::shared_ptr<MenuCell> placeholder()
{
    return std::make_shared<MenuCell>(MenuCell{.id = 1, .x = 10, .y = 10, .w = 100, .h = 20, .isPlaceholder = true});
}

} // namespace

platform::Size ViewBase::slotSize(int Num_W, int Num_H) const
{
    return {std::ceil(game.appdf.WIDTH / Num_W), std::ceil(game.appdf.HEIGHT / Num_H)};
}

void ViewBase::BindShouShi(std::vector<MenuEntry> touch_Event, const BindOptions& options)
{
    if (!item_data)
        item_data.emplace();
    item_data->wayBack = options.wayBack;
    std::erase_if(touch_Event, [](const MenuEntry& entry) { return !entry.isListed; });
    std::vector<std::function<void()>> initialisers;
    item_data->cellData = layOut(touch_Event, options, initialisers);
    if (touch_Event.empty())
        return;

    item_data->select_data = chooseCell(options);
    game.platform.window().redraw();
    if (options.Is_Speek != Speak::Silent || options.IsSetItem)
        SetItemSel(item_data->select_data, {.Is_Speek = options.Is_Speek});
    for (const auto& initialise : initialisers)
        initialise();
    if (postsEachLayout())
        game.ExploreByTouchHelper.addVirtualViews(*this);
}

std::vector<std::shared_ptr<MenuCell>> ViewBase::layOut(const std::vector<MenuEntry>& entries,
                                                        const BindOptions& options,
                                                        std::vector<std::function<void()>>& initialisers) const
{
    const int needed = (static_cast<int>(entries.size()) + options.Num_W - 1) / options.Num_W;
    const int rows = options.Num_H > 0 ? options.Num_H : std::max(needed, 1);
    const platform::Size slot = slotSize(options.Num_W, rows);
    std::vector<std::shared_ptr<MenuCell>> cells;
    const std::size_t slots = static_cast<std::size_t>(options.Num_W) * static_cast<std::size_t>(rows);
    for (std::size_t index = 0; index < std::min(entries.size(), slots); ++index) {
        const MenuEntry& entry = entries[index];
        if (!entry.name)
            continue;
        const int column = static_cast<int>(index) % options.Num_W;
        const int row = static_cast<int>(index) / options.Num_W;
        const CellArea area = entry.attr.value_or(
            CellArea{column * slot.width + margin, (rows - 1 - row) * slot.height + margin, slot.width, slot.height});
        auto cell = std::make_shared<MenuCell>(MenuCell{.id = static_cast<int>(cells.size()) + 1,
                                                        .x = area.x,
                                                        .y = area.y,
                                                        .w = area.w - 2 * margin,
                                                        .h = area.h - 2 * margin,
                                                        .name = *entry.name,
                                                        .callback = entry.callback,
                                                        .fontSize = area.fontSize});
        if (entry.onInit)
            initialisers.push_back([onInit = entry.onInit, cell] { onInit(*cell); });
        cells.push_back(std::move(cell));
    }
    return cells;
}

std::shared_ptr<MenuCell> ViewBase::chooseCell(const BindOptions& options) const
{
    const ItemData& menu = *item_data;
    const int previous = menu.select_data ? menu.select_data->id : 1;
    const auto cellBefore = [&](int id) { return id == 1 ? menu.cell(lastCellOfPage()) : menu.cell(id - 1); };

    std::shared_ptr<MenuCell> choice;
    if (options.IsSetItem && options.IsBackItem) {
        choice = cellBefore(previous);
    } else if (options.IsSetItem == SetItem::Keep) {
        choice = menu.cell(previous);
        if (!choice)
            choice = cellBefore(previous);
    } else if (options.IsSetItem && *options.IsSetItem != SetItem::None) {
        const int wanted = static_cast<int>(*options.IsSetItem);
        choice = menu.cell(wanted);
        if (!choice)
            choice = menu.cell(wanted - 1);
    }
    if (!choice)
        choice = menu.cell(1);
    return choice ? choice : placeholder();
}

std::shared_ptr<MenuCell> ViewBase::GetItemSel(double focusX, double focusY) const
{
    return item_data ? item_data->cellAt(focusX, focusY) : nullptr;
}

std::shared_ptr<MenuCell> ViewBase::GetItemSelByID(std::optional<int> idx) const
{
    if (!item_data)
        return nullptr;
    return idx ? item_data->cell(*idx) : item_data->select_data;
}

void ViewBase::SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, const SelectOptions& options)
{
    if (!ItemSel || !item_data)
        return;
    item_data->select_data = ItemSel;
    game.platform.window().redraw();
    if (ItemSel->isPlaceholder)
        return;
    if (options.Is_Speek == Speak::Now)
        game.SpeecherEngine.speak(ItemSel->name);
    else if (options.Is_Speek == Speak::Append)
        game.SpeecherEngine.speak_append(ItemSel->name);
}

void ViewBase::SetItemName(const std::string& string, std::optional<int> idx)
{
    if (const std::shared_ptr<MenuCell> cell = GetItemSelByID(idx)) {
        cell->name = string;
        game.platform.window().redraw();
    }
}

std::optional<std::string> ViewBase::GetItemName(std::optional<int> idx) const
{
    const std::shared_ptr<MenuCell> cell = GetItemSelByID(idx);
    return cell && !cell->isPlaceholder ? std::optional(cell->name) : std::nullopt;
}

void ViewBase::selectUnderFinger(double x, double y)
{
    const std::shared_ptr<MenuCell> cell = GetItemSel(x, y);
    if (!cell || cell == item_data->select_data)
        return;
    SetItemSel(cell);
    game.SoundEngine.SoundItemHover();
}

const std::vector<std::shared_ptr<MenuCell>>* ViewBase::exploredCells() const
{
    return item_data ? &item_data->cellData : nullptr;
}

int ViewBase::exploredSelection() const
{
    return item_data && item_data->select_data ? item_data->select_data->id : 1;
}

void ViewBase::explore(int id)
{
    SetItemSel(GetItemSelByID(id));
}

void ViewBase::draw(platform::Canvas& canvas) const
{
    if (!item_data)
        return;
    constexpr platform::Color backdrop{0, 0, 0};
    constexpr platform::Color tan{58, 46, 30};
    constexpr platform::Color selected{150, 110, 40};
    constexpr platform::Color letters{255, 250, 235};
    canvas.fill({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, backdrop);
    for (const auto& cell : item_data->cellData) {
        const platform::Rectangle area{cell->x, cell->y, cell->w, cell->h};
        canvas.fill(area, cell == item_data->select_data ? selected : tan);
        canvas.text(area, cell->name, cell->fontSize, letters);
    }
}
