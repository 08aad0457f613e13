#include "client/src/plaza/views/Shop/VipLayer.h"

#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_vip.h"

#include <algorithm>

namespace {

std::string privilegesOf(const prop_data::VipRow& level)
{
    using prop_data::VipRow;
    struct Privilege {
        std::int32_t VipRow::*value;
        std::string_view text;
    };
    static constexpr Privilege privileges[] = {{&VipRow::canSkip, "跳过战斗动画，"},
                                               {&VipRow::canClear, "3星通关可扫荡，"},
                                               {&VipRow::freeFindExtraTimes, "每日免费拜访加%d，"},
                                               {&VipRow::zlStageExtraTimes, "灼澜剧情加%d，"},
                                               {&VipRow::qyStageExtraTimes, "气运之争加%d，"},
                                               {&VipRow::jjNoWaitTimes, "竞技天梯免冷却加%d，"},
                                               {&VipRow::jjBugTimes, "竞技天梯仙石挑战加%d，"},
                                               {&VipRow::extraSsSwitchTimes, "每日交换星魂加%d，"}};
    std::string text;
    for (const Privilege& privilege : privileges) {
        if (level.*privilege.value > 0)
            text += FormatText(privilege.text, level.*privilege.value);
    }
    return text;
}

} // namespace

void VipLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowLever(game.GlobalUserItem.vip);
}

void VipLayer::ShowLever(std::int32_t level)
{
    ShowMenu({}, [this, level = std::clamp(level, 1, LastLever())] {
        Menu entries{{FormatText("当前累计充值%d元", game.GlobalUserItem.ChargeSum)}};
        if (const prop_data::VipRow* row = game.GlobalUserItem.szCurList.prop_vip.find(level)) {
            entries.push_back({FormatText("累计充值%d元，可获得VIP%s特权，具体特权如下:", row->chargeSum, level)});
            entries.push_back({privilegesOf(*row)});
        }
        if (level > 1)
            entries.push_back({"上一级特权", [this, level] { ShowLever(level - 1); }});
        if (level < LastLever())
            entries.push_back({"下一级特权", [this, level] { ShowLever(level + 1); }});
        return entries;
    });
}

std::int32_t VipLayer::LastLever() const
{
    constexpr std::int32_t openToAll = 5;
    const auto& levels = game.GlobalUserItem.szCurList.prop_vip.rows();
    const std::int32_t highest = levels.empty() ? 1 : std::max(levels.rbegin()->first, 1);
    return std::min(highest, std::max(game.GlobalUserItem.vip + 1, openToAll));
}
