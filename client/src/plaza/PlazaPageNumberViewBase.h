#pragma once

#include "client/src/plaza/PlazaPagesViewBase.h"

#include <algorithm>

// A long list that the server gives page by page. The next page is asked for when the player turns to it, until a
// short or an empty one shows that there are no more.
template <class Item>
class PlazaPageNumberViewBase : public PlazaPagesViewBase {
public:
    // With the first page, or with the whole list when that is all there is.
    enum class Loaded { FirstPage, Everything };
    PlazaPageNumberViewBase(Game& game, std::vector<Item> items, Loaded loaded = Loaded::FirstPage)
        : PlazaPagesViewBase(game), rankItem(std::move(items)), loadFinish(loaded == Loaded::Everything)
    {}

    void onEnter() override
    {
        PlazaPagesViewBase::onEnter();
        loadFinish = loadFinish || count() < pagenum;
        countEntries();
        ShowLayer();
    }

    void ShowLayer(Speak IsSpeak = Speak::Now, std::optional<SetItem> IsSelect = {})
    {
        if (!loadFinish && PageIndex * pagenum > count()) {
            showPopWait("正在获取信息，请稍后...");
            requestPage(PageIndex, pagenum);
            return;
        }
        std::vector<MenuEntry> entries;
        for (int index = firstOfPage(); index < std::min(firstOfPage() + pagenum, count()); ++index) {
            const Item& item = rankItem[static_cast<std::size_t>(index)];
            entries.push_back({getItemTitle(item), [this, item] { onClickItem(item); }});
        }
        BindShouShi(entries, {.Num_H = pagenum, .Is_Speek = IsSpeak, .IsSetItem = IsSelect});
        if (turned == Turned::Back)
            SetItemSel(GetItemSelByID(static_cast<int>(entries.size())));
    }

    // The entries of the page that was asked for.
    void onPageHandler(const std::vector<Item>& items)
    {
        dismissPopWait();
        rankItem.insert(rankItem.end(), items.begin(), items.end());
        loadFinish = static_cast<int>(items.size()) != pagenum;
        countEntries();
        if (!items.empty())
            ShowLayer();
        else if (PageIndex > 1)
            --PageIndex; // the page before is still shown
    }

protected:
    virtual void requestPage(int page, int page_size) = 0; // pages count from 1
    virtual std::string getItemTitle(const Item& item) const = 0;
    virtual void onClickItem(const Item&) {}
    void ShowPage() override { ShowLayer(); }

    std::vector<Item> rankItem;

private:
    int count() const { return static_cast<int>(rankItem.size()); }
    // One more than there are makes the page that is still to be fetched count.
    void countEntries() { ItemLength = count() + (loadFinish ? 0 : 1); }

    bool loadFinish;
};
