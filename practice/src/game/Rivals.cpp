#include "practice/src/game/Rivals.h"

#include <vector>

namespace practice {

namespace {

constexpr std::int32_t firstId = 910001;
constexpr std::size_t count = 300;
constexpr std::int32_t highest = 100;
constexpr std::int32_t lowest = 10;

std::string nickname(std::size_t number)
{
    constexpr const char* places[] = {"青云", "白露", "听松", "望月", "寒江", "紫竹", "东篱", "南风", "西楼", "北辰",
                                      "流萤", "沧海", "长歌", "浮生", "墨染", "星河", "晚晴", "孤舟", "落雁", "凌霄",
                                      "朝露", "幽兰", "残阳", "飞雪", "半夏", "秋水", "云深", "清欢", "空山", "扶摇"};
    constexpr const char* titles[] = {"居士", "道人", "散人", "剑客", "书生", "童子", "仙子", "老叟", "真人", "行者"};
    const std::size_t place = number % std::size(places), round = number / std::size(places);
    return std::string(places[place]) + titles[(place + round) % std::size(titles)];
}

} // namespace

std::span<const Rival> rivals()
{
    static const std::vector<Rival> all = [] {
        std::vector<Rival> made;
        for (std::size_t number = 0; number < count; ++number) {
            const auto behind = static_cast<std::int32_t>(number);
            const std::int32_t level = highest - (highest - lowest) * behind / static_cast<std::int32_t>(count - 1);
            made.push_back({firstId + behind, nickname(number), level});
        }
        return made;
    }();
    return all;
}

const Rival* findRival(std::int32_t role_id)
{
    const auto number = static_cast<std::size_t>(role_id) - firstId;
    return number < count ? &rivals()[number] : nullptr;
}

} // namespace practice
