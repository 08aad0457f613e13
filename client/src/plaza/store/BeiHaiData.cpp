#include "client/src/plaza/store/BeiHaiData.h"

#include "base/src/records/Json.h"
#include "client/src/network/messages/Expedition.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/prop_data/prop_expedition.h"

#include <algorithm>
#include <cmath>

namespace {

using Powers = std::map<std::int32_t, double>;

Powers readPowers(const std::string& text)
{
    return records::fromJson<Powers>(text).value_or(Powers());
}

std::int32_t after(std::int32_t rebels)
{
    return std::clamp(rebels, 0, BeiHaiData::MaxProcess) + 1;
}

bool isLeft(double power)
{
    return power > 0;
}

} // namespace

BeiHaiData::BeiHaiData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_expedition_my_info>([this](const s2c_expedition_my_info& info) { setServerData(info); });
    store.Pushes.Keep<s2c_expedition_challenge_result>([this](const s2c_expedition_challenge_result& result) {
        process = after(result.process);
        dmg = result.dmg;
        nickname = result.nickname;
        army = readPowers(result.army);
        RefreshCurHero();
    });
    store.Pushes.Keep<s2c_expedition_reset_result>([this](const s2c_expedition_reset_result& result) {
        setServerData({.difficulty = difficulty,
                       .reset_times = result.reset_times,
                       .nickname = result.nickname,
                       .army = result.army,
                       .army_lock = result.army_lock});
        FindCurHero();
    });
}

void BeiHaiData::OnInitData()
{
    setServerData({.difficulty = notChosen});
}

void BeiHaiData::setServerData(const s2c_expedition_my_info& info)
{
    difficulty = info.difficulty;
    process = after(info.process);
    dmg = info.dmg;
    reset_times = info.reset_times;
    nickname = info.nickname;
    army = readPowers(info.army);
    army_lock = readPowers(info.army_lock);
    RefreshCurHero();
}

double BeiHaiData::curHp() const
{
    const auto& rebels = *game.GlobalUserItem.szCurList.prop_expedition;
    const auto place = static_cast<std::size_t>(process) - 1;
    return place < rebels.size() ? powerFix(static_cast<double>(rebels[place].power), difficulty) : 0;
}

double BeiHaiData::powerFix(double power, std::int32_t difficulty)
{
    return difficulty <= 0 ? power : power * 5 * std::exp2(difficulty - 1);
}

std::int32_t BeiHaiData::ResetMax(std::int32_t vip)
{
    struct Step {
        std::int32_t vip, resets;
    };
    constexpr Step steps[] = {{18, 10}, {17, 7}, {16, 5}, {15, 4}, {13, 3}, {9, 2}, {5, 1}};
    for (const Step& step : steps)
        if (vip >= step.vip)
            return step.resets;
    return 0;
}

std::int32_t BeiHaiData::ResetsLeft() const
{
    return ResetMax(game.GlobalUserItem.vip) - reset_times;
}

bool BeiHaiData::CanSend() const
{
    return !IsCompleted() && (NotJoin() || std::ranges::any_of(army, isLeft, &Powers::value_type::second));
}

bool BeiHaiData::CanReset() const
{
    return !CanSend() && ResetsLeft() > 0;
}

std::vector<BeiHaiData::Hero> BeiHaiData::Heroes() const
{
    const std::vector<HeroRecord>& own = game.DataCoreHandle.Heroes.HeroList;
    const bool isAway = std::ranges::any_of(own, [this](const HeroRecord& hero) { return army.contains(hero.ID); });
    std::vector<Hero> heroes;
    for (const HeroRecord& hero : own) {
        const double* left = prop_data::find(army, hero.ID);
        const double* locked = prop_data::find(army_lock, hero.ID);
        if (left || !isAway)
            heroes.push_back({hero.ID, hero.name, left ? *left : hero.Power, locked ? *locked : hero.Power});
    }
    std::ranges::stable_sort(heroes, std::greater(), &Hero::CurPower);
    return heroes;
}

std::optional<BeiHaiData::Hero> BeiHaiData::CurSelectHero() const
{
    const std::vector<Hero> heroes = Heroes();
    const Hero* hero = yl::TableFindByID(heroes, selected);
    return hero ? std::optional(*hero) : std::nullopt;
}

void BeiHaiData::Select(std::int32_t hero_id)
{
    selected = hero_id;
    IsXiuGai = true;
}

void BeiHaiData::FindCurHero()
{
    selected = 0;
    IsXiuGai = false;
    RefreshCurHero();
}

// He goes on as long as he can.
void BeiHaiData::RefreshCurHero()
{
    std::vector<Hero> heroes = Heroes();
    std::erase_if(heroes, [](const Hero& hero) { return !isLeft(hero.CurPower); });
    if (yl::TableFindByID(heroes, selected))
        return;
    selected = heroes.empty() ? 0 : IsXiuGai ? heroes.front().ID : heroes.back().ID;
}
