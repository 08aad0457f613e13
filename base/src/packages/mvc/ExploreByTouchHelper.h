#pragma once

#include "base/src/Game.h"
#include "base/src/packages/mvc/Menu.h"
#include "base/src/packages/mvc/Node.h"

// Whatever has cells that the phone's own screen reader can reach.
class Explorable {
public:
    virtual ~Explorable() = default;
    virtual const std::vector<std::shared_ptr<MenuCell>>* exploredCells() const = 0; // null before the first layout
    virtual int exploredSelection() const = 0;
    virtual void explore(int id) = 0; // selects the cell, which speaks it
    virtual const Node& exploredNode() const = 0;
};

// On Android, describes the cells of the current menu to the phone's screen reader as virtual views, and selects the
// one that it acts on.
class ExploreByTouchHelper {
public:
    explicit ExploreByTouchHelper(Game& game) : game(game) {}

    void initExploreByTouchHelper(); // the phone's accessibility support is ready
    // Posts the cells as soon as there are some.
    void addVirtualViews(Explorable& view);
    void postVirtualViews(Explorable& view);
    void onPerformAction(std::string_view action);

private:
    void post(const std::string& views);

    Game& game;
    bool isReady = false;
    Explorable* target = nullptr;
    std::weak_ptr<const bool> targetPresence;
};
