/*
 * Shows the player's arena heroes, each with a sheet of skills, mount and weapons, and sends two
 * kinds of change: another weapon in use, or a reset of the points. The callbacks keep a hero's ID
 * and look him up in DestinyData each time, so they don't break when the server's answer replaces
 * the list. A change of weapon asks for the fresh state and stays here, while a reset closes the
 * layer and leaves the next step to the screen that opened it.
 */
#include "client/src/plaza/views/Destiny/DestinyHeroLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Heroes/HeroEntries.h"

#include <ranges>

namespace {

constexpr std::string_view loading = "正在加载，请稍后。";

// One free reset for every five vip levels, at most three: vip 4 has none, vip 5 one, vip 14 two,
// and vip 15 or more three.
std::int32_t freeResets(std::int32_t vip)
{
    return std::clamp(vip / 5, 0, 3);
}

} // namespace

void DestinyHeroLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        const std::vector<HeroRecord>& heroes = game.DataCoreHandle.DestinyData.HeroList;
        Menu menu;
        for (const HeroRecord& hero : heroes)
            menu.push_back({hero.name + "，上滑查看详情",
                            [this, id = hero.ID] { ShowSubMenu({}, [this, id] { return Sheet(id); }); }, hero.ID});
        menu.push_back(When(!heroes.empty(), {"重置属性", [this] { TouchReset(); }})); // else the day is over
        return menu;
    });
}

Menu DestinyHeroLayer::Sheet(std::int32_t hero_id)
{
    constexpr std::int32_t active = 0, passive = 2;
    const HeroRecord* hero = yl::TableFindByID(game.DataCoreHandle.DestinyData.HeroList, hero_id);
    // The hero can be gone when an open sheet is built again, as the list is emptied or replaced
    // from outside.
    if (!hero)
        return {};
    Menu sheet = HeroSheet(*hero);
    // Last skill first. Skills of a type other than these two are left out.
    for (const HeroSkillEntry& skill : hero->SkillList | std::views::reverse) {
        if (skill.type == passive)
            sheet.push_back({"被动技能：" + skill.description});
        else if (skill.type == active)
            sheet.push_back({FormatText("%s，%d级，%s", skill.name, skill.Lever.value_or(0), skill.description)});
    }
    sheet.push_back({FormatText("坐骑：%s，等级：%d", hero->MountItem.name, hero->MountItem.Lever)});
    // The server is told the weapon's place in the list, not its ID. So the weapon in use must be
    // counted too: if it is the second, the third still has place 2.
    std::int32_t place = 0;
    for (const MagicWeaponEntry& weapon : hero->FaBaoList) {
        // Made first as the weapon in use, which has nothing to touch; any other weapon replaces
        // it below.
        MenuEntry entry{FormatText("%s，%s，等级：%d，当前使用此法宝", weapon.name,
                                   yl::transferMWQuality(weapon.quality), weapon.Lever),
                        {},
                        weapon.ID};
        if (weapon.ID != hero->CurFaBaoId)
            entry = {FormatText("%s，%s，等级：%d，上华更换为当前使用法宝", weapon.name,
                                yl::transferMWQuality(weapon.quality), weapon.Lever),
                     [this, hero_id, place] { TouchWeapon(hero_id, place); }, weapon.ID};
        sheet.push_back(std::move(entry));
        ++place;
    }
    return sheet;
}

void DestinyHeroLayer::TouchWeapon(std::int32_t hero_id, std::int32_t place)
{
    const auto renew = [this] {
        showToast(game, "更换法宝成功");
        // CurFaBaoId isn't changed here, so the mark of the weapon in use moves only with this
        // answer.
        Request<s2c_arena_my_info>(c2s_arena_my_info{}, noWait, [] {});
    };
    Request(c2s_arena_switch_fabao{hero_id, place}, loading, {{ENUM::MESSAGECODE::ChangerFaBaoResult, renew}});
}

void DestinyHeroLayer::TouchReset()
{
    constexpr std::int32_t most = 3;
    constexpr Price price{ENUM::OPEARTTYPE::XIANSHI, 50};
    // With vip 10 the first two resets of the day go through at once, and the third must be paid
    // for.
    if (game.DataCoreHandle.DestinyData.reset_times < freeResets(game.GlobalUserItem.vip))
        return Reset();
    AskToSpend(*this, "确认要重置英杰配置吗，重置一次消耗50仙石。当前还有0次免费重置机会", price, [this] {
        // Counted again when he agrees, as the number may have grown since he was asked. Free
        // resets need no such check: they end at three at the latest.
        if (game.DataCoreHandle.DestinyData.reset_times >= most)
            return showToast(game, "今天已重置过三次，无法重置");
        Reset();
    });
}

// Back in the arena, he spreads his points.
void DestinyHeroLayer::Reset()
{
    Request<s2c_arena_reset_point_result>(c2s_arena_reset_point{}, loading, [this] { removeFromParent(); });
}
