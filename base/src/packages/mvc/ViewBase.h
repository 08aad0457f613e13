#pragma once

#include "base/src/packages/mvc/ExploreByTouchHelper.h"
#include "base/src/packages/mvc/HoldArea.h"
#include "base/src/packages/mvc/Node.h"
#include "base/src/packages/mvc/ShownMenu.h"

#include <string_view>

class PopWait;

// Every view: a grid of spoken entries over the whole screen. The player swipes through them, activates one by
// sliding up and goes back by sliding down. Only the view that entered last hears; when it leaves, the one below does.
class ViewBase : public Layer, public Explorable {
public:
    using Layer::Layer;
    ~ViewBase() override;

    virtual void onCreate() {}
    virtual void onActive() {} // it hears: at its entry, and when the view above it has left
    // Heard before the gestures.
    void AddHoldArea(HoldArea area) { holdAreas.add(std::move(area)); }

    virtual void TouchBegin(std::span<const platform::Touch> touchs);
    virtual void TouchMoved(std::span<const platform::Touch> touchs);
    virtual void TouchEnded(std::span<const platform::Touch> touchs);

    // A menu is built from the model each time the player moves in it. He stays with the entry that he heard, wherever
    // it stands now. Once that has gone, he hears what stands in its place before a slide up does anything there.
    // Entries beyond the grid lie on further pages: two fingers turn them, one goes on past their ends.
    void ShowMenu(const BindOptions& options, std::function<Menu()> entries);
    // A menu behind the selected entry. A slide down leads back there.
    void ShowSubMenu(const BindOptions& options, std::function<Menu()> entries);
    void LeaveMenu(Speak IsSpeek = Speak::Silent); // he hears where he is then, or else only if his entry has gone
    void ReturnToMenu();                           // to the first one, from all those behind its entries
    // After something that the player has done: if his entry has gone with it, he hears where he is now.
    void RenewMenu();
    void TellEntry(Speak IsSpeek = Speak::Now); // he hears where he is, whatever has become of his entry
    void GoOn();                                // to what has come after the last entry, once `more` has been answered
    // A menu whose entries stay as they are.
    void BindShouShi(const Menu& touch_Event, const BindOptions& options = {});
    std::shared_ptr<MenuCell> GetItemSel(double focusX, double focusY) const;
    std::shared_ptr<MenuCell> GetItemSelByID(std::optional<int> idx = {}) const;
    // Whether such an entry stands somewhere in the shown menu, or after the one that the player heard.
    enum class Where { Anywhere, Ahead };
    bool lists(const std::function<bool(std::string_view)>& isSuch, Where where = Where::Anywhere) const;
    virtual void SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek = Speak::Now);

    // What the server has begun meanwhile, such as a battle, is all that the player hears. A question is none of it.
    bool isInterrupted() const;

    // Closes the view with what is being said, to which it adds where the player is now.
    void ReturnToOpener();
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
    static bool isGestureKey(platform::Key code);

    void showPopWait(std::string_view text = {});
    void dismissPopWait();
    PopWait* popWait() const { return _popWait; }

    // A menu, or a free-form dialog, over this view.
    ViewBase& createDlg(const Menu& touch_Event, const DialogOptions& options);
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
    std::function<void()> askAgain; // appends what no gesture repeats, each time the view hears again
    bool call_and_cancel = false;
    std::optional<ItemData> item_data;

    void onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override;
    void onKeyReleased(platform::Key key) override; // on a desktop, keys stand for gestures
    void onHearing() override;
    void onCovered() override { holdAreas.letGo(); }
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
    // Whether a finger that stays down hears the entries under it; else it still makes a slide.
    virtual bool mayExplore() const { return true; }
    // The view class of the dialogs over this view.
    virtual std::unique_ptr<ViewBase> makeDialogView() const;
    // The size of a grid slot; whole units here.
    virtual platform::Size slotSize(int Num_W, int Num_H) const;
    virtual bool postsEachLayout() const { return true; }

    // There is no further cell beyond this one.
    virtual void reachEnd(int cell);

    bool callFree(double x, double y, int fingers, Gesture event);
    bool isInSubMenu() const { return menus.size() > 1; }
    bool parentTakesTouches() const { return dynamic_cast<const Layer*>(parent()) != nullptr; }
    void activateSelected();
    std::shared_ptr<MenuCell> heardEntry(); // null if another one stands there now, which he hears instead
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
    bool buildMenu();                             // false when it was empty, and the player is elsewhere now
    std::shared_ptr<MenuCell> turnTo(int number); // shows the page with this entry
    bool leaveIfEmpty(Speak IsSpeak);
    void slide(int step, int fingers);
    bool turnPage(int step); // false when there is none
    std::vector<std::shared_ptr<MenuCell>> layOut(const Menu& entries, const BindOptions& options) const;

    int fingers = 0;
    std::optional<TouchData> touch_data;
    HoldAreas holdAreas;
    std::vector<ShownMenu> menus; // the last one is shown, those before lead to it
    PopWait* _popWait = nullptr;
};

void drawEntry(platform::Canvas& canvas, const platform::Rectangle& area, std::string_view text, double fontSize,
               bool isSelected);

// Constructs a root view, for the table of module paths.
template <class View>
std::unique_ptr<Node> makeRootView(Game& game)
{
    auto view = std::make_unique<View>(game);
    view->onCreate();
    return view;
}
