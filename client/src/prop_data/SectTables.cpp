#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_arena_fair.h"
#include "client/src/prop_data/prop_club.h"
#include "client/src/prop_data/prop_club_map.h"
#include "client/src/prop_data/prop_dongtian.h"
#include "client/src/prop_data/prop_rank_reward.h"
#include "client/src/prop_data/prop_saint.h"
#include "client/src/prop_data/prop_two_week.h"

namespace prop_data {

template std::shared_ptr<const ClubTable> decode(std::string_view);
template std::shared_ptr<const ClubMapTable> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, SaintRow>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, DongtianRow>> decode(std::string_view);
template std::shared_ptr<const ArenaFairTable> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, std::map<std::int32_t, RankRewardRow>>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, TwoWeekRow>> decode(std::string_view);

} // namespace prop_data
