#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <optional>
#include <vector>

struct s2c_xunxian_gacha_result;

// Recruiting: visits to immortals who may join the player, and the drawing of hero cards.
class XunXianDataHandle final : public StoreSubject {
public:
    explicit XunXianDataHandle(Store& store);

    void LoadData() override;
    void BeginDay() override { isOutdated = true; }
    // The time is absent where a reply does not change it.
    void onVisitHandle(std::optional<std::int64_t> allow_visit_time, std::int32_t visit_times, std::int32_t buy_times);
    void onDrawCardHandle(std::int64_t allow_gacha_time) { LastDrawCardTime = allow_gacha_time; }

    std::int64_t VisitRestSecond() const; // 0 or less: now
    std::int64_t FreeDrawRestSecond() const;

    std::int32_t VisitCoolTime = 0;
    std::int32_t XSNum = 0; // immortal stones for a card
    std::int32_t TenDraw_XSNum = 0;
    std::int64_t LastFindTime = 0; // the next visit is allowed from then on
    bool isOutdated = false;       // a day has begun, and the server has not told its visits yet
    std::int32_t Free_Count = 0;
    std::int32_t Can_Buy_Count = 0;
    std::int64_t LastDrawCardTime = 0; // the next free card
    std::vector<std::int32_t> item_id; // the cards drawn last

private:
    void onDrawn(const s2c_xunxian_gacha_result& reply);
};
