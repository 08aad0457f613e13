#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"
#include "client/src/prop_data/prop_task.h"
#include "client/src/prop_data/prop_vip.h"
#include "client/src/prop_data/prop_xunxian.h"

namespace prop_data {

template <class Row>
using Rows = std::map<std::int32_t, Row>;

template std::shared_ptr<const Rows<std::int32_t>> decode(std::string_view); // prop_role_level, prop_vitality_level
template std::shared_ptr<const Rows<Rows<RewardEntry>>> decode(std::string_view); // prop_check
template std::shared_ptr<const Rows<DailyRow>> decode(std::string_view);
template std::shared_ptr<const Rows<Rows<DailyRow>>> decode(std::string_view); // prop_daily_week
template std::shared_ptr<const Rows<TaskRow>> decode(std::string_view);
template std::shared_ptr<const Rows<VipRow>> decode(std::string_view);
template std::shared_ptr<const XunxianTable> decode(std::string_view);
template std::shared_ptr<const Rows<ShopRow>> decode(std::string_view);
template std::shared_ptr<const Rows<ShopExtraRow>> decode(std::string_view);

} // namespace prop_data
