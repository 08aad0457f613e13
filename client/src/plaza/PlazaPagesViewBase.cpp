#include "client/src/plaza/PlazaPagesViewBase.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/plaza/models/GuideHandle.h"

void PlazaPagesViewBase::LastPage()
{
    game.SoundEngine.playEffect("sound/Battle/NextPage.ogg");
    turned = Turned::Back;
    --PageIndex;
    ShowPage();
}

void PlazaPagesViewBase::NextPage()
{
    game.SoundEngine.playEffect("sound/Battle/NextPage.ogg");
    turned = Turned::Forward;
    ++PageIndex;
    ShowPage();
}

void PlazaPagesViewBase::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    const bool isGuided = game.GuideHandle.JudgeGuide();
    const std::shared_ptr<MenuCell> selected = GetItemSelByID();
    if (!isGuided && fingers == 2)
        PageIndex < pageCount() ? NextPage() : game.SoundEngine.SoundSlidedBorder();
    else if (!isGuided && selected && selected->id == 1 && PageIndex > 1)
        LastPage();
    else
        PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers);
}

void PlazaPagesViewBase::OnSlidedRight(double focusX, double focusY, int fingers)
{
    const bool isGuided = game.GuideHandle.JudgeGuide();
    const std::shared_ptr<MenuCell> selected = GetItemSelByID();
    if (!isGuided && fingers == 2)
        PageIndex > 1 ? LastPage() : game.SoundEngine.SoundSlidedBorder();
    else if (!isGuided && selected && selected->id == pagenum && PageIndex < pageCount())
        NextPage();
    else
        PlazaViewBase::OnSlidedRight(focusX, focusY, fingers);
}
