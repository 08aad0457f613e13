#include "client/src/plaza/models/GuideHandle.h"

#include "base/src/app/views/NumberKeyboard.h"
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

std::unique_ptr<NumberKeyboard> GuideHandle::makeNumberKeyboard(std::function<void(std::int64_t)> callback,
                                                                std::int64_t largest)
{
    return std::make_unique<NumberKeyboard>(game, std::move(callback), largest);
}
