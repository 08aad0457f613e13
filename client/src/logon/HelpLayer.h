#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <cstdint>

// The help: a tree of topics, whose leaves are short paragraphs to listen to one by one. A slide down, and the last
// entry of a text, lead to the level above.
class HelpLayer final : public ViewBase {
public:
    using ViewBase::ViewBase;

protected:
    void onEnter() override;

private:
    void ShowTopic(std::int32_t topic);
    // The topics right under this one, or else its paragraphs. 0 holds them all.
    Menu GetItemsByBind(std::int32_t topic);
};
