#include "base/src/packages/mvc/ViewBase.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double margin = 5;

// A list may have several pages; a menu of a few entries has none to turn.
bool isPaged(const ShownMenu& menu)
{
    constexpr int rowsOfList = 10;
    const BindOptions& options = menu.options;
    const int page = options.Num_W * options.Num_H;
    const bool isList = !options.whenEmpty.empty() || options.more || options.isTurnedForwards ||
                        (options.Num_W == 1 && options.Num_H >= rowsOfList);
    return isList || (page > 0 && menu.all() > page);
}

std::shared_ptr<MenuCell> placeholder()
{
    return std::make_shared<MenuCell>(MenuCell{.id = 1, .x = 10, .y = 10, .w = 100, .h = 20, .isPlaceholder = true});
}

} // namespace

platform::Size ViewBase::slotSize(int Num_W, int Num_H) const
{
    return {std::ceil(game.appdf.WIDTH / Num_W), std::ceil(game.appdf.HEIGHT / Num_H)};
}

void ViewBase::ShowMenu(const BindOptions& options, std::function<Menu()> entries)
{
    menus.clear();
    ShowSubMenu(options, std::move(entries));
}

void ViewBase::ShowSubMenu(const BindOptions& options, std::function<Menu()> entries)
{
    if (!item_data)
        item_data.emplace();
    showToast(game, options.prompt);
    menus.emplace_back(options, std::move(entries));
    menus.back().build();
    if (leaveIfEmpty(Speak::Now))
        return;
    const std::shared_ptr<MenuCell> cell = turnTo(menus.back().first());
    SetItemSel(cell, options.prompt.empty() ? options.Is_Speek : Speak::Append);
    if (postsEachLayout() || (isInSubMenu() && isHearing()))
        game.ExploreByTouchHelper.addVirtualViews(*this);
}

void ViewBase::BindShouShi(const Menu& touch_Event, const BindOptions& options)
{
    ShowMenu(options, [touch_Event] { return touch_Event; });
}

void ViewBase::LeaveMenu(Speak IsSpeek)
{
    menus.pop_back();
    IsSpeek == Speak::Silent ? RenewMenu() : TellEntry(IsSpeek);
    if (isHearing())
        game.ExploreByTouchHelper.addVirtualViews(*this);
}

void ViewBase::ReturnToMenu()
{
    while (isInSubMenu())
        LeaveMenu();
}

void ViewBase::RenewMenu()
{
    if (menus.empty() || !buildMenu() || isInterrupted())
        return;
    if (menus.back().heard != ShownMenu::Heard::Gone)
        ViewBase::SetItemSel(item_data->select_data, Speak::Silent);
    else if (isHearing()) // else he hears it when he is back
        SetItemSel(item_data->select_data, Speak::Append);
}

void ViewBase::TellEntry(Speak IsSpeek)
{
    if (!menus.empty() && buildMenu())
        SetItemSel(item_data->select_data, IsSpeek);
}

bool ViewBase::buildMenu()
{
    if (menus.empty())
        return true;
    menus.back().build();
    if (leaveIfEmpty(Speak::Append))
        return false;
    item_data->select_data = turnTo(menus.back().find());
    return true;
}

std::shared_ptr<MenuCell> ViewBase::turnTo(int number)
{
    ShownMenu& menu = menus.back();
    item_data->cellData = layOut(menu.turnTo(number), menu.options);
    game.platform.window().redraw();
    const std::shared_ptr<MenuCell> cell = item_data->cell(number - menu.before());
    return cell ? cell : placeholder();
}

bool ViewBase::leaveIfEmpty(Speak IsSpeak)
{
    const std::string text = menus.back().options.whenEmpty;
    const bool leadsBack = isInSubMenu() || (isHearing() && parentTakesTouches());
    if (!menus.back().isEmpty() || !leadsBack || popWait()) // what he waits for comes first
        return false;
    if (IsSpeak == Speak::Now)
        showToast(game, text);
    else if (!text.empty())
        game.SpeecherEngine.speak_append(text);
    if (isInSubMenu())
        LeaveMenu(IsSpeak == Speak::Append ? Speak::Append : Speak::Silent);
    else if (IsSpeak == Speak::Append)
        ReturnToOpener();
    else
        removeFromParent();
    return true;
}

bool ViewBase::isInterrupted() const
{
    const Layer* heard = game.appdf.hearingLayer();
    if (!heard || !isInScene() || heard->isWithin(*this))
        return false;
    const auto isQuestion = [this](const Layer& view) { return view.parent() == &game.MyApp; };
    if (isQuestion(*heard)) // it may lie over a battle
        for (const ViewBase* view : game.appdf.GetAllBaseView())
            if (!isQuestion(*view))
                heard = view;
    return !isQuestion(*heard) && !heard->isWithin(*this);
}

void ViewBase::ReturnToOpener()
{
    auto* opener = dynamic_cast<ViewBase*>(parent());
    ViewBase* left = nullptr; // what else lies over the opener: he was called away from it
    for (ViewBase* view : game.appdf.GetAllBaseView())
        if (opener && view != opener && view->isWithin(*opener) && !view->isWithin(*this))
            left = view;
    if (opener && !left)
        opener->TellEntry(Speak::Append); // once it is active again, it has nothing new to tell
    removeFromParent();
    if (left)
        left->TellEntry(Speak::Append);
}

void ViewBase::slide(int step, int fingers)
{
    if (menus.empty() || fingers > 2)
        return;
    if (fingers == 2) { // they pull the next page in from the right
        if (!turnPage(menus.back().options.isTurnedForwards ? step : -step) && isPaged(menus.back()))
            game.SoundEngine.SoundSlidedBorder();
        return;
    }
    const ShownMenu& menu = menus.back();
    const int selected = item_data->select_data->id;
    // In place of an entry that has gone stands the one after it, which he has not heard yet.
    const bool isNew = menu.heard == ShownMenu::Heard::Gone && (step > 0 || menu.wasLast());
    if (const std::shared_ptr<MenuCell> next = item_data->cell(isNew ? selected : selected + step)) {
        step < 0 ? game.SoundEngine.SoundSlidedLeft() : game.SoundEngine.SoundSlidedRight();
        SetItemSel(next);
    } else if (!turnPage(step)) {
        reachEnd(selected);
    }
}

bool ViewBase::turnPage(int step)
{
    const ShownMenu& menu = menus.back();
    const int number = step < 0 ? menu.before() : menu.before() + item_data->Num() + 1;
    if (number >= 1 && number <= menu.all())
        SetItemSel(turnTo(number));
    else if (step < 0 || !menu.options.more || !menu.options.more())
        return false;
    game.SoundEngine.playEffect("sound/Battle/NextPage.ogg");
    return true;
}

void ViewBase::GoOn()
{
    const int last = menus.back().all();
    menus.back().build();
    if (menus.back().all() > last)
        SetItemSel(turnTo(last + 1));
    else
        game.SoundEngine.SoundSlidedBorder();
}

std::vector<std::shared_ptr<MenuCell>> ViewBase::layOut(const Menu& entries, const BindOptions& options) const
{
    const int needed = (static_cast<int>(entries.size()) + options.Num_W - 1) / options.Num_W;
    const int rows = options.Num_H > 0 ? options.Num_H : std::max(needed, 1);
    const platform::Size slot = slotSize(options.Num_W, rows);
    std::vector<std::shared_ptr<MenuCell>> cells;
    for (std::size_t index = 0; index < entries.size(); ++index) {
        const MenuEntry& entry = entries[index];
        if (!entry.name)
            continue;
        const int column = static_cast<int>(index) % options.Num_W;
        const int row = static_cast<int>(index) / options.Num_W;
        const CellArea area = entry.attr.value_or(
            CellArea{column * slot.width + margin, (rows - 1 - row) * slot.height + margin, slot.width, slot.height});
        cells.push_back(std::make_shared<MenuCell>(MenuCell{.id = static_cast<int>(cells.size()) + 1,
                                                            .x = area.x,
                                                            .y = area.y,
                                                            .w = area.w - 2 * margin,
                                                            .h = area.h - 2 * margin,
                                                            .name = *entry.name,
                                                            .callback = entry.callback,
                                                            .key = entry.key,
                                                            .onDoubleClick = entry.onDoubleClick,
                                                            .fontSize = area.fontSize}));
    }
    return cells;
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

bool ViewBase::lists(const std::function<bool(std::string_view)>& isSuch, Where where) const
{
    return !menus.empty() && menus.back().lists(isSuch, where == Where::Ahead);
}

void ViewBase::SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek)
{
    if (!ItemSel || !item_data)
        return;
    item_data->select_data = ItemSel;
    const bool isTold = Is_Speek == Speak::Silent || !isInterrupted();
    if (!menus.empty())
        menus.back().hear(isTold ? *ItemSel : MenuCell{.id = ItemSel->id}); // else he hears it once he is back
    game.platform.window().redraw();
    if (ItemSel->isPlaceholder || !isTold)
        return;
    if (Is_Speek == Speak::Now)
        game.SpeecherEngine.speak(ItemSel->name);
    else if (Is_Speek == Speak::Append)
        game.SpeecherEngine.speak_append(ItemSel->name);
    if (Is_Speek != Speak::Silent && !isHearing())
        repeatQuestion(game); // it lies over this view, and his next slide answers it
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
    canvas.fill({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, {0, 0, 0});
    for (const auto& cell : item_data->cellData)
        drawEntry(canvas, {cell->x, cell->y, cell->w, cell->h}, cell->name, cell->fontSize,
                  cell == item_data->select_data);
}

void drawEntry(platform::Canvas& canvas, const platform::Rectangle& area, std::string_view text, double fontSize,
               bool isSelected)
{
    constexpr platform::Color yellow{255, 235, 120}, black{0, 0, 0};
    constexpr platform::Color brown{45, 36, 24}, cream{235, 225, 205};
    canvas.fill(area, isSelected ? yellow : brown);
    canvas.text(area, text, fontSize, isSelected ? black : cream);
}
