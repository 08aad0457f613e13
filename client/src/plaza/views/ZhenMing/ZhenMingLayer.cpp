#include "client/src/plaza/views/ZhenMing/ZhenMingLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/network/messages/ZhenMing.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/ZhenMingData.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"

using namespace ENUM::MESSAGECODE;

namespace {

constexpr ShopKind shop{.goods = &ShopDataHandle::Catalogue::ZhenMingShop,
                        .coin = ZhenMingData::coin,
                        .balance = "当前真命积分：%d",
                        .isOffered = IsOfferedOrComing};

} // namespace

void ZhenMingLayer::onEnter()
{
    ArenaViewBase::onEnter();
    PlayMusic("sound/bmg/BattleField.mp3"); // and again after the battles, which have other music
    HearOfNoMatch(ZhenMingLunKongWin, ZhenMingLunKong);
    AskEachDay(*this, c2s_arena_r_my_info{});
    rules = "\n" + game.appdf.readResource("client/res/words/zhenming_rules.txt").value_or("");
    ShowMenu({}, [this] { return Entries(); });
}

Menu ZhenMingLayer::Entries()
{
    const ZhenMingData& arena = game.DataCoreHandle.ZhenMingData;
    const auto signUp = [this] {
        const FormationRecord lineUp = game.DataCoreHandle.Battles.MyArrayData(ENUM::ARRAYTYPE::ZhenMingAtk);
        TouchSignUp<c2s_arena_r_sign_up, c2s_arena_r_sign_up_cancel>(lineUp, ZhenMingSignUpResult,
                                                                     Abort::ByDoubleClick);
    };
    return {
        {FormatText("掌控者今日已参与%d场战斗，累计获得%d真命积分,本周累计获得%d真命积分", arena.BattleCount,
                    arena.Score_d, arena.Score)},
        {"报名参赛", signUp},
        {"设置阵容", [this] { Open<SelectArryLayer>(ENUM::ARRAYTYPE::ZhenMingAtk); }},
        {"真命商店", [this] { Open<ShopBaseLayer>(shop); }},
        {"本周真命排行", [this] { OpenRanking(*this, ENUM::RANKTYPE::ZHENMING); }},
        CopyEntry(game, "真命竞技场玩法说明，上滑复制：", rules),
    };
}
