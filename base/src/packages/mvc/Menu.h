#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// How a selection is told: cutting off other speech, after it, or not at all. Only text spoken at once can be copied.
enum class Speak { Now, Append, Silent };

// A rectangle of its own for an entry, instead of its slot in the grid.
struct CellArea {
    double x = 0, y = 0, w = 0, h = 0;
    double fontSize = 100;
};

struct MenuCell {
    int id = 0; // from 1, in the order in which the player hears them
    double x = 0, y = 0, w = 0, h = 0;
    std::string name;
    std::function<void()> callback;
    std::int64_t key = 0; // as the entry's, and so is the next
    std::function<void()> onDoubleClick;
    double fontSize = 100;
    bool isPlaceholder = false; // stands for "nothing to select", and is never spoken
};

// What the player hears, and what a slide up on it does. An entry without a name leaves its slot empty.
struct MenuEntry {
    std::optional<std::string> name;
    std::function<void()> callback;
    std::int64_t key = 0; // in a list, the id of what it tells of: by this the player's entry is found again
    std::function<void()> onDoubleClick; // where there is more to hear
    std::optional<CellArea> attr;
    bool isListed = true;
    bool isPart = false; // says nothing without the entry before it
};
using Menu = std::vector<MenuEntry>;

// An entry that is there only under a condition. Where it is not, the next one takes its slot.
inline MenuEntry When(bool isListed, MenuEntry entry)
{
    entry.isListed = isListed;
    return entry;
}

struct BindOptions {
    int Num_W = 1;
    int Num_H = 0; // 0: as many rows as the entries need
    Speak Is_Speek = Speak::Now;
    std::optional<int> IsSetItem;  // the entry that is selected first
    std::int64_t IsSetKey = 0;     // or the one with this key
    bool opensOnNewest = false;    // or the last one that has a key
    std::string prompt;            // said before that entry
    std::string whenEmpty;         // said in place of a menu without entries, which leads back
    bool tellsWayBack = false;     // a slide down out of this menu tells the entry that it lies behind
    std::function<bool()> more;    // asks for what comes after the last entry; false when that is all
    bool isTurnedForwards = false; // two fingers to the right turn to its next page, not back
};

struct DialogOptions {
    int Num_W = 1;
    int Num_H = 0;
    bool call_and_cancel = false; // an activation closes the dialog
};

// The page of a menu that a view shows.
struct ItemData {
    std::vector<std::shared_ptr<MenuCell>> cellData;
    std::shared_ptr<MenuCell> select_data;

    int Num() const { return static_cast<int>(cellData.size()); }
    std::shared_ptr<MenuCell> cell(int id) const
    {
        return id >= 1 && id <= Num() ? cellData[static_cast<std::size_t>(id - 1)] : nullptr;
    }
    std::shared_ptr<MenuCell> cellAt(double x, double y) const
    {
        const auto found = std::ranges::find_if(cellData, [x, y](const auto& cell) {
            return cell->x <= x && x <= cell->x + cell->w && cell->y <= y && y <= cell->y + cell->h;
        });
        return found == cellData.end() ? nullptr : *found;
    }
};

enum class Gesture {
    SignleClick,
    DoubleClick,
    SignleLongPressed,
    DoubleLongPressed,
    SlidedLeft,
    SlidedRight,
    SlidedUp,
    SlidedDown,
    TouchMoved
};

// Takes every gesture of a view in place of the default navigation.
using CallFunction = std::function<void(double x, double y, int fingers, Gesture event)>;
