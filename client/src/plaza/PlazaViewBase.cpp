#include "client/src/plaza/PlazaViewBase.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/Teacher.h"

#include <ranges>

bool PlazaViewBase::takesGesture(Gesture event, double, double, int fingers)
{
    return (isTaught() && game.Teacher.takesGesture(*this, event, fingers)) ||
           game.CopyBuffer.takesGesture(event, fingers);
}

void PlazaViewBase::SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek)
{
    ViewBase::SetItemSel(ItemSel, Is_Speek);
    if (ItemSel && isTaught())
        game.Teacher.OnHeard(*ItemSel);
}

bool PlazaViewBase::mayExplore() const
{
    return !isTaught() || game.Teacher.mayExplore();
}

bool PlazaViewBase::isTaught() const
{
    const auto* below = dynamic_cast<const PlazaViewBase*>(parent());
    return !below || below->isTaught();
}

void PlazaViewBase::reachEnd(int cell)
{
    ViewBase::reachEnd(cell);
    SetItemSel(GetItemSelByID(cell));
}

void PlazaViewBase::await(std::string_view wait, Requests::Request request)
{
    request.isCovering = wait != noWait;
    game.NetMgr.requests.await(std::move(request));
    if (wait != noWait)
        showPopWait(wait);
}

bool PlazaViewBase::TellResult(const std::string& text)
{
    if (text.empty())
        return false;
    showToast(game, text);
    if (game.Teacher.isObeyed())
        game.Teacher.OnNextStep();
    else if (auto* opener = isInScene() ? nullptr : dynamic_cast<ViewBase*>(game.appdf.hearingLayer()))
        opener->TellEntry(Speak::Append); // the screen has closed with it
    return true;
}

void PlazaViewBase::ReturnToOpener(const std::string& text)
{
    if (text.empty())
        return ViewBase::ReturnToOpener();
    const bool isInBattle = isInterrupted(); // and stays there
    removeFromParent();
    if (isInBattle)
        showToast(game, text);
    else
        TellResult(text);
}

void PlazaViewBase::PlayMusic(const std::string& file)
{
    music = file;
    game.SoundEngine.playMusic(file);
}

void PlazaViewBase::onExit()
{
    if (music.empty())
        return;
    const std::vector<ViewBase*> views = game.appdf.GetAllBaseView();
    for (const ViewBase* below : views | std::views::reverse) {
        const auto* screen = dynamic_cast<const PlazaViewBase*>(below);
        if (screen && !screen->music.empty()) {
            game.SoundEngine.playMusic(screen->music);
            return;
        }
    }
}

std::unique_ptr<ViewBase> PlazaViewBase::makeDialogView() const
{
    return std::make_unique<PlazaViewBase>(game);
}

platform::Size PlazaViewBase::slotSize(int Num_W, int Num_H) const
{
    return {game.appdf.WIDTH / Num_W, game.appdf.HEIGHT / Num_H};
}
