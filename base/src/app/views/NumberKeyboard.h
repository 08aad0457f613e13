#pragma once

#include "base/src/packages/mvc/ExploreByTouchHelper.h"
#include "base/src/packages/mvc/Menu.h"
#include "base/src/packages/mvc/Node.h"

#include <cstdint>
#include <functional>
#include <limits>
#include <string>
#include <string_view>

class ViewBase;

// A keypad over the whole screen. A finger that moves over it hears the keys, and presses the one that it leaves.
class NumberKeyboard : public Layer, public Explorable {
public:
    // The callback gets the number once, after the keypad has closed. One above the largest is refused by speech.
    using InputFinish = std::function<void(std::int64_t number)>;
    static constexpr std::int64_t largestInt32 = std::numeric_limits<std::int32_t>::max();
    static constexpr std::int64_t unlimited = std::numeric_limits<std::int64_t>::max();

    NumberKeyboard(Game& game, InputFinish callback, std::int64_t largest = largestInt32);

    // Selects a key without pressing it.
    void SetItemSel(const MenuCell& key, Speak Is_Speek = Speak::Now);

    void onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override;
    void onKeyReleased(platform::Key key) override;
    void onHearing() override;
    bool ownsKeyboard() const override { return true; }
    void draw(platform::Canvas& canvas) const override;

    const std::vector<std::shared_ptr<MenuCell>>* exploredCells() const override { return &item_data.cellData; }
    int exploredSelection() const override { return 1; }
    void explore(int id) override;
    const Node& exploredNode() const override { return *this; }

protected:
    void onEnter() override;
    void onCleanup() override;

    // Lays out the keys and announces them.
    virtual void BindShouShi();
    // Hears the first finger alone.
    virtual void onTouchsEvent(platform::TouchPhase phase, const platform::Touch& touch);

    void layOutKeys();
    void addTTSNode(std::string_view name, int column, int row, int width = 1);
    void announce();
    // The name of the key under a point, or of the read-out above the keys.
    std::string SelectNode(double x, double y) const;
    // The finger has come to this key.
    void hearKey(const std::string& key);
    void SelTouchEnded(); // presses the selected key
    void back();

    std::string selNum = "空"; // the key under the finger, or that there is none
    std::string selNumAry;     // the digits entered so far

private:
    void press(std::string_view key);
    void finish();
    std::string readOut() const { return "已输入:" + selNumAry; }
    double rowHeight() const;

    InputFinish callback;
    std::int64_t largest;
    ItemData item_data;
    bool isFingerDown = false;
};

// Over a view. The tutorial has its own keypad.
void ShowNumberKeyDlg(ViewBase& context, NumberKeyboard::InputFinish callback,
                      std::int64_t largest = NumberKeyboard::largestInt32);
