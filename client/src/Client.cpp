#include "client/src/Client.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ExitDialog.h"
#include "base/src/app/views/MainScene.h"
#include "base/src/app/views/PopWait.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/ExploreByTouchHelper.h"
#include "client/src/common/BannedWords.h"
#include "client/src/external/MultiPlatform.h"
#include "client/src/logon/LogonScene.h"
#include "client/src/logon/ServerScene.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/ClientScene.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "platform/Window.h"

#include <fmt/format.h>

#include <cmath>

// A Game is made of references to the members behind it; they are built in the order in which they need each other.
struct Client::World {
    explicit World(platform::Platform& platform)
        : game{.platform = platform,
               .appdf = appdf,
               .SpeecherEngine = SpeecherEngine,
               .SoundEngine = SoundEngine,
               .MyApp = MyApp,
               .ExploreByTouchHelper = ExploreByTouchHelper,
               .CopyBuffer = CopyBuffer,
               .Tutorial = Teacher,
               .Teacher = Teacher,
               .GuideHandle = GuideHandle,
               .MultiPlatform = MultiPlatform,
               .NetMgr = NetMgr,
               .GlobalUserItem = GlobalUserItem,
               .BannedWords = BannedWords,
               .DataCoreHandle = DataCoreHandle}
    {
    }

    Game game;
    ::appdf appdf{game};
    ::SpeecherEngine SpeecherEngine{game};
    ::SoundEngine SoundEngine{game};
    ::ExploreByTouchHelper ExploreByTouchHelper{game};
    ::CopyBuffer CopyBuffer{game};
    ::Teacher Teacher{game};
    ::GuideHandle GuideHandle;
    ::MultiPlatform MultiPlatform{game};
    ::NetMgr NetMgr{game};
    ::GlobalUserItem GlobalUserItem{game};
    ::BannedWords BannedWords{[this] { return appdf.readResource("client/res/words/banned.txt").value_or(""); }};
    ::DataCoreHandle DataCoreHandle{game};
    ::MyApp MyApp{game,
                  {
                      {"base.src.app.views.MainScene", makeRootView<MainScene>},
                      {"client.src.logon.LogonScene", makeRootView<LogonScene>},
                      {"client.src.logon.ServerScene", makeRootView<ServerScene>},
                      {"client.src.plaza.ClientScene", makeRootView<ClientScene>},
                  }};
};

namespace {

// The design area keeps its shape and grows on one side until it fills the screen.
void fitDesignSize(Game& game)
{
    constexpr double width = 750;
    constexpr double height = 1334;
    const platform::Size frame = game.platform.window().frameSize();
    const double scaleX = frame.width / width;
    const double scaleY = frame.height / height;
    ::appdf& appdf = game.appdf;
    appdf.scale = std::min(scaleX, scaleY);
    if (scaleX < scaleY)
        appdf.HEIGHT = std::ceil(frame.height / scaleX);
    else
        appdf.WIDTH = std::ceil(frame.width / scaleY);
    game.platform.window().setDesignSize({appdf.WIDTH, appdf.HEIGHT});
}

// The player hears what he waits for. What nobody has answered for too long lets go of him.
void tellWait(ViewBase& waiting)
{
    if (!waiting.popWait()->isOverdue())
        return waiting.popWait()->speak();
    showToast(waiting.game, "服务器连接失败，请稍后再试！");
    waiting.game.NetMgr.requests.refuse();
    waiting.dismissPopWait(); // whatever is asked now instead, he doesn't wait twice
}

// A text field is open, even if something lies over it.
bool isTyping(Game& game)
{
    bool isFound = false;
    game.MyApp.walk([&isFound](Node& node) {
        const auto* layer = dynamic_cast<Layer*>(&node);
        isFound = isFound || (layer && layer->isInScene() && layer->ownsKeyboard());
    });
    return isFound;
}

bool isQuestion(const Layer& layer)
{
    const auto* view = dynamic_cast<const ViewBase*>(&layer);
    return view && view->callFunction && !view->ownsKeyboard();
}

// A question that comes while the player types must not take his letters for an answer. He hears that they go nowhere,
// and the question again.
void refuseTyping(Game& game)
{
    game.SoundEngine.SoundSlidedBorder();
    if (!game.SpeecherEngine.isSpeaking())
        repeatQuestion(game);
}

ExitDialog* findExitDialog(Game& game)
{
    ExitDialog* found = nullptr;
    game.MyApp.walk([&found](Node& node) {
        if (auto* dialog = dynamic_cast<ExitDialog*>(&node))
            found = dialog;
    });
    return found;
}

} // namespace

Client::Client(platform::Platform& platform) : world(std::make_unique<World>(platform))
{
    fitDesignSize(game());
    game().MyApp.enterScene("base.src.app.views.MainScene");
}

Client::~Client() = default;

Game& Client::game()
{
    return world->game;
}

void Client::touch(platform::TouchPhase phase, std::span<const platform::Touch> touches)
{
    Layer* layer = game().appdf.hearingLayer();
    if (!layer)
        return;
    if (ViewBase* waiting = game().appdf.waitingView()) {
        if (phase == platform::TouchPhase::Began)
            tellWait(*waiting);
        phase = platform::TouchPhase::Cancelled; // else a lift after the wait would end an older gesture
    }
    layer->onTouch(phase, touches);
}

void Client::keyReleased(platform::Key key)
{
    Layer* layer = game().appdf.hearingLayer();
    const bool isTyped = isTyping(game());
    if (key == platform::Key::Escape || (key == platform::Key::Backspace && !isTyped)) {
        if (ExitDialog* dialog = findExitDialog(game()))
            dialog->open();
        return;
    }
    if (!layer)
        return;
    const bool isAnswer = key == platform::Key::Space || (key >= platform::Key::Up && key <= platform::Key::Right);
    if (isTyped && !isAnswer && isQuestion(*layer))
        return refuseTyping(game());
    if (ViewBase* waiting = game().appdf.waitingView()) {
        if (ViewBase::isGestureKey(key))
            tellWait(*waiting);
        return;
    }
    layer->onKeyReleased(key);
}

void Client::textTyped(std::string_view text)
{
    if (Layer* layer = game().appdf.hearingLayer())
        layer->onTextTyped(text);
}

void Client::background()
{
    game().platform.log("background");
    game().MyApp.backgroundcallback(false);
}

void Client::foreground()
{
    game().platform.log("foreground");
    if (ViewBase* waiting = game().appdf.waitingView())
        waiting->popWait()->beginAgain(); // he may have been away to pay, and the answer is about to come
    game().MyApp.backgroundcallback(true);
    repeatQuestion(game());
}

void Client::call(std::string_view name, std::string_view text)
{
    if (name == "g_NativeToast") {
        game().platform.log(fmt::format("g_NativeToast {}", text));
        showToast(game(), text);
    } else if (name == "__initExploreByTouchHelper") {
        game().ExploreByTouchHelper.initExploreByTouchHelper();
    } else if (name == "onPerformAction") {
        if (ViewBase* waiting = game().appdf.waitingView())
            tellWait(*waiting);
        else
            game().ExploreByTouchHelper.onPerformAction(text);
    } else {
        game().platform.log(fmt::format("unknown call from the phone: {}", name));
    }
}

void Client::step()
{
    game().appdf.scheduler.run();
    game().MyApp.finishStep();
}

void Client::draw(platform::Canvas& canvas)
{
    game().MyApp.drawAll(canvas);
}
