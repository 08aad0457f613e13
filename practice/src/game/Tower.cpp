#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/LingLongData.h"
#include "practice/src/Random.h"
#include "practice/src/game/Requests.h"

namespace practice {

using namespace ENUM::MESSAGECODE;
using namespace ENUM::OPEARTTYPE;

namespace {

// The positions, each with its hero, when he came, and for how many steps.
struct Positions {
    explicit Positions(s2c_exquisite_my_info& tower) : tower(tower) {}
    ~Positions()
    {
        tower.heros = records::toJson(heros);
        tower.start = records::toJson(start);
        tower.time = records::toJson(time);
    }
    Positions(const Positions&) = delete;

    bool has(std::int32_t pos) const { return pos >= 1 && pos <= tower.space; }

    s2c_exquisite_my_info& tower;
    std::vector<std::int32_t> heros = records::fromJson<std::vector<std::int32_t>>(tower.heros).value();
    std::vector<std::int32_t> start = records::fromJson<std::vector<std::int32_t>>(tower.start).value();
    std::vector<std::int32_t> time = records::fromJson<std::vector<std::int32_t>>(tower.time).value();
};

void answer(Player& player, std::int32_t code)
{
    player.send(s2c_error{code, ""});
}

void openFloor(Player& player, const c2s_exquisite_upgarde&)
{
    std::int32_t& floor = player.own.tower.floor;
    if (floor >= LingLongData::topFloor)
        return player.refuse("当前已是最高层数");
    const std::int32_t next = floor + 1;
    if (!player.pay(LINGSHI, LingLongData::getUpFloorSell(next) * LingLongData::sellUnit))
        return;
    const bool isOpen = happens(LingLongData::getUpFloorRote(next));
    if (isOpen)
        floor = next;
    answer(player, isOpen ? UpgrateFloorSuccess : UpgrateFloorDf);
}

void practise(Player& player, const c2s_exquisite_practice& request)
{
    Positions positions(player.own.tower);
    const std::int32_t floor = player.own.tower.floor;
    const bool isInside = std::ranges::find(positions.heros, request.hero_id) != positions.heros.end();
    const bool isOffered =
        request.time >= 1 && request.time <= LingLongData::getMaxTime(floor) / LingLongData::hoursOfStep;
    if (!positions.has(request.pos) || !player.hero(request.hero_id) || isInside || !isOffered)
        return player.refuse("现在不能这样修炼");
    const auto position = static_cast<std::size_t>(request.pos - 1);
    if (positions.heros[position] != 0)
        return player.refuse("这个位置已有英杰");
    if (!player.pay(LINGSHI, LingLongData::getFloorSell(floor) * request.time * LingLongData::sellUnit))
        return;
    positions.heros[position] = request.hero_id;
    positions.start[position] = player.now();
    positions.time[position] = request.time;
    answer(player, practiceSuccess);
}

void leave(Player& player, const c2s_exquisite_quit& request)
{
    Positions positions(player.own.tower);
    const auto position = static_cast<std::size_t>(request.pos - 1);
    s2c_role_hero* hero = positions.has(request.pos) ? player.hero(positions.heros[position]) : nullptr;
    if (!hero)
        return player.refuse("这里没有英杰");
    constexpr std::int64_t step = LingLongData::hoursOfStep * 3600;
    const std::int64_t left = positions.start[position] + step * positions.time[position] - player.now();
    if (left > 0 && !request.force)
        return player.refuse("修炼还没有结束");
    if (left > 0 && !player.pay(XIANSHI, LingLongData::getQuitSell(left)))
        return;
    const std::int32_t energy = LingLongData::getFloorSell(player.own.tower.floor) * positions.time[position];
    hero->yuanqi += energy;
    positions.heros[position] = 0;
    player.send(s2c_exquisite_quit{energy});
}

void expand(Player& player, const c2s_exquisite_expend& request)
{
    std::int32_t& space = player.own.tower.space;
    if (space >= LingLongData::mostSpaces || player.own.info.level < LingLongData::getLeverToExpand(space))
        return player.refuse("玩家等级不足");
    const std::int64_t price =
        request.type == XIANSHI ? LingLongData::getXianShiToExpand(space) : LingLongData::getQiYunToExpand(space);
    if (!player.pay(request.type == XIANSHI ? XIANSHI : QIYUN, price))
        return;
    ++space;
    answer(player, expendSuccess);
}

} // namespace

void answerTower(Requests& requests)
{
    requests.on<c2s_exquisite_my_info>([](Player& player, const auto&) { player.send(player.own.tower); });
    requests.on(openFloor);
    requests.on(practise);
    requests.on(leave);
    requests.on(expand);
}

} // namespace practice
