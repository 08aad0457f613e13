#include "base/src/app/views/ShowDialog.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/Tutorial.h"
#include "base/src/app/appdf.h"
#include "platform/Clock.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <fmt/format.h>

namespace {

constexpr std::string_view noticePrompt = "上滑继续";

// A toast's text, on its way up and out of the screen.
class Banner final : public Node {
public:
    Banner(Game& game, std::string_view message, double delaytime)
        : Node(game), message(message), delaytime(delaytime), start(game.platform.clock().steady())
    {
    }

    void onEnter() override
    {
        constexpr double drawingStep = 1.0 / 30;
        every(drawingStep, [this] { game.platform.window().redraw(); });
        after(riseTime + delaytime, [this] { removeFromParent(); });
    }

    void draw(platform::Canvas& canvas) const override
    {
        const double time = std::chrono::duration<double>(game.platform.clock().steady() - start).count();
        const double height = game.appdf.HEIGHT;
        const double y = time < riseTime ? height * (0.5 + 0.25 * time / riseTime)
                                         : height * (0.75 + 0.25 * (time - riseTime) / delaytime);
        const platform::Rectangle strip{0, y, game.appdf.WIDTH, 60};
        canvas.fill(strip, {0, 0, 0, 180});
        canvas.text(strip, message, 33, {255, 255, 0});
    }

private:
    static constexpr double riseTime = 0.5;

    std::string message;
    double delaytime;
    platform::Microseconds start;
};

void fillDialog(ViewBase& dialog, const std::string& message, DialogAnswer callback, const ShowDialogOptions& options,
                bool isTaught)
{
    Game& game = dialog.game;
    const QueryType queryType = options.queryType;
    const std::string_view prompt = queryType == QueryType::Notice && !isTaught ? noticePrompt : confirmPrompt;
    auto panel = std::make_unique<DialogPanel>(game);
    panel->texts = {message, std::string(prompt)};
    dialog.addChild(std::move(panel));

    const platform::Microseconds mayConfirm =
        game.platform.clock().steady() + std::chrono::seconds(options.confirmAfter);
    dialog.callFunction = [&dialog, queryType, mayConfirm, callback = std::move(callback)](double, double, int,
                                                                                           Gesture event) {
        const bool confirmed = event == Gesture::SlidedUp;
        if (!confirmed && (event != Gesture::SlidedDown || queryType == QueryType::Notice))
            return;
        const auto left = std::chrono::ceil<std::chrono::seconds>(mayConfirm - dialog.game.platform.clock().steady());
        if (confirmed && left.count() > 0)
            return showToast(dialog.game, fmt::format("风险操作，请等待{}秒。", left.count()));
        dialog.RemoveSelfEx(ViewBase::Exit::Forced);
        if (callback)
            callback(confirmed);
    };
}

void speakDialog(ViewBase& dialog, const std::string& message, QueryType queryType, bool isTaught)
{
    Game& game = dialog.game;
    if (isTaught)
        return game.SpeecherEngine.speak(message);
    const auto prompt = [&game, queryType] {
        if (queryType != QueryType::OwnWords)
            game.SpeecherEngine.speak_append(queryType == QueryType::Notice ? noticePrompt : confirmPrompt);
    };
    dialog.askAgain = [&game, message, prompt] {
        game.SpeecherEngine.speak_append(message);
        prompt();
    };
    game.SpeecherEngine.speak(message);
    prompt();
}

} // namespace

std::unique_ptr<ViewBase> makeDialogView(Game& game)
{
    return game.Tutorial.isObeyed() ? game.Tutorial.makeDialogView() : std::make_unique<ViewBase>(game);
}

void showToast(Game& game, std::string_view message, double delaytime)
{
    constexpr double shortest = 1;
    if (message.empty() || delaytime < shortest)
        return;
    game.SpeecherEngine.speak(message);
    repeatQuestion(game);
    game.MyApp.addChild(std::make_unique<Banner>(game, message, delaytime));
}

void repeatQuestion(Game& game)
{
    const auto* view = dynamic_cast<const ViewBase*>(game.appdf.hearingLayer());
    if (view && view->askAgain)
        view->askAgain();
}

void ShowDialog(ViewBase& context, const std::string& message, DialogAnswer callback, const ShowDialogOptions& options)
{
    ShowDialog(context, makeDialogView(context.game), message, std::move(callback), options);
}

void ShowDialog(Game& game, const std::string& message, DialogAnswer callback, const ShowDialogOptions& options)
{
    ShowDialog(game.MyApp, std::make_unique<ViewBase>(game), message, std::move(callback), options);
}

void ShowDialog(Node& parent, std::unique_ptr<ViewBase> dialog, const std::string& message, DialogAnswer callback,
                const ShowDialogOptions& options)
{
    Game& game = parent.game;
    if (callback) // once the dialog has gone, its parent may have nothing left to show, and close as well
        callback = parent.whileHere(std::move(callback));
    // What comes over everything is none of the tutorial's doing.
    const bool isTaught = game.Tutorial.isObeyed() && &parent != &game.MyApp;
    game.SoundEngine.playEffect("sounds/ui/dialog.ogg");
    fillDialog(*dialog, message, std::move(callback), options, isTaught);
    speakDialog(parent.addChild(std::move(dialog)), message, options.queryType, isTaught);
}

void DialogPanel::draw(platform::Canvas& canvas) const
{
    const double width = game.appdf.WIDTH, height = game.appdf.HEIGHT;
    canvas.fill({0, 0, width, height}, {0, 0, 0});
    const double row = height / static_cast<double>(texts.size());
    double y = height;
    for (const std::string& text : texts)
        canvas.text({0, y -= row, width, row}, text, 80, {255, 250, 235});
}
