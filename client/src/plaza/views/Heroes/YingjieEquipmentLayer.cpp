#include "client/src/plaza/views/Heroes/YingjieEquipmentLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Runes/FuWenQiangHuaMainLayer.h"

namespace {

constexpr std::int32_t lastStage = 10;

const HeroEquipmentEntry& pieceOf(const HeroStep& step)
{
    return step.hero.EquipmentList.at(step.place());
}

std::string stageOf(const HeroEquipmentEntry& piece)
{
    return FormatText("%s%d阶", yl::getEquipmentGrade(piece.Lever), piece.quality);
}

std::string levelGate(const HeroStep& step)
{
    const HeroEquipmentEntry& piece = pieceOf(step);
    if (step.hero.Lever > piece.Lever * 10 + piece.quality)
        return "";
    return FormatText("%s的当前等级是%d，装备最多可升至%s", step.hero.name, step.hero.Lever, stageOf(piece));
}

std::string raised(const HeroStep& now)
{
    return FormatText("成功将%s提升至%s。", pieceOf(now).name, stageOf(pieceOf(now)));
}

constexpr Improvement upGrade{
    .type = ENUM::YINGJIEOPERAT::UPEQUIPPIN,
    .wait = "正在提升装备品级，请稍后...",
    .refusal =
        [](const HeroStep& step) {
            const std::string refusal = levelGate(step);
            const bool hasNext = yl::getUpEquipInfo(step.tables(), pieceOf(step).Lever).has_value();
            return refusal.empty() && !hasNext ? "已达当前品阶限制，无法升级。" : refusal;
        },
    .price =
        [](const HeroStep& step) { return Materials{yl::getUpEquipInfo(step.tables(), pieceOf(step).Lever).value()}; },
    .question =
        [](const HeroStep& step, const Materials& price) {
            const HeroEquipmentEntry& piece = pieceOf(step);
            return FormatText("是否使用%d%s将%s的品级提升到%s？", price.front().num, price.front().name, piece.name,
                              yl::getEquipmentGrade(piece.Lever + 1));
        },
    .sound = "UpEquipPinJiSuc.ogg",
    .success = raised,
    .power = Improvement::Power::Follows,
};

constexpr Improvement upStage{
    .type = ENUM::YINGJIEOPERAT::UPEQUIPJIE,
    .wait = "正在提升装备阶段，请稍后...",
    .refusal = levelGate,
    .price =
        [](const HeroStep& step) {
            const HeroEquipmentEntry& piece = pieceOf(step);
            std::int64_t cost = 0;
            for (std::int32_t stage = piece.quality; stage < step.param2; ++stage)
                cost += step.tables().prop_hero_improve->equipStage.at(piece.Lever * 100 + stage);
            return Materials{step.Material(ENUM::OPEARTTYPE::LINGSHI, cost)};
        },
    .question =
        [](const HeroStep& step, const Materials& price) {
            return FormatText("是否使用%d灵石将%s的阶段提升到%d阶?", price.front().num, pieceOf(step).name,
                              step.param2);
        },
    .sound = "UpEquipJieDuanSuc.ogg",
    .success = raised,
    .power = Improvement::Power::Follows,
};

} // namespace

const HeroEquipmentEntry& YingjieEquipmentLayer::PieceAt(std::int32_t piece) const
{
    return Yingjie().EquipmentList.at(static_cast<std::size_t>(piece));
}

void YingjieEquipmentLayer::onEnter()
{
    constexpr int upgrade = 2;
    YingjieViewBase::onEnter();
    if (reminder)
        return ShowMenu({.Num_H = 7, .IsSetItem = upgrade}, [this] { return PieceMenu(*reminder); });
    ShowMenu({.Num_W = 2, .Num_H = 7}, [this] {
        Menu pieces(2); // the first row stays empty
        for (const HeroEquipmentEntry& piece : Yingjie().EquipmentList) {
            const auto open = [this, part = piece.part] {
                ShowSubMenu({.Num_H = 7, .tellsWayBack = true}, [this, part] { return PieceMenu(part); });
            };
            pieces.push_back({piece.name + stageOf(piece), open, piece.ID});
        }
        return pieces;
    });
}

Menu YingjieEquipmentLayer::PieceMenu(std::int32_t piece)
{
    const HeroEquipmentEntry& worn = PieceAt(piece);
    const bool canRise = worn.Lever < 9 || worn.quality < lastStage;
    return {
        {},
        {"属性", [this, piece] { TouchShowAttribute(piece); }},
        When(canRise, {"升级", [this, piece, next = worn.quality + 1] { TouchUp(piece, next); }}),
        When(canRise, {"一键十阶", [this, piece] { TouchUp(piece, lastStage); }}),
        When(game.GlobalUserItem.Lever >= FangShiData::firstLevel,
             {"符文", [this, piece] { Open<FuWenQiangHuaMainLayer>(YingjieId, piece); }}),
    };
}

void YingjieEquipmentLayer::TouchUp(std::int32_t piece, std::int32_t stage)
{
    if (PieceAt(piece).quality == lastStage)
        Improve(upGrade, piece);
    else
        Improve(upStage, piece, stage);
}

void YingjieEquipmentLayer::TouchShowAttribute(std::int32_t piece)
{
    ShowSubMenu({.Num_W = 2, .Num_H = 7}, [this, piece] {
        const HeroEquipmentEntry& worn = PieceAt(piece);
        const auto bonus = [](std::string_view name, double value) {
            return When(value > 0, {FormatText("%s：%s", name, value)});
        };
        return Menu{
            {},
            {},
            {"品级阶段:" + stageOf(worn)},
            {"基础属性："},
            bonus("生命", worn.hp),
            bonus("物理攻击", worn.PAttack),
            bonus("法术攻击", worn.MAttack),
            bonus("物理防御", worn.PDefense),
            bonus("法术防御", worn.MDefense),
            bonus("速度", worn.speed),
        };
    });
}
