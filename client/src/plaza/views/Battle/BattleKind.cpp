#include "client/src/plaza/views/Battle/BattleKind.h"

#include "client/src/plaza/views/Battle/BattleResult.h"

#include <map>

namespace {

constexpr const char* chapters = "sound/bmg/ChapterAndStageBg.mp3";

constexpr BattleKind campaign{.tell = TellStage, .isCampaign = true};
constexpr BattleKind record{.tell = TellBySide, .music = chapters, .weapons = BattleKind::NoWeapons, .isRecord = true};

constexpr BattleKind arena(BattleKind::Asks asks)
{
    return {.tell = TellArena,
            .music = "sound/bmg/Destiny.ogg",
            .skip = BattleKind::NoSkip,
            .asks = asks,
            .speaksResult = Speak::Silent};
}

} // namespace

const BattleKind& kindOf(BattleType type)
{
    using enum BattleType;
    static const std::map<BattleType, BattleKind> kinds{
        {ZhuoLan, campaign},
        {QiYun, campaign},
        {HuoDong, campaign},
        {Challenge, {.tell = TellLadder, .music = chapters, .asks = BattleKind::Ladder, .speaksResult = Speak::Silent}},
        {ChallengeRecord, record},
        {DongTian, {.tell = TellCave, .music = chapters, .asks = BattleKind::Cave}},
        {DongTianRecord, record},
        {Vein, {.tell = TellCapture}},
        {XianMen, {.tell = TellSaint, .music = "sound/bmg/ShengShou.ogg", .speaksResult = Speak::Append}},
        {Monster, {.tell = TellMonster, .music = chapters, .speaksResult = Speak::Append}},
        {QieCuo, {.tell = TellSparring, .skip = BattleKind::NoSkip}},
        {Destiny, arena(BattleKind::Destiny)},
        {ZhenMing, arena(BattleKind::ZhenMing)},
        {WanXian, {.tell = TellSectWar, .music = "sound/bmg/WanXian.ogg", .skip = BattleKind::FreeSkip}},
        {TeamMapBattle,
         {.tell = TellBySide, .music = chapters, .weapons = BattleKind::OnlyHeard, .skip = BattleKind::LeadersSkip}},
    };
    return kinds.at(type);
}
