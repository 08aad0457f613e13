#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <functional>
#include <string>
#include <vector>

// How loud the music and the effects are, and who speaks to the player, how fast and how high. A slide up on a row lets
// left and right change its value, which is heard and kept at once; the next slide up or down leads back to the rows.
class SetSoundLayer final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void TouchMoved(std::span<const platform::Touch> touchs) override;
    void explore(int id) override;

protected:
    void onEnter() override;
    bool takesGesture(Gesture event, double x, double y, int fingers) override;

private:
    // What a step beyond the range does: nothing, or it sets the value once more, or the last one of the range.
    enum class Beyond { Nothing, Same, Last };
    struct Range {
        int least = 1;
        int most = 10;
        int step = 1;
        Beyond beyond = Beyond::Nothing;
    };
    struct Row {
        std::string name;
        std::function<int()> value;
        std::function<void(int)> choose;
        std::function<std::string(int)> text; // of a value
        Range range;
    };

    std::vector<Row> settings();
    std::vector<std::string> voices() const;
    void TouchAddSoundEvent(int row);
    void stopAdjusting();
    void change(int steps);
    void speakValue();
    const Row& adjusted() const { return rows.at(static_cast<std::size_t>(_witchTig) - 1); }

    std::vector<Row> rows;
    int _witchTig = 0; // the row whose value is being changed, counted from 1; 0: none
};
