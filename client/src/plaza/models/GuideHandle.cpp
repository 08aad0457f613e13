#include "client/src/plaza/models/GuideHandle.h"

#include "client/src/plaza/PlazaViewBase.h"

void GuideHandle::OnInitData()
{
    GuideId = 0;
    CurGuideState = noGuide;
}

std::unique_ptr<ViewBase> GuideHandle::makeDialogView()
{
    return std::make_unique<PlazaViewBase>(game);
}
