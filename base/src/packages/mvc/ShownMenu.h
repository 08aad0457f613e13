#pragma once

#include "base/src/packages/mvc/Menu.h"

// A menu that a view shows: its entries as the model has them now, page by page, and the one that the player heard
// last.
class ShownMenu {
public:
    ShownMenu(const BindOptions& options, std::function<Menu()> entries) : options(options), entries(std::move(entries))
    {
    }

    void build();
    bool isEmpty() const { return slots.empty(); }
    // Entries are counted from 1 through all pages; slots that are left empty do not count.
    int all() const { return static_cast<int>(filled.size()); }
    int before() const { return firstShown; } // entries on the pages before the one that is shown
    Menu turnTo(int number);                  // the page with this entry

    int first() const; // the entry on which it opens
    void hear(const MenuCell& cell);
    // The number of the entry that he heard, or of what stands in its place.
    int find();
    // What has become of that entry: its words may have changed, or it has gone.
    enum class Heard { Still, Changed, Gone } heard = Heard::Still;
    bool wasLast() const { return number > all(); }
    bool lists(const std::function<bool(std::string_view)>& isSuch, bool isAhead) const;

    BindOptions options;

private:
    std::size_t slotOf(int entry) const { return filled[static_cast<std::size_t>(entry - 1)]; }

    std::function<Menu()> entries;
    Menu slots;
    std::vector<std::size_t> filled;
    int firstShown = 0;

    // The entry that he heard, and how many there were then.
    std::int64_t key = 0;
    std::string name;
    int number = 1;
    int allThen = 0;
};
