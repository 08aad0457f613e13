#pragma once

#include "client/src/plaza/PlazaPagesViewBase.h"

// A long list that the server gives page by page. The next page is asked for when the player turns to it, until a
// short or an empty one shows that there are no more.
template <class Item>
class PlazaPageNumberViewBase : public PlazaPagesViewBase {
public:
    // With the first page, or with the whole list when that is all there is.
    enum class Loaded { FirstPage, Everything };
    PlazaPageNumberViewBase(Game& game, std::vector<Item> items, Loaded loaded = Loaded::FirstPage)
        : PlazaPagesViewBase(game), rankItem(std::move(items)), loadFinish(loaded == Loaded::Everything)
    {
    }

protected:
    virtual void requestPage(int page, int page_size) = 0; // pages count from 1
    virtual std::string getItemTitle(const Item& item) const = 0;
    virtual void onClickItem(const Item&) {}

    // The entries of the page that was asked for.
    void onPageHandler(const std::vector<Item>& items)
    {
        dismissPopWait();
        loadFinish = static_cast<int>(items.size()) != pagenum;
        if (items.empty())
            return;
        PageIndex = static_cast<int>(rankItem.size()) / pagenum + 1;
        rankItem.insert(rankItem.end(), items.begin(), items.end());
        ShowLayer();
    }

    void onEnter() override
    {
        PlazaPagesViewBase::onEnter();
        loadFinish = loadFinish || static_cast<int>(rankItem.size()) < pagenum;
        ShowLayer();
    }

    // After a turn back every redraw ends on the last entry, until the player turns forward again.
    void ShowLayer(Speak IsSpeak = Speak::Now, std::optional<SetItem> IsSelect = {}) override
    {
        if (!loadFinish && PageIndex * pagenum > static_cast<int>(rankItem.size())) {
            showPopWait("正在获取信息，请稍后...");
            requestPage(PageIndex--, pagenum); // the page before is shown until this one comes, if it does
            return;
        }
        std::vector<MenuEntry> entries = PageOf(rankItem, [this](const Item& item) {
            return MenuEntry{getItemTitle(item), [this, item] { onClickItem(item); }};
        });
        if (IsLeft) {
            IsSpeak = Speak::Now;
            IsSelect = SetItem{static_cast<int>(entries.size())};
        }
        BindShouShi(std::move(entries), {.Num_H = pagenum, .Is_Speek = IsSpeak, .IsSetItem = IsSelect});
    }

    int pageCount() const override { return PlazaPagesViewBase::pageCount() + (loadFinish ? 0 : 1); }

    std::vector<Item> rankItem;

private:
    bool loadFinish;
};
