#include "client/src/plaza/views/Heroes/YingjieShenHun.h"

#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"

#include <algorithm>

namespace {

constexpr std::string_view rules =
    "1、神魂修炼与升星、提升品阶、提升装备一样，可增加英杰的基础属性加成。\n"
    "2、修炼天魂、地魂和命魂，需要消耗各自不同的材料。\n"
    "3、消耗材料开启一层后，还需要点亮北斗七星对应的七个命宫，这一层才修炼完成。\n"
    "4、三个神魂都达到同一层时，英杰的等级提升一级。例如，三个神魂都达到4层，英杰为124级。\n"
    "5、神魂加成计入光环和装备符文的加成总和；三个神魂达到同一层的额外加成，对光环、装备符文、玲珑塔和仙门属性加成都有"
    "效。";

constexpr std::array<std::string_view, 7> palaces{"摇光", "开阳", "玉衡", "天权", "天玑", "天璇", "天枢"};

struct SoulWords {
    std::string_view quantifier;
    std::string_view currency;
    std::string_view completion; // the sound of a complete layer
};

constexpr std::array<SoulWords, 3> words{{
    {"", "灵石", "UpStarSuc.ogg"},
    {"", "灵宝碎片", "UpEquipPinJiSuc.ogg"},
    {"颗", "汽运", "UpQualitySuc.ogg"},
}};

std::int32_t nextLayer(const HeroStep& step)
{
    return step.hero.ShenHun_lv.at(step.place()) + 1;
}

std::string layerQuestion(const HeroStep& step, const Materials& price)
{
    constexpr std::int64_t wan = 10'000, yi = 100'000'000;
    const yl::Soul& soul = yl::souls.at(step.place());
    const yl::Material &item = price.front(), &currency = price.back();
    const std::string amount =
        currency.num < yi ? FormatText("%d万", currency.num / wan) : FormatText("%d亿", currency.num / yi);
    return FormatText("是否使用%d%s%s加%s%s开启本层%s修炼？修炼完成后属性加成增加%s，开启后需要点亮7命宫才能修炼完成。",
                      item.num, words.at(step.place()).quantifier, item.name, amount, currency.name, soul.name,
                      soul.LayerAdd(nextLayer(step)));
}

constexpr Improvement openLayer{
    .type = ENUM::YINGJIEOPERAT::UP_MingHun,
    .wait = "正在提升，请稍后...",
    .price =
        [](const HeroStep& step) {
            const yl::Soul& soul = yl::souls.at(step.place());
            const std::int32_t layer = nextLayer(step);
            const std::int32_t item = soul.item != 0 ? soul.item : yl::getUpStarInfo(step.tables(), step.hero).id;
            return Materials{step.Material(item, soul.items * layer),
                             {soul.currency, soul.amount * layer, std::string(words.at(step.place()).currency)}};
        },
    .question = layerQuestion,
    .sound = "UpSkillLevelSuc.ogg",
};

constexpr Improvement lightPalace{
    .type = ENUM::YINGJIEOPERAT::UP_MingHun,
    .wait = "正在提升，请稍后...",
    .question =
        [](const HeroStep& step, const Materials&) {
            return FormatText("是否使用 %d颗%s命珠点亮当前命宫？", nextLayer(step),
                              palaces.at(static_cast<std::size_t>(step.param2 - 1)));
        },
    .outcome =
        [](const HeroStep& now, const HeroRecord&) {
            const bool isComplete = now.hero.CurOpen.at(now.place()) == 0;
            return Improvement::Outcome{isComplete ? words.at(now.place()).completion : "UpSkillLevelSuc.ogg"};
        },
};

constexpr Improvement reset{
    .type = ENUM::YINGJIEOPERAT::RE_MingHun,
    .wait = "正在还原，请稍后...",
    .question =
        [](const HeroStep& step, const Materials&) {
            return FormatText("是否消耗3000仙石将%s的神魂进行一次反本还原", step.hero.name);
        },
    .objection =
        [](const HeroStep& step) {
            return std::string(std::ranges::max(step.hero.ShenHun_lv) > 0 ? "" : "英杰未曾修炼神魂，无需反本还原。");
        },
    .sound = "UpSkillLevelSuc.ogg",
    .success = [](const HeroStep&) { return std::string("还原成功"); },
};

} // namespace

void YingjieShenHun::onEnter()
{
    YingjieViewBase::onEnter();
    ShowMenu({.Is_Speek = Speak::Append}, [this] {
        double sum = 0;
        for (std::size_t soul = 0; soul < yl::souls.size(); ++soul)
            sum += yl::souls[soul].AllAdd(Yingjie().ShenHun_lv[soul]);
        return Menu{
            {"当前神魂修炼总加成：" + NumberText(sum)},
            SoulEntry(0),
            SoulEntry(1),
            SoulEntry(2),
            {"返本还原", [this] { Improve(reset, 1, 0); }},
            CopyEntry(game, "神魂修炼玩法说明，上华复制：", std::string(rules)),
        };
    });
}

MenuEntry YingjieShenHun::SoulEntry(std::int32_t soul)
{
    const auto place = static_cast<std::size_t>(soul);
    const std::string text = FormatText("%s修炼，%s层", yl::souls[place].name, Yingjie().ShenHun_lv[place]);
    if (Yingjie().CurOpen[place] != 0)
        return {text, [this, soul] { ShowPalaces(soul); }};
    return {text, [this, soul] { Improve(openLayer, soul, 0); }};
}

void YingjieShenHun::ShowPalaces(std::int32_t soul)
{
    ShowSubMenu({.Is_Speek = Speak::Append}, [this, soul] {
        Menu entries;
        for (std::int32_t palace = 1; palace <= std::ssize(palaces); ++palace) {
            const auto place = static_cast<std::size_t>(palace - 1);
            const std::string name = std::string(palaces[place]) + "命宫，";
            if (Yingjie().CurLever[static_cast<std::size_t>(soul)][place] != 0)
                entries.push_back({name + "已点亮", {}, palace});
            else
                entries.push_back(
                    {name + "未点亮",
                     [this, soul, palace] { Improve(lightPalace, soul, palace, [this, soul] { LeavePalaces(soul); }); },
                     palace});
        }
        return entries;
    });
}

// With its seventh palace a layer is complete, and he hears how far that soul has come.
void YingjieShenHun::LeavePalaces(std::int32_t soul)
{
    if (Yingjie().CurOpen[static_cast<std::size_t>(soul)] != 0)
        return;
    LeaveMenu();
    TellEntry(Speak::Append);
}
