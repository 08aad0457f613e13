#pragma once

#include "base/src/packages/mvc/ExploreByTouchHelper.h"
#include "base/src/packages/mvc/Menu.h"
#include "base/src/packages/mvc/Node.h"

#include <string_view>

class PopWait;

// Every view: a grid of spoken entries over the whole screen. The player swipes through them, activates one by
// sliding up and goes back by sliding down. Only the view that entered last hears; when it leaves, the one below does.
class ViewBase : public Layer, public Explorable {
public:
    using Layer::Layer;
    ~ViewBase() override;

    virtual void onCreate() {}
    virtual void onActive() {} // the view takes the keys: at its entry, and when the view above it leaves

    void requireKeyEvent();
    void removeKeyEvent() { hasKeys = false; }
    // A finger that was down before the view heard again belongs to nobody.
    void forgetTouches() { touch_data.reset(); }

    virtual void TouchBegin(std::span<const platform::Touch> touchs);
    virtual void TouchMoved(std::span<const platform::Touch> touchs);
    virtual void TouchEnded(std::span<const platform::Touch> touchs);

    virtual void BindShouShi(std::vector<MenuEntry> touch_Event, const BindOptions& options = {});
    std::shared_ptr<MenuCell> GetItemSel(double focusX, double focusY) const;
    std::shared_ptr<MenuCell> GetItemSelByID(std::optional<int> idx = {}) const;
    virtual void SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, const SelectOptions& options = {});
    void SetItemName(const std::string& string, std::optional<int> idx = {});
    std::optional<std::string> GetItemName(std::optional<int> idx = {}) const;

    // Closes the view, unless it is a root view and not forced. Speech stops.
    enum class Exit { Asked, Forced };
    void RemoveSelfEx(Exit isForceExit = Exit::Asked);

    // Every gesture comes through here.
    void hearGesture(Gesture event, double x, double y, int fingers);
    virtual void OnSignleClick(double focusX, double focusY, int fingers);
    virtual void OnDoubleClick(double focusX, double focusY, int fingers);
    virtual void OnSignleLongPressed(double focusX, double focusY, int fingers);
    virtual void OnDoubleLongPressed(double focusX, double focusY, int fingers);
    virtual void OnSlidedLeft(double focusX, double focusY, int fingers);
    virtual void OnSlidedRight(double focusX, double focusY, int fingers);
    virtual void OnSlidedUp(double focusX, double focusY, int fingers);
    virtual void OnSlidedDown(double focusX, double focusY, int fingers);
    virtual void OnSlidedMove(double focusX, double focusY, int fingers);
    virtual void OnKeyUp(platform::Key code); // on a desktop, keys stand for gestures
    static bool isGestureKey(platform::Key code);

    void showPopWait(std::string_view text = {});
    void dismissPopWait();
    PopWait* popWait() const { return _popWait; }

    // A menu, or a free-form dialog, over this view.
    ViewBase& createDlg(const std::vector<MenuEntry>& touch_Event, const DialogOptions& options);
    ViewBase& createDlg2(CallFunction callFunction);
    // Constructs a screen over this one.
    template <class View, class... Arguments>
    View& Open(Arguments&&... arguments)
    {
        auto view = std::make_unique<View>(game, std::forward<Arguments>(arguments)...);
        view->onCreate();
        return addChild(std::move(view));
    }

    CallFunction callFunction;
    std::function<void()> askAgain; // appends what the view asks and no gesture repeats
    bool call_and_cancel = false;
    std::optional<ItemData> item_data;

    void onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override;
    void onKeyReleased(platform::Key key) override;
    void draw(platform::Canvas& canvas) const override;

    const std::vector<std::shared_ptr<MenuCell>>* exploredCells() const override;
    int exploredSelection() const override;
    void explore(int id) override;
    const Node& exploredNode() const override { return *this; }

protected:
    void onEnter() override;
    void onCleanup() override;

    // True when the gesture has been dealt with, and the view's own answer to it is not wanted.
    virtual bool takesGesture(Gesture, double /*x*/, double /*y*/, int /*fingers*/) { return false; }
    // The view class of the dialogs over this view.
    virtual std::unique_ptr<ViewBase> makeDialogView() const;
    // The size of a grid slot; whole units here.
    virtual platform::Size slotSize(int Num_W, int Num_H) const;
    virtual bool postsEachLayout() const { return true; }
    // On a paged screen, the cell that a step back from the first one leads to.
    virtual int lastCellOfPage() const { return 0; }

    // There is no further cell beyond this one.
    virtual void reachEnd(int cell);

    bool callFree(double x, double y, int fingers, Gesture event);
    bool hasMenuFor(int fingers) const { return item_data && fingers == 1; }
    bool parentTakesTouches() const { return dynamic_cast<const Layer*>(parent()) != nullptr; }
    void activateSelected();
    void selectUnderFinger(double x, double y);

private:
    struct TouchData {
        std::vector<platform::Touch> beginTouchs;
        bool isTouchDown = false;
        bool IsInSmallArea = false;
        bool isDoubleDown = false;
        bool isTouchSelect = false;
        bool firstChuMo = false;
    };

    void onTapTimer();
    void onLongPressTimer();
    std::vector<std::shared_ptr<MenuCell>> layOut(const std::vector<MenuEntry>& entries, const BindOptions& options,
                                                  std::vector<std::function<void()>>& initialisers) const;
    std::shared_ptr<MenuCell> chooseCell(const BindOptions& options) const;

    int fingers = 0;
    std::optional<TouchData> touch_data;
    bool hasKeys = false;
    PopWait* _popWait = nullptr;
};

// Constructs a root view, for the table of module paths.
template <class View>
std::unique_ptr<Node> makeRootView(Game& game)
{
    auto view = std::make_unique<View>(game);
    view->onCreate();
    return view;
}
