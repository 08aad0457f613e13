/*
 * Declares the view of a single plot, which holds only the land and the plot's index and reads the
 * plot itself from the store whenever it is needed. The Touch methods react to the menu and may
 * ask or open a picker; Operate and PlantEvent send the requests.
 */
#pragma once

#include "client/src/network/messages/Friends.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/HomelandDataHandle.h"
#include "client/src/plaza/views/Battle/BattleOpening.h"

// Names are enough here, because both types are only taken by reference.
struct FarmResult;
struct s2c_battle_start;

// All that can be done with one plot. Once something has been, the player is back on the land.
class FarmOprtLayer final : public PlazaViewBase {
public:
    FarmOprtLayer(Game& game, const LandPlace& place, std::int32_t plot)
        : PlazaViewBase(game), place(place), FarmIndex(plot)
    {
    }

    void onEnter() override;

private:
    Menu Entries();
    Menu FreeEntries();
    void AddCares(Menu& menu, const HomelandPlot& plot);
    void AddWork(Menu& menu, const HomelandPlot& plot);
    MenuEntry Operation(const std::string& name, std::int32_t type);

    void TouchOperation(std::int32_t type);
    void Operate(std::int32_t type);
    void TouchPlant();
    void PlantEvent(std::int32_t id);
    void Tell(const FarmResult& result);
    void TellText(const FarmResult& result);

    void TouchCapture();
    void AskToCapture(const FriendEntry& person);
    void OpenBattle(const BattleOpening& opening, const s2c_battle_start& start);

    const LandPlace place;
    // Both the key for finding the plot in the store and the field_id of the requests.
    const std::int32_t FarmIndex;
};
