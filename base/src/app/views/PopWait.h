#pragma once

#include "base/src/packages/mvc/Node.h"

#include <string>

// Covers a view while it waits for an answer, so that nothing is asked twice. A touch speaks what is awaited.
class PopWait final : public Node {
public:
    using Node::Node;

    void setText(std::string_view text);
    void speak() const;

    void draw(platform::Canvas& canvas) const override;

private:
    std::string _txtTips;
};
