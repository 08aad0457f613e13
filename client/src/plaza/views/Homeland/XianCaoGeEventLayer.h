#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/HomelandDataHandle.h"

// One of the lands, plot by plot, and what can be done with all of them at once. What grows there goes on growing
// while the player listens.
class XianCaoGeEventLayer final : public PlazaViewBase {
public:
    // A reminder opens it on the plot that it is about.
    XianCaoGeEventLayer(Game& game, const LandPlace& place, std::int32_t plot = 0)
        : PlazaViewBase(game), place(place), firstPlot(plot)
    {
    }

    void onEnter() override;

private:
    const HomelandLand& Land() const;
    Menu Entries();
    void FarmUpdata();
    void AskForLand(std::string_view wait = noWait, std::function<void()> then = {});

    void TouchPlot(std::int32_t plot);
    void TouchUpgrade();
    void ShowGuards();
    void TouchLog();
    void TouchLife();
    void ShowLog(const std::vector<std::string>& sentences);

    bool CanTend() const;
    void Tend();
    void TouchSow();
    void PlantEvent(std::int32_t id, NodePointer<ViewBase> picker = {});
    void TellPlanted(std::int32_t id);

    const LandPlace place;
    const std::int32_t firstPlot;
    bool isAsking = false; // how things stand
    int timesAsked = 0;    // without having been told of anything new
};
