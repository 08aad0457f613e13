#include "client/src/plaza/views/Battle/SelectArryLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/LangData.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/views/Heroes/YingjieLayer.h"

#include <algorithm>

namespace {

LineUp ownLineUp(const Game& game, std::int32_t ArrayType)
{
    const auto save = [ArrayType](SelectArryLayer& editor, const FormationRecord& heroes) {
        c2s_battle_set_team message{.type = ArrayType};
        std::ranges::transform(heroes, message.hero_ids.begin(), HeroOf);
        editor.Request<s2c_battle_team>(message, PlazaViewBase::noWait,
                                        [&editor, ArrayType](const Received<s2c_battle_team>& saved) {
                                            const bool isIt = saved.size() == 1 && saved.front().type == ArrayType;
                                            return isIt && editor.TellSaved();
                                        });
    };
    return {.heroes = game.DataCoreHandle.Battles.MyArrayData(ArrayType), .save = save};
}

} // namespace

SelectArryLayer::SelectArryLayer(Game& game, LineUp lineUp) : PlazaViewBase(game), lineUp(std::move(lineUp))
{
    if (!game.Teacher.JudgeGuide()) // the tutorial has him place one after the other
        _CurList = this->lineUp.heroes;
}

SelectArryLayer::SelectArryLayer(Game& game, std::int32_t ArrayType) : SelectArryLayer(game, ownLineUp(game, ArrayType))
{
    if (!game.Teacher.JudgeGuide() && !game.DataCoreHandle.Battles.hasSetBattleTeam(ArrayType))
        untold = ArrayType;
}

void SelectArryLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_W = 3, .Num_H = 7}, [this] {
        Menu menu(3); // the first row stays empty
        for (std::size_t position = 0; position < _CurList.size(); ++position)
            menu.push_back({PositionText(position), [this, position] { TouchPosition(position); },
                            static_cast<std::int64_t>(position) + 1});
        menu.push_back({"保存", [this] { TouchSave(); }});
        menu.push_back({});
        menu.push_back({"返回", [this] { RemoveSelfEx(); }});
        return menu;
    });
    Hear<s2c_battle_team>([this] {
        const BattleDataHandle& battles = game.DataCoreHandle.Battles;
        if (untold && battles.hasSetBattleTeam(*untold))
            AddKnown(battles.MyArrayData(*std::exchange(untold, {})));
    });
}

// The server tells his line-up while he is at it. Whoever stood where he has placed nobody yet still does.
void SelectArryLayer::AddKnown(const FormationRecord& heroes)
{
    const FormationRecord before = _CurList;
    for (std::size_t position = 0; position < heroes.size(); ++position)
        if (_CurList.at(position) == 0 && !IsFull() && !IsPlaced(heroes.at(position)))
            _CurList.at(position) = heroes.at(position);
    if (_CurList != before && isHearing())
        TellEntry();
}

bool SelectArryLayer::IsFull() const
{
    constexpr std::ptrdiff_t most = 5;
    return std::ranges::count(_CurList, 0) <= std::ssize(_CurList) - most;
}

bool SelectArryLayer::IsPlaced(std::int64_t hero) const
{
    return std::ranges::find(_CurList, HeroOf(hero), HeroOf) != _CurList.end();
}

std::string SelectArryLayer::PositionText(std::size_t position) const
{
    const HeroRecord* hero = lineUp.source.find(game, _CurList.at(position));
    if (!hero)
        return FormatText("%s：%s", LangData::POS_NAMES.at(position), "未选择");
    return FormatText("%s：%d级%s，%s，%d星%s", LangData::POS_NAMES.at(position), hero->Lever, hero->name,
                      yl::transferBoundry(hero->boundry), hero->StarGrade, yl::transferQuality(hero->quality));
}

void SelectArryLayer::TouchPosition(std::size_t position)
{
    if (_CurList.at(position) == 0) {
        if (!IsFull())
            TouchChoose(position);
        else
            showToast(game, "当前阵容英杰数量已达上限");
        return;
    }
    ShowSubMenu({}, [this, position] {
        const auto change = [this, position] {
            LeaveMenu();
            TouchChoose(position);
        };
        const auto remove = [this, position] {
            _CurList.at(position) = 0;
            LeaveMenu();
            TellEntry();
        };
        return Menu{When(lineUp.canExchange, {"更换", change}), {"下阵", remove}};
    });
}

void SelectArryLayer::TouchChoose(std::size_t position)
{
    const auto isPlaced = [this](std::int64_t hero) { return IsPlaced(hero); };
    std::vector<std::int64_t> heroes = lineUp.source.heroes(game);
    if (game.Teacher.JudgeGuide()) // the tutorial has him place another one each time
        std::erase_if(heroes, isPlaced);
    Open<YingjieLayer>(HeroPicker{.heroes = std::move(heroes),
                                  .isPlaced = isPlaced,
                                  .choose = [this, position](std::int64_t hero) { Place(position, hero); },
                                  .source = lineUp.source});
}

void SelectArryLayer::Place(std::size_t position, std::int64_t hero)
{
    std::ranges::replace(_CurList, HeroOf(hero), 0, HeroOf); // he stands in one place, whosever he is
    _CurList.at(position) = hero;
    TellEntry();
}

void SelectArryLayer::TouchSave()
{
    if (!hasHeroes(_CurList))
        return showToast(game, "空阵容无法保存");
    lineUp.save(*this, _CurList);
}

bool SelectArryLayer::TellSaved()
{
    game.SoundEngine.playEffect("sound/operation/BattleField/SaveArraySuc.ogg");
    ReturnToOpener("阵容已保存");
    return true;
}
