#pragma once

#include "client/src/plaza/WalkViewBase.h"

#include <map>
#include <span>
#include <utility>

struct s2c_team_map_view;

// The island, 30 by 30 places, as the player's team walks it: (0, 0) is its upper left corner. He hears of chests that
// are within a step.
class TeamMapList final : public WalkViewBase {
public:
    explicit TeamMapList(Game& game);

    void onEnter() override;
    void onActive() override;

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnDoubleClick(double focusX, double focusY, int fingers) override;
    void OnSignleLongPressed(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

    void draw(platform::Canvas& canvas) const override;

protected:
    void Walk(Way way) override;
    bool takesGesture(Gesture event, double x, double y, int fingers) override;

private:
    using Place = std::pair<std::int32_t, std::int32_t>;

    void OnView(std::span<const s2c_team_map_view> places);
    void OnNewChests();
    void OnClose();
    bool HasChest(const Place& place) const;
    bool IsNearChest() const;

    Place own{1, 1};
    std::map<Place, std::int32_t> values; // above 0: a chest
    bool hasNewChests = false;            // of which he hasn't heard yet
    bool isClosed = false;
    platform::Microseconds mayStepFrom{0};
};
