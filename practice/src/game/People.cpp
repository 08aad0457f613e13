#include "practice/src/game/People.h"

#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace practice {

namespace {

constexpr std::int32_t firstId = 910001;
constexpr std::size_t count = 300;
constexpr std::int32_t highest = 100;
constexpr std::int32_t lowest = 1; // no stronger than who has just come to the ladder

std::string nickname(std::size_t number)
{
    constexpr const char* places[] = {"青云", "白露", "听松", "望月", "寒江", "紫竹", "东篱", "南风", "西楼", "北辰",
                                      "流萤", "沧海", "长歌", "浮生", "墨染", "星河", "晚晴", "孤舟", "落雁", "凌霄",
                                      "朝露", "幽兰", "残阳", "飞雪", "半夏", "秋水", "云深", "清欢", "空山", "扶摇"};
    constexpr const char* titles[] = {"居士", "道人", "散人", "剑客", "书生", "童子", "仙子", "老叟", "真人", "行者"};
    const std::size_t place = number % std::size(places), round = number / std::size(places);
    return std::string(places[place]) + titles[(place + round) % std::size(titles)];
}

std::vector<Person> gather()
{
    std::vector<Person> people{
        {.role_id = 900001, .nickname = "清风明月", .level = 34, .isHere = true},
        {.role_id = 900002, .nickname = "采药人", .level = 27, .gender = 2, .isHere = true},
        {.role_id = 900003, .nickname = "听雨楼主", .level = 52},
        {.role_id = 900004, .nickname = "小竹", .level = 8, .gender = 2},
    };
    for (std::size_t number = 0; number < count; ++number) {
        const auto behind = static_cast<std::int32_t>(number);
        const std::int32_t level = highest - (highest - lowest) * behind / static_cast<std::int32_t>(count - 1);
        const std::string name = nickname(number);
        people.push_back({firstId + behind, name, level, name.ends_with("仙子") ? 2 : 1, number % 2 == 0});
    }
    return people;
}

std::span<const Person> people()
{
    static const std::vector<Person> all = gather();
    return all;
}

} // namespace

std::span<const Person> neighbours()
{
    return people().first(people().size() - count);
}

std::span<const Person> rivals()
{
    return people().last(count);
}

const Person* findPerson(std::int32_t role_id)
{
    const auto found = std::ranges::find(people(), role_id, &Person::role_id);
    return found == people().end() ? nullptr : &*found;
}

double powerOf(const Tables& tables, const Person& person)
{
    return std::floor(fight::powerOf(fight::musterRival(tables, person.role_id, person.level)));
}

} // namespace practice
