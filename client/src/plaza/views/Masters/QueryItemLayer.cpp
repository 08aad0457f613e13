/*
 * Lets three numbers be typed and sends them in one message. They stay texts while they are edited
 * and are checked and converted only on sending.
 */
#include "client/src/plaza/views/Masters/QueryItemLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Masters.h"
#include "client/src/plaza/views/Masters/ManagerLayer.h"
#include "client/src/plaza/views/Masters/TypedField.h"

void QueryItemLayer::onEnter()
{
    constexpr std::int32_t digits = 10;
    PlazaViewBase::onEnter();
    PlayToolSound(game);
    ShowMenu({}, [this] {
        return Menu{
            EntryOf(*this, {"角色ID", "角色ID:", digits}, game_id),
            EntryOf(*this, {"物品ID", "物品ID", digits}, item_id),
            EntryOf(*this, {"所需数量", "所需数量", digits}, num),
            {"发送", [this] { TouchSendMailEvent(); }},
        };
    });
}

void QueryItemLayer::TouchSendMailEvent()
{
    // The amount needs no such test: it starts as "1", and EntryOf ignores empty input.
    if (game_id.empty() || item_id.empty())
        return showToast(game, "发送失败");
    std::array<std::int32_t, 3> numbers{};
    // The order of this list is the order in the message. NumberIn has already told the player
    // about a bad number, so the return is silent.
    for (std::size_t place = 0; const std::string* text : {&game_id, &item_id, &num}) {
        const std::optional<std::int32_t> number = NumberIn(game, *text);
        if (!number)
            return;
        numbers.at(place++) = *number;
    }
    game.NetMgr.send(c2s_query_item_exist{numbers[0], numbers[1], numbers[2]});
}
