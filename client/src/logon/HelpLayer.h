#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/plaza/PagedView.h"

#include <cstdint>
#include <vector>

// The help: a tree of topics, whose leaves are short paragraphs to listen to one by one. A slide down, and the last
// entry of a text, lead to the level above.
class HelpLayer final : public PagedView<ViewBase> {
public:
    using PagedView::PagedView;

protected:
    void onEnter() override;
    void ShowLayer(Speak IsSpeak = Speak::Now, std::optional<SetItem> IsSelect = {}) override;

private:
    void TouchNextLevel(std::int32_t topic);
    void GoBack();
    // The topics right under this one, or else its paragraphs.
    std::vector<MenuEntry> GetItemsByBind(std::int32_t topic);

    std::int32_t bind = 0; // the topic that is listed; 0 holds them all
};
