/*
 * Runs the cave screen: the way into the caves, the line-ups for attack and defence, and the shop
 * for fragments. Each menu waits for its request and then reads what it shows from the shared
 * DongTianData. Choosing a cave sends a request to enter, and the answer either refuses, admits
 * the player or leads to a battle for a place. After the shop or a submenu the player's own cave
 * is asked for again, since it can change while he is elsewhere.
 */
#include "client/src/plaza/views/Caves/DongTianLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DongTianDataHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Battle/PlayerBattles.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"
#include "client/src/prop_data/prop_dongtian.h"

namespace {

constexpr std::string_view loading = "正在获取洞天信息，请稍后...";
constexpr std::string_view entering = "正在进入洞天，请稍后...";

constexpr ShopKind shop{
    .goods = &ShopDataHandle::Catalogue::LingBaoShop,
    .coin = ENUM::OPEARTTYPE::LBSP,
    .balance = "您当前有%d灵宝碎片。",
    .isOffered = [](const Game&, const ShopItemRecord& goods) { return !goods.Name.empty(); },
    .text =
        [](const Game&, const ShopItemRecord& goods) {
            // The remark about today's exchanges stays empty unless TodayLostBuyCount is positive.
            // Then CanBuy decides between the number of times left and the notice that they are
            // used up.
            std::string left;
            if (goods.TodayLostBuyCount > 0)
                left =
                    goods.CanBuy() ? FormatText(",今日还可兑换 %d 次。", goods.TimesLeft(0)) : ",今日兑换次数已用完。";
            return FormatText("%s,%d灵宝碎片可兑换%s", goods.Name, goods.NeedXianShi, left);
        },
    .usedUp = [](const ShopItemRecord& goods) -> std::string_view {
        return goods.CanBuy() ? "" : "今日购买次数已用完。";
    },
    .amount = "兑换数量",
    .most = [](const ShopItemRecord& goods, std::int32_t) { return goods.TimesLeft(1'000'000); },
    .isToldAgain = true,
};

} // namespace

void DongTianLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/DongTianBg.mp3");
    // The menu waits for the answer, because its first entry names the cave where the player sits.
    // The other callback leads back to the opener without a menu.
    Request<s2c_single_dongtian_state>(
        c2s_get_my_dongtian{}, loading, [this] { ShowLayer(); }, [this] { ReturnToOpener(); });
}

void DongTianLayer::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        using namespace ENUM::ARRAYTYPE;
        // The text of the first entry changes with the cave and the time spent there, so the entry
        // has a fixed key that does not depend on it.
        constexpr std::int64_t cavesKey = 1;
        return Menu{
            {GetEnterDTLabel(), [this] { TouchShowDongTianEvent(); }, cavesKey},
            LineUps(*this, DONGTIAN_ATK, DONGTIAN_DEF),
            {"灵宝阁", [this] { WhenClosed(Open<ShopBaseLayer>(shop), [this] { AskWhereHeIs(); }); }},
        };
    });
}

std::string DongTianLayer::GetEnterDTLabel() const
{
    const std::string label = "进入十大洞天：";
    const auto& own = game.DataCoreHandle.DongTianData.SelfDongTianInfo;
    const prop_data::DongtianRow* cave = game.GlobalUserItem.szCurList.prop_dongtian.find(own.ID);
    // Without a row for the player's cave ID he sits in none, and the plain label is enough.
    if (!cave)
        return label;
    // The stay is counted in seconds of server time: entered at 1000 and asked at 4600, it is
    // 3600.
    return FormatText("%s您正在%s内寻宝，停留时间%s", label, cave->name,
                      yl::secondsToHours(game.DataCoreHandle.time().now - own.EnterTime));
}

void DongTianLayer::TouchShowDongTianEvent()
{
    // The numbers of people in the caves must be there before the submenu is built, as Caves only
    // reads them from the store.
    Request<s2c_dongtian_state>(c2s_get_dongtian_state{}, loading,
                                [this] { ShowSubMenu({.Num_H = 12}, [this] { return Caves(); }); });
}

Menu DongTianLayer::Caves()
{
    Menu menu;
    for (const auto& [id, cave] : game.GlobalUserItem.szCurList.prop_dongtian.rows()) {
        const std::string text = FormatText("%d，%s：当前已进入%d人，最多可进入%d人。%s", id, cave.name,
                                            game.DataCoreHandle.DongTianData.Num(id), cave.limit, cave.describe);
        menu.push_back({text, [this, id = id] { TouchEnterDongTianEvent(id); }, id});
    }
    menu.push_back({"战斗记录", [this] { TouchShowRecordEvent(); }});
    menu.push_back(
        {"洞天寻宝说明：十大洞天，每一个都有人数上线，如果人数满了，你进去了，自然就有人会被送出来，适者生存。"
         "所以请衡量自己的实力，选择合适的洞天进入。注意，每天中午12点会全部清理出洞天，需要重新进入，请合理"
         "安排好时间。"});
    return menu;
}

void DongTianLayer::TouchShowRecordEvent()
{
    Request<s2c_dongtian_record_list>(c2s_get_dongtian_record_list{}, "正在加载战斗记录，请稍后...", [this] {
        ShowRecords<c2s_battle_dongtian_record>(*this, game.DataCoreHandle.DongTianData.RecordItems,
                                                BattleType::DongTianRecord);
    });
}

void DongTianLayer::TouchEnterDongTianEvent(std::int32_t cave)
{
    // Choosing the cave where he already sits sends no request; at most it moves the tutorial on.
    if (game.DataCoreHandle.DongTianData.SelfDongTianInfo.ID == cave) {
        if (game.Teacher.isObeyed())
            game.Teacher.OnNextStep(); // he has done before what the tutorial asks for
        return;
    }
    Request<s2c_enter_dongtian_result>(
        c2s_enter_dongtian{cave}, entering, [this, cave](const s2c_enter_dongtian_result& answer) {
            if (answer.result == s2c_enter_dongtian_result::Refused)
                return showToast(game, "操作异常");
            // A full cave is no failure: the player may fight for a place in it. A result that is
            // neither refused nor full counts as entered, and the state is fetched again before
            // success is told, because the numbers have changed.
            if (answer.result == s2c_enter_dongtian_result::Full)
                return StartChallenge(cave);
            Request<s2c_dongtian_state>(c2s_get_dongtian_state{}, entering, [] { return "进入成功"; });
        });
}

void DongTianLayer::StartChallenge(std::int32_t cave)
{
    const DataCoreHandle& store = game.DataCoreHandle;
    // The wait is in seconds of server time. If a challenge is allowed at 5000 and it is 4940, 60
    // are left; at zero or below he may fight at once.
    const std::int64_t wait = store.DongTianData.SelfDongTianInfo.AllowChallengeTime - store.time().now;
    if (wait > 0)
        return showToast(game, FormatText("挑战失败，%s后可以挑战。", yl::secondsToTime(wait)));
    // This is checked after the wait, so a player who has to wait anyway is not sent to his
    // line-up first.
    if (!hasHeroes(store.Battles.MyArrayData(ENUM::ARRAYTYPE::DONGTIAN_ATK)))
        return showToast(game, "请先设置进攻阵容");
    LaunchBattle(*this, c2s_battle_rank_launch{c2s_battle_rank_launch::Cave, cave}, {.type = BattleType::DongTian});
}

// Somebody may have driven him out meanwhile.
void DongTianLayer::AskWhereHeIs()
{
    game.NetMgr.send(c2s_get_my_dongtian{});
}

void DongTianLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    // This must be read before the base class handles the slide, which may close the submenu. Only
    // the change from submenu to main menu asks for the cave again; a slide on the main menu
    // itself does not.
    const bool isReturning = isInSubMenu();
    PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
    if (isReturning && !isInSubMenu())
        AskWhereHeIs();
}
