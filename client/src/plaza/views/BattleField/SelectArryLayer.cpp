#include "client/src/plaza/views/BattleField/SelectArryLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/datas/HeroDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/LangData.h"
#include "client/src/plaza/models/yl/Names.h"
#include "client/src/plaza/views/Yingjie/YingjieLayer.h"

#include <algorithm>

SelectArryLayer::SelectArryLayer(Game& game, std::int32_t ArrayType) : PlazaViewBase(game), ArrayType(ArrayType)
{
    if (!game.Teacher.JudgeGuide()) // the tutorial has him place one after the other
        _CurList = game.DataCoreHandle.Battles.MyArrayData(ArrayType);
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
}

std::string SelectArryLayer::PositionText(std::size_t position) const
{
    using namespace LangData;
    static constexpr std::array names{POS_NAMES_1, POS_NAMES_2, POS_NAMES_3, POS_NAMES_4, POS_NAMES_5, POS_NAMES_6};
    const HeroRecord* hero = game.DataCoreHandle.Heroes.GetHeroByID(_CurList.at(position));
    if (!hero)
        return FormatText("%s：%s", names.at(position), "未选择");
    return FormatText("%s：%d级%s，%s，%d星%s", names.at(position), hero->Lever, hero->name,
                      yl::transferBoundry(hero->boundry), hero->StarGrade, yl::transferQuality(hero->quality));
}

void SelectArryLayer::TouchPosition(std::size_t position)
{
    constexpr std::ptrdiff_t most = 5;
    if (_CurList.at(position) == 0) {
        if (std::ranges::count(_CurList, 0) > std::ssize(_CurList) - most)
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
        return Menu{{"更换", change}, {"下阵", remove}};
    });
}

void SelectArryLayer::TouchChoose(std::size_t position)
{
    const auto isPlaced = [this](std::int32_t hero_id) {
        return std::ranges::find(_CurList, hero_id) != _CurList.end();
    };
    std::vector<std::int32_t> heroes = game.DataCoreHandle.Heroes.HeroIDs();
    if (game.Teacher.JudgeGuide()) // the tutorial has him place another one each time
        std::erase_if(heroes, isPlaced);
    Open<YingjieLayer>(HeroPicker{.heroes = std::move(heroes),
                                  .isPlaced = isPlaced,
                                  .choose = [this, position](std::int32_t hero_id) { Place(position, hero_id); }});
}

void SelectArryLayer::Place(std::size_t position, std::int32_t hero_id)
{
    std::ranges::replace(_CurList, hero_id, 0); // he stands in one place
    _CurList.at(position) = hero_id;
    TellEntry();
}

void SelectArryLayer::TouchSave()
{
    if (!hasHeroes(_CurList))
        return showToast(game, "空阵容无法保存");
    const auto answer = [this](const Received<s2c_battle_team>& saved) -> std::string {
        if (saved.size() != 1 || saved.front().type != ArrayType)
            return "";
        removeFromParent();
        game.SoundEngine.playEffect("sound/operation/BattleField/SaveArraySuc.ogg");
        return "阵容已保存";
    };
    Request<s2c_battle_team>(c2s_battle_set_team{ArrayType, _CurList}, noWait, answer);
}
