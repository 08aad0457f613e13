/*
 * Lets the player put his heroes into the slots he gives to the sect, and submit them. The slots
 * live in the shared store, not in this screen: choosing and removing change them there at once,
 * while the server hears of it only when TouchSubmit sends them all together. An id of 0 marks an
 * empty slot. From the locking hour on, slots can be neither changed nor submitted.
 */
#include "client/src/plaza/views/War/WanXianOnHerioListLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/HeroRecord.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/Heroes/YingjieLayer.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

#include <algorithm>

namespace {

constexpr std::int32_t lockedFrom = 18; // o'clock, four hours before the war

// Returns a reference, so writing through it changes the store itself, and choices not yet
// submitted outlive the screen.
auto& slots(const Game& game)
{
    return game.DataCoreHandle.XianMenData.hero_donate;
}

} // namespace

void WanXianOnHerioListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        Menu menu;
        for (std::size_t slot = 0; slot < slots(game).size(); ++slot) {
            const std::string name = NameIn(slot);
            menu.push_back({FormatText("英杰%d：%s", slot + 1, name.empty() ? "空" : name),
                            [this, slot] { TouchSlot(slot); }, static_cast<std::int64_t>(slot) + 1});
        }
        menu.push_back({"提交我的参战英杰", [this] { TouchSubmit(); }});
        return menu;
    });
}

std::string WanXianOnHerioListLayer::NameIn(std::size_t slot) const
{
    return yl::HeroName(game.GlobalUserItem.szCurList, slots(game).at(slot));
}

void WanXianOnHerioListLayer::TouchSlot(std::size_t slot)
{
    // Silent here; TouchSubmit is where the player is told why.
    if (IsWarEvening(game, lockedFrom))
        return;
    if (NameIn(slot).empty())
        return TouchChoose(slot);
    ShowSubMenu({}, [this, slot] {
        const auto change = [this, slot] {
            // Back to the slots before the picker opens, so that he does not return to the submenu
            // of a hero already replaced.
            LeaveMenu();
            TouchChoose(slot);
        };
        const auto remove = [this, slot] {
            slots(game).at(slot) = 0;
            LeaveMenu();
            TellEntry();
        };
        return Menu{{"更换", change}, {"下阵", remove}};
    });
}

void WanXianOnHerioListLayer::TouchChoose(std::size_t slot)
{
    const auto isPlaced = [this](std::int64_t hero) {
        return std::ranges::find(slots(game), HeroOf(hero)) != slots(game).end();
    };
    const auto place = [this, slot](std::int64_t hero) {
        // Clears the hero's former slot before he is placed, or he would stand in two. With 7 and
        // 9 in the first two slots, choosing 7 for the second leaves 0 and 7. The other way round,
        // the new place would be wiped as well.
        std::ranges::replace(slots(game), HeroOf(hero), 0);
        slots(game).at(slot) = HeroOf(hero);
        TellEntry();
    };
    Open<YingjieLayer>(HeroPicker{.heroes = ownHeroes.heroes(game), .isPlaced = isPlaced, .choose = place});
}

void WanXianOnHerioListLayer::TouchSubmit()
{
    if (IsWarEvening(game, lockedFrom))
        return showToast(game, "掌控者，每次大战开始前4小时内无法提交参战英杰。");
    std::string names;
    for (std::size_t slot = 0; slot < slots(game).size(); ++slot)
        if (const std::string name = NameIn(slot); !name.empty())
            names += name + "，";
    // No name at all means that no slot holds a hero, so there is nothing to submit.
    if (names.empty())
        return showToast(game, "请选择要贡献的英杰");
    AskToConfirm(*this, FormatText("本期万仙阵大战你选择贡献，%s，确认要提交吗？", names), [this] {
        // The slots are read when he confirms, not when he is asked.
        Request(c2s_club_set_donate_hero{.hero_ids = slots(game)}, submitting,
                {{ENUM::MESSAGECODE::donate_heroSuccess, [this] { showToast(game, "提交成功"); }}});
    });
}
