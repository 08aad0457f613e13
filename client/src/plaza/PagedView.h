#pragma once

#include "base/src/app/SoundEngine.h"
#include "base/src/packages/mvc/Menu.h"

#include <algorithm>
#include <iterator>

// A view with a long list, shown a page at a time. Two fingers turn pages; one finger moves on past the ends of a full
// page.
template <class View>
class PagedView : public View {
public:
    using View::View;

    void OnSlidedLeft(double focusX, double focusY, int fingers) override
    {
        if (fingers == 2)
            PageIndex < pageCount() ? NextPage() : this->game.SoundEngine.SoundSlidedBorder();
        else if (PageIndex > 1 && isSelected(1))
            LastPage();
        else
            View::OnSlidedLeft(focusX, focusY, fingers);
    }
    void OnSlidedRight(double focusX, double focusY, int fingers) override
    {
        if (fingers == 2)
            PageIndex > 1 ? LastPage() : this->game.SoundEngine.SoundSlidedBorder();
        else if (PageIndex < pageCount() && isSelected(pagenum))
            NextPage();
        else
            View::OnSlidedRight(focusX, focusY, fingers);
    }

protected:
    // Draws page PageIndex.
    virtual void ShowLayer(Speak IsSpeak = Speak::Now, std::optional<SetItem> IsSelect = {}) = 0;

    void LastPage()
    {
        this->game.SoundEngine.playEffect("sound/Battle/NextPage.ogg");
        IsLeft = true;
        --PageIndex;
        ShowLayer(Speak::Now, SetItem{pagenum});
    }
    void NextPage()
    {
        this->game.SoundEngine.playEffect("sound/Battle/NextPage.ogg");
        IsLeft = false;
        ++PageIndex;
        ShowLayer();
    }

    // This page of a list, an entry for each row. A list that has become shorter may no longer have the page.
    template <class Rows, class EntryOf>
    std::vector<MenuEntry> PageOf(const Rows& rows, EntryOf entryOf)
    {
        ItemLength = static_cast<int>(std::size(rows));
        PageIndex = std::clamp(PageIndex, 1, std::max(pageCount(), 1));
        const int first = (PageIndex - 1) * pagenum;
        std::vector<MenuEntry> entries;
        for (int index = first; index < std::min(first + pagenum, ItemLength); ++index)
            entries.push_back(entryOf(rows[static_cast<std::size_t>(index)]));
        return entries;
    }

    virtual int pageCount() const { return (ItemLength + pagenum - 1) / pagenum; }
    int lastCellOfPage() const override { return pagenum; }

    int PageIndex = 1;
    int pagenum = 10;
    int ItemLength = 10; // rows of the whole list
    bool IsLeft = false; // the last turn led back

private:
    bool isSelected(int cell) const
    {
        const std::shared_ptr<MenuCell> selected = this->GetItemSelByID();
        return selected && selected->id == cell;
    }
};
