#include "base/src/app/views/ExitDialog.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"

namespace {

constexpr int quiet = 10;
constexpr double listeningStep = 0.1;

} // namespace

void regbackKey(ViewBase& view)
{
    for (const auto& child : view.children()) {
        if (dynamic_cast<const ExitDialog*>(child.get()))
            return;
    }
    view.addChild(std::make_unique<ExitDialog>(view.game));
}

void ExitDialog::open()
{
    if (!dialog && alertTipExit)
        return;
    game.SpeecherEngine.stop();
    if (dialog)
        return game.appdf.letHear(*dialog);
    answer = Answer::Open;
    auto view = std::make_unique<ViewBase>(game);
    auto panel = std::make_unique<DialogPanel>(game);
    panel->texts = {"您选择了退出游戏！", "上滑确定，下滑取消"};
    view->addChild(std::move(panel));
    view->callFunction = [this](double, double, int, Gesture event) {
        if (event == Gesture::SlidedUp)
            close(Answer::Leave);
        else if (event == Gesture::SlidedDown)
            close(Answer::Stay);
    };
    dialog = &game.MyApp.addChild(std::move(view));
    askBySound();
    // A battle may begin over it, which the player hears alone. Whatever has ended the sound, a slide up ends the
    // program only while he hears it.
    dialog->every(listeningStep, [this] { dialog->isHearing() ? askBySound() : restoreSounds(); });
}

void ExitDialog::askBySound()
{
    if (alertTipExit && game.platform.audio().state(*alertTipExit) != platform::AudioState::Ended)
        return;
    if (game.SoundEngine.getMusicVolume() >= 2 * quiet)
        game.SoundEngine.setMusicVolume(quiet, Save::No);
    game.SoundEngine.setEffectsVolume(quiet, {}, Save::No);
    alertTipExit = game.SoundEngine.playEffect("sounds/exitTips.ogg", Loop::Yes, {}, 100);
}

void ExitDialog::close(Answer given)
{
    if (answer != Answer::Open)
        return;
    constexpr double shrinkTime = 0.2;
    constexpr double closeTime = 0.3;
    answer = given;
    after(shrinkTime, [this] { std::exchange(dialog, nullptr)->removeFromParent(); });
    after(closeTime, [this] {
        if (answer == Answer::Leave)
            return game.platform.exit(0);
        restoreSounds();
    });
}

void ExitDialog::restoreSounds()
{
    if (!alertTipExit)
        return;
    game.SoundEngine.init();
    game.SoundEngine.setMusicVolume(game.SoundEngine.getMusicVolume(), Save::No);
    game.SoundEngine.setEffectsVolume(game.SoundEngine.geteffectVolum(), {}, Save::No);
    game.SoundEngine.stopEffects(*alertTipExit);
    alertTipExit.reset();
}

void ExitDialog::onCleanup()
{
    // The view that asked is gone, and with it the question.
    if (dialog)
        std::exchange(dialog, nullptr)->removeFromParent();
    if (answer == Answer::Leave)
        game.platform.exit(0);
    else
        restoreSounds();
}
