#include "client/src/plaza/views/War/WarOrders.h"

#include "client/src/common/Format.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"

#include <array>

namespace {

template <std::size_t count>
std::string_view nameOf(const std::array<std::string_view, count>& names, std::int32_t number)
{
    return number >= 0 && number < std::ssize(names) ? names[static_cast<std::size_t>(number)] : "";
}

} // namespace

MenuEntry WarOrder(Game& game, std::string_view name, std::int32_t type)
{
    return {std::string(name), [&game, type] { game.NetMgr.send(c2s_club_battle_manage{.type = type}); }};
}

Menu WarOrders(Game& game)
{
    return {WarOrder(game, "重置战场", 1), WarOrder(game, "得分", 3), WarOrder(game, "缩圈", 2),
            WarOrder(game, "六魂幡", 4), WarOrder(game, "六魂幡20zha", 5)};
}

MenuEntry WarModes(const Game& game)
{
    static constexpr std::array<std::string_view, 2> banners{"重置幡", "计时幡"};
    static constexpr std::array<std::string_view, 6> ways{"", "中心", "左下", "右下", "右上", "左上"};
    const WarField& field = game.DataCoreHandle.WanXianData.Field;
    return {FormatText("当前六魂幡种类：%s，缩圈方向%s", nameOf(banners, field.mark_type),
                       nameOf(ways, field.shrink_type))};
}
