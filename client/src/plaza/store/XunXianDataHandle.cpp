/*
 * Keeps the state of visits and card draws: when the next free one is due, how many visits are
 * left, and which cards came last. The server's pushes set it, LoadData adds the costs and the
 * cooling time from the rules table, and the two RestSecond methods compare the stored times with
 * the clock.
 */
#include "client/src/plaza/store/XunXianDataHandle.h"

#include "base/src/records/Json.h"
#include "client/src/network/messages/Recruiting.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_xunxian.h"
#include "platform/Platform.h"

#include <fmt/format.h>

XunXianDataHandle::XunXianDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_xunxian_info>([this](const s2c_xunxian_info& info) {
        isOutdated = false;
        onVisitHandle(info.allow_visit_time, info.visit_times, info.buy_times);
        onDrawCardHandle(info.allow_gacha_time);
    });
    store.Pushes.Keep<s2c_xunxian_buy_result>([this](const s2c_xunxian_buy_result& reply) {
        // A failed reply is ignored, so the counts and the time stay as they were.
        if (reply.result != s2c_xunxian_buy_result::Failed)
            onVisitHandle(reply.allow_visit_time, reply.visit_times, reply.buy_times);
    });
    store.Pushes.Keep<s2c_xunxian_hire_result>([this](const s2c_xunxian_hire_result& reply) {
        if (reply.result != s2c_xunxian_hire_result::Failed)
            onVisitHandle(reply.allow_visit_time, reply.visit_times, reply.buy_times);
    });
    store.Pushes.Keep<s2c_xunxian_visitgod>([this](const s2c_xunxian_visitgod& visit) {
        // A visit moves only the time; the counts stay.
        if (visit.result_id != 0)
            LastFindTime = visit.allow_visit_time;
    });
    store.Pushes.Keep<s2c_xunxian_gacha_result>([this](const s2c_xunxian_gacha_result& reply) {
        if (reply.result != s2c_xunxian_gacha_result::Failed)
            onDrawn(reply);
    });
}

// Only a single card can have been the free one.
void XunXianDataHandle::onDrawn(const s2c_xunxian_gacha_result& reply)
{
    // A list that can't be read becomes an empty one, which is logged below.
    item_id = records::fromJson<std::vector<std::int32_t>>(reply.card_list).value_or(std::vector<std::int32_t>());
    const auto isUnknown = [this](std::int32_t card) { return !game.GlobalUserItem.szCurList.prop_item.find(card); };
    // Cards missing from the item table are removed, so item_id holds only cards that can be
    // looked up there.
    if (std::erase_if(item_id, isUnknown) > 0 || item_id.empty())
        game.platform.log(fmt::format("s2c_xunxian_gacha_result: cards that nobody knows: {}", reply.card_list));
    if (item_id.size() == 1)
        onDrawCardHandle(reply.allow_gacha_time);
}

void XunXianDataHandle::LoadData()
{
    const prop_data::XunxianTable& rules = *game.GlobalUserItem.szCurList.prop_xunxian;
    VisitCoolTime = rules.visits.coolingtime;
    XSNum = rules.gacha.cost;
    TenDraw_XSNum = rules.gacha.costbyten;
}

void XunXianDataHandle::onVisitHandle(std::optional<std::int64_t> allow_visit_time, std::int32_t visit_times,
                                      std::int32_t buy_times)
{
    // Without a new time the old one stays, while both counts are always replaced.
    LastFindTime = allow_visit_time.value_or(LastFindTime);
    Free_Count = visit_times;
    Can_Buy_Count = buy_times;
}

std::int64_t XunXianDataHandle::VisitRestSecond() const
{
    // With a stored time of 1000 this gives 60 at 940 and -10 at 1010, so zero or less means that
    // the wait is over.
    return LastFindTime - game.DataCoreHandle.time().now;
}

std::int64_t XunXianDataHandle::FreeDrawRestSecond() const
{
    return LastDrawCardTime - game.DataCoreHandle.time().now;
}
