#pragma once

#include "base/src/packages/mvc/Node.h"

#include "platform/Clock.h"

#include <string>

// Covers a view while it waits for an answer, so that nothing is asked twice. A touch speaks what is awaited, and ends
// a wait that has lasted too long.
class PopWait final : public Node {
public:
    explicit PopWait(Game& game);
    static constexpr int longest = 30; // seconds

    void setText(std::string_view text);
    void speak() const;
    bool isOverdue() const;
    void beginAgain();

    void draw(platform::Canvas& canvas) const override;

private:
    platform::Microseconds began{};
    std::string _txtTips;
};
