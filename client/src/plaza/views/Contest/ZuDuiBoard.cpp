/*
 * Lets the members of a team place heroes on a board in turns. The board holds the opponent's
 * places first and the team's own from index ownPlaces on. BeginTurn opens a turn; a touched place
 * leads through ShowHeroes and Place, and for a hero with several weapons through showSelectFabao,
 * to the pick in _MyList, which TouchSave sends. IsSelectHero is set as long as he may still
 * choose, and OnBoard shows the board again whenever the server reports a hero.
 */
#include "client/src/plaza/views/Contest/ZuDuiMainLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/LangData.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Arena/BannedHeroes.h"
#include "client/src/prop_data/prop_fabao.h"
#include "client/src/prop_data/prop_hero.h"

// The part of a match in which both teams place their heroes on one board.

namespace {

constexpr std::size_t ownPlaces = ZuDuiData::ownPlaces;

// The opponent's heroes look the other way.
std::string_view nameOf(std::size_t place)
{
    // The first side is mirrored: place 0 gets the last name of a side and place ownPlaces - 1 the
    // first, which place ownPlaces has as well.
    return LangData::POS_NAMES.at(place < ownPlaces ? ownPlaces - 1 - place : place - ownPlaces);
}

std::int64_t keyOf(std::size_t place)
{
    // Counted from 1, because showTeamSelectArryLayer passes 0 when there is no place to go to.
    return static_cast<std::int64_t>(place) + 1;
}

} // namespace

void ZuDuiMainLayer::showTeamSelectArryLayer(std::optional<std::size_t> place)
{
    // With the part forgotten, ShowPart makes the menu anew and uses the key. Otherwise it would
    // only renew the entries.
    if (place)
        part.reset();
    ShowPart(ZuDuiData::PickHero, {.Num_W = 3, .Num_H = 7, .IsSetKey = place ? keyOf(*place) : 0},
             [this] { return BoardEntries(); });
}

// What others do takes neither his turn nor his hero, unless that very place or hero is theirs now.
void ZuDuiMainLayer::OnBoard()
{
    // A hero can have been placed for him only during his turn or while he waits for the server,
    // so at other times none is looked for.
    const std::optional<std::size_t> place = IsSelectHero || popWait() ? PlacedForHim() : std::nullopt;
    if (place && IsSelectHero) {
        StopTimer();
        TellTimeout();
    }
    // Also true when TellTimeout has just ended his turn above. NextStep then closes the wait that
    // it has opened.
    if (!IsSelectHero) {
        NextStep();
        _MyList = {};
    }
    showTeamSelectArryLayer(place);
}

// The server counts a turn as a whole, and may place a hero while he still chooses the weapon of another.
std::optional<std::size_t> ZuDuiMainLayer::PlacedForHim() const
{
    for (std::size_t place = ownPlaces; place < contest().Board.size(); ++place) {
        const s2c_arena_t_hero_pos& hero = contest().Board[place];
        // `placed` holds what stood on the board when his turn began and what he has saved
        // himself. Another hero under his name must be the server's choice.
        if (hero.hero_id > 0 && hero.owner_name == game.GlobalUserItem.nickname && !placed.contains(hero.hero_id))
            return place;
    }
    return {};
}

void ZuDuiMainLayer::BeginTurn()
{
    IsSelectHero = true;
    _MyList = {};
    for (const s2c_arena_t_hero_pos& hero : contest().Board)
        placed.insert(hero.hero_id);
    ReturnToMenu();
    showToast(game, "选择英杰");
    if (part == ZuDuiData::PickHero)
        TellEntry(Told());
    else
        showTeamSelectArryLayer();
    Limit(longestTurn);
}

bool ZuDuiMainLayer::HasPick() const
{
    // Asked anew each time, because a teammate may take the place or the hero after the choice.
    // The empty pick fails at the first test.
    return _MyList.hero_id > 0 && contest().Board.at(_MyList.place).hero_id == 0 &&
           !contest().IsOnOwnSide(_MyList.hero_id);
}

Menu ZuDuiMainLayer::BoardEntries()
{
    Menu menu;
    for (std::size_t place = 0; place < contest().Board.size(); ++place) {
        // The menu is three wide, so three empty entries make a full row. One comes before the
        // first side too.
        if (place % ownPlaces == 0)
            menu.resize(menu.size() + 3); // a row between the sides
        menu.push_back({PlaceText(place), [this, place] { TouchTeamSelectArryLayerEvent(place); }, keyOf(place)});
    }
    if (IsSelectHero) {
        menu.push_back({});
        menu.push_back({"保存", [this] { TouchSave(); }});
    }
    return menu;
}

std::string ZuDuiMainLayer::PlaceText(std::size_t place) const
{
    const s2c_arena_t_hero_pos& hero = contest().Board.at(place);
    const prop_data::szCurList& tables = game.GlobalUserItem.szCurList;
    if (hero.hero_id > 0)
        return FormatText("%s：%s境界:%s\n所属掌控者：%s", nameOf(place), yl::HeroName(tables, hero.hero_id),
                          yl::transferBoundry(hero.lever), hero.owner_name);
    // The board doesn't have this hero until the server reports him, so he is shown from the pick,
    // with a fixed realm.
    if (HasPick() && _MyList.place == place)
        return FormatText("%s：%s境界:%s\n", nameOf(place), yl::HeroName(tables, _MyList.hero_id),
                          yl::transferBoundry(ENUM::HeroBoundry::Boundry_8));
    return FormatText("%s：%s", nameOf(place), place < ownPlaces ? "空" : "未选择");
}

void ZuDuiMainLayer::TouchTeamSelectArryLayerEvent(std::size_t place)
{
    if (contest().Board.at(place).hero_id > 0)
        return showToast(game, "已经存在英杰");
    // The opponent's empty places do nothing when touched.
    if (place < ownPlaces)
        return;
    if (!IsSelectHero)
        return showToast(game, "其他掌控者正在选择英杰");
    // An empty ban list is taken as not yet loaded. His turn may end before the reply, which is
    // why it is checked again there.
    if (!game.DataCoreHandle.DestinyData.ban_list_data.empty())
        return ShowHeroes(place);
    Request<s2c_arena_my_info>(c2s_arena_my_info{}, "正在加载，请稍后。", [this, place] {
        if (IsSelectHero)
            ShowHeroes(place);
    });
}

void ZuDuiMainLayer::ShowHeroes(std::size_t place)
{
    std::vector<std::int32_t> heroes = HeroesBut(game, game.DataCoreHandle.DestinyData.ban_list_data);
    std::erase_if(heroes, [this](std::int32_t hero_id) { return contest().IsOnOwnSide(hero_id); });
    // The list is fixed when the menu opens, so a hero whom a teammate places meanwhile stays in
    // it. Place checks for that.
    ShowSubMenu({.Num_H = 10}, [this, place, heroes] {
        Menu menu;
        for (const std::int32_t hero_id : heroes)
            menu.push_back({yl::HeroName(game.GlobalUserItem.szCurList, hero_id),
                            [this, place, hero_id] { Place({.place = place, .hero_id = hero_id}); }, hero_id});
        return menu;
    });
}

void ZuDuiMainLayer::Place(const Pick& chosen)
{
    if (contest().IsOnOwnSide(chosen.hero_id))
        return showToast(game, "该英杰已上阵，请选择其他英杰");
    // Stored before HasPick is asked, since that judges _MyList. As the hero was checked above, it
    // now fails when somebody has filled the place.
    _MyList = chosen;
    Limit(longestTurn);
    ReturnToMenu();
    const prop_data::HeroRow* hero = game.GlobalUserItem.szCurList.prop_hero.find(chosen.hero_id);
    if (!HasPick()) {
        showToast(game, "已经存在英杰");
        // With one weapon or none there is nothing to choose, and fabao_cur stays 0.
        TellEntry(Told());
    } else if (hero && hero->fabao.size() > 1) {
        showSelectFabao();
    } else {
        TellEntry();
    }
}

void ZuDuiMainLayer::showSelectFabao()
{
    showToast(game, "请选择当前使用的法宝");
    ShowSubMenu({.Num_H = 4, .prompt = "请选法宝"}, [this] {
        const prop_data::szCurList& tables = game.GlobalUserItem.szCurList;
        // If the pick is lost while this menu is open, the next build of it has no weapons.
        const prop_data::HeroRow* hero = HasPick() ? tables.prop_hero.find(_MyList.hero_id) : nullptr;
        Menu menu;
        for (std::size_t index = 0; hero && index < hero->fabao.size(); ++index) {
            const prop_data::FabaoRow* weapon = tables.prop_fabao.find(hero->fabao[index]);
            const auto number = static_cast<std::int32_t>(index);
            const bool isUsed = number == _MyList.fabao_cur;
            const auto use = [this, number] {
                _MyList.fabao_cur = number;
                Limit(longestTurn);
                LeaveMenu();
                TellEntry();
            };
            // The text is built before When can look at `weapon`, so a null one needs a name here.
            menu.push_back(When(weapon, {FormatText(isUsed ? "%s，当前使用此法宝" : "%s,上华更换为当前使用法宝",
                                                    weapon ? weapon->name : ""),
                                         use, number + 1}));
        }
        return menu;
    });
}

void ZuDuiMainLayer::TouchSave()
{
    if (!HasPick())
        return showToast(game, "选择英杰");
    constexpr std::int32_t weapon = 100;
    const auto slot = static_cast<std::int32_t>(_MyList.place - ownPlaces);
    const auto refused = [this] {
        IsSelectHero = true;
        Limit(longestTurn);
    };
    // Cleared before the board is shown again, so that it has no entry to save twice. A refusal
    // gives the turn back with a new limit.
    IsSelectHero = false;
    placed.insert(_MyList.hero_id);
    // Place and weapon share one number: the third place of his side with the third weapon gives 2
    // + 100 * 2 = 202.
    Submit(c2s_arena_t_action{.action = _MyList.hero_id, .action_type = slot + weapon * _MyList.fabao_cur},
           "正在提交参战英杰，请稍后...", refused);
    game.SoundEngine.playEffect("sound/operation/BattleField/SaveArraySuc.ogg");
    showTeamSelectArryLayer(_MyList.place);
}
