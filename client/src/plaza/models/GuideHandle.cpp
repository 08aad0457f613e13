#include "client/src/plaza/models/GuideHandle.h"

#include "base/src/app/views/NumberKeyboard.h"
#include "client/src/network/messages/Guide.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/models/GlobalUserItem.h"

#include <fmt/format.h>

void GuideHandle::OnInitData()
{
    GuideId = GuideStep = 0;
    CurGuideState = noGuide;
}

void GuideHandle::LoadData()
{
    game.NetMgr.recv_bind<s2c_guide_info>([this](const s2c_guide_info& info) { OnHandleGuideData(info.guide_id); });
}

void GuideHandle::OnHandleGuideData(int guide_id)
{
    GuideId = game.GlobalUserItem.GuideId = std::max(guide_id, 1);
}

std::string GuideHandle::SplicingIdAndStep() const
{
    return fmt::format("{}{}{:02}", GuideId >= 1 && GuideId <= 9 ? "0" : "", GuideId, GuideStep);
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
