#include "base/src/packages/mvc/ShownMenu.h"

namespace {

// Times and amounts run on while the player listens.
std::string withoutNumbers(std::string text)
{
    std::erase_if(text, [](char character) { return (character >= '0' && character <= '9') || character == '.'; });
    return text;
}

} // namespace

void ShownMenu::build()
{
    slots = entries();
    std::erase_if(slots, [](const MenuEntry& entry) { return !entry.isListed; });
    filled.clear();
    for (std::size_t slot = 0; slot < slots.size(); ++slot) {
        if (slots[slot].name)
            filled.push_back(slot);
    }
}

Menu ShownMenu::turnTo(int entry)
{
    const auto page = static_cast<std::size_t>(options.Num_W * options.Num_H);
    firstShown = 0;
    if (page == 0 || slots.size() <= page || filled.empty())
        return slots;
    const std::size_t first = slotOf(entry) / page * page;
    firstShown = static_cast<int>(std::ranges::lower_bound(filled, first) - filled.begin());
    const auto begin = slots.begin() + static_cast<std::ptrdiff_t>(first);
    return {begin, begin + static_cast<std::ptrdiff_t>(std::min(page, slots.size() - first))};
}

int ShownMenu::first() const
{
    const auto found = std::ranges::find_if(
        filled, [this](std::size_t slot) { return options.IsSetKey != 0 && slots[slot].key == options.IsSetKey; });
    if (found != filled.end())
        return static_cast<int>(found - filled.begin()) + 1;
    if (options.opensOnNewest) {
        const auto newest =
            std::find_if(filled.rbegin(), filled.rend(), [this](std::size_t slot) { return slots[slot].key != 0; });
        return std::max(static_cast<int>(filled.rend() - newest), 1);
    }
    const int wanted = options.IsSetItem.value_or(1);
    return wanted <= all() ? wanted : wanted - 1 == all() ? all() : 1;
}

void ShownMenu::hear(const MenuCell& cell)
{
    key = cell.key;
    name = cell.name;
    number = firstShown + cell.id;
    allThen = all();
    heard = Heard::Still;
}

bool ShownMenu::lists(const std::function<bool(std::string_view)>& isSuch, bool isAhead) const
{
    const auto first = filled.begin() + (isAhead ? std::min(number, all()) : 0);
    return std::any_of(first, filled.end(), [&](std::size_t slot) { return isSuch(*slots[slot].name); });
}

int ShownMenu::find()
{
    const auto isHeard = [this](std::size_t slot) {
        return key != 0 ? slots[slot].key == key : slots[slot].name == name;
    };
    int place = std::clamp(number, 1, std::max(all(), 1));
    heard = Heard::Still;
    if (filled.empty() || isHeard(slotOf(place)))
        return place;
    if (const auto found = std::ranges::find_if(filled, isHeard); found != filled.end())
        return static_cast<int>(found - filled.begin()) + 1;
    if (key != 0 || all() < allThen) {
        heard = Heard::Gone;
        while (place > 1 && slots[slotOf(place)].isPart)
            --place;
    } else if (withoutNumbers(*slots[slotOf(place)].name) != withoutNumbers(name)) {
        heard = Heard::Changed;
    }
    return place;
}
