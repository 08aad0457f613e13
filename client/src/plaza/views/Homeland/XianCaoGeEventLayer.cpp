#include "client/src/plaza/views/Homeland/XianCaoGeEventLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandLogs.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Homeland/FarmOprtLayer.h"
#include "client/src/prop_data/prop_farm.h"

#include <algorithm>

namespace {

// By these the player stays with an entry whose words change. The plots have their numbers.
enum Key : std::int64_t { Owner = 10, Upgrade, Tending, Sowing };

// Why the player can do nothing with a plot. Of some he hears nothing at all.
std::optional<std::string_view> refusalOf(const LandPlace& place, const HomelandPlot* plot, std::int64_t now)
{
    constexpr std::string_view nothingToDo = "很抱歉，没有可操作项。";
    constexpr std::int32_t healthy = 100;
    const bool isFarm = place.farmType == FarmType::Farm;
    if (place.farmType != FarmType::Mine) {
        if (!plot && place.IsOther())
            return isFarm ? "很抱歉，土地没有种植任何农作物。" : "很抱歉，兽舍没有任何宠物。";
        if (plot && !place.IsOther() && plot->fertilize_time != 0 && plot->health == healthy)
            return isFarm ? "你已经施肥过了，不能在操作。" : "你已经喂养过口粮，不能在操作。";
        return std::nullopt;
    }
    const bool hasWorker = plot && plot->HasWorker();
    const bool isHired = hasWorker && plot->role_id == HomelandPlot::hired;
    if (place.IsOther()) {
        if (plot && plot->role_id == HomelandPlot::workDone)
            return std::nullopt;
        return isHired && plot->adjusted != 0 ? nothingToDo : "";
    }
    if (!hasWorker || plot->adjusted == 0 || plot->IsWorkerDue(now))
        return std::nullopt;
    return isHired ? nothingToDo : "很抱歉，没有到互动时间。";
}

} // namespace

const HomelandLand& XianCaoGeEventLayer::Land() const
{
    return game.DataCoreHandle.HomelandItems.Land(place);
}

void XianCaoGeEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.IsSetKey = firstPlot}, [this] { return Entries(); });
    every(1, [this] { FarmUpdata(); });
}

Menu XianCaoGeEventLayer::Entries()
{
    const prop_data::FarmTable& tables = *game.GlobalUserItem.szCurList.prop_farm;
    const prop_data::LandTexts& texts = tables.Land(place.farmType);
    const bool isMine = place.farmType == FarmType::Mine, isOwn = !place.IsOther();
    const bool hasAllPlots = Land().PlotCount() == HomelandLand::allPlots;
    static constexpr const char* sow[] = {"一键播种", "一键养殖", "一键雇佣"};

    Menu menu{When(isMine, {MineOwnerText(game, place.owner), [this] { TouchLife(); }, Owner})};
    for (std::int32_t plot = 1; plot <= Land().PlotCount(); ++plot)
        menu.push_back({PlotText(game, place, plot), [this, plot] { TouchPlot(plot); }, plot});
    menu.push_back(When(isOwn && Land().level < HomelandLand::highest,
                        {hasAllPlots ? texts.build2 : texts.build1, [this] { TouchUpgrade(); }, Upgrade}));
    menu.push_back(When(isOwn && isMine, {tables.mine.prop.guard, [this] { ShowGuards(); }}));
    menu.push_back(When(isOwn, {texts.Log, [this] { TouchLog(); }}));
    menu.push_back(When(CanTend(), {isOwn ? "一键打理" : "一键协助", [this] { Tend(); }, Tending}));
    menu.push_back(
        When(isOwn && !Land().FreePlots().empty(), {sow[place.farmType - 1], [this] { TouchSow(); }, Sowing}));
    return menu;
}

// Each second. Only the server knows what comes after a time that has run out.
void XianCaoGeEventLayer::FarmUpdata()
{
    constexpr int most = 5; // if it has nothing new to tell
    const std::int64_t now = game.DataCoreHandle.time().now;
    const auto hasRunOut = [now](const auto& plot) { return plot.second.HasRunOut(now); };
    if (std::ranges::none_of(Land().block, hasRunOut)) {
        timesAsked = 0;
    } else if (isHearing() && !isAsking && timesAsked < most) {
        ++timesAsked;
        AskForLand();
    }
}

void XianCaoGeEventLayer::AskForLand(std::string_view wait, std::function<void()> then)
{
    isAsking = true;
    const auto refused = [this] { isAsking = false; };
    const auto told = [this, then = std::move(then)] {
        isAsking = false;
        if (then)
            then();
    };
    HomelandDataHandle& homelands = game.DataCoreHandle.HomelandItems;
    if (!place.IsOther()) {
        c2s_homeland_my_info question; // after what the player has just done, it is clear whose
        if (wait == noWait)
            question.role_id = game.GlobalUserItem.role_id;
        return Request<s2c_homeland_my_info>(question, wait, told, refused);
    }
    const auto keep = [this, &homelands, told](const s2c_homeland_farm_detail& reply) {
        homelands.KeepLand(place, reply.detail);
        told();
    };
    Request<s2c_homeland_farm_detail>(
        c2s_homeland_farm_get{.role_id = homelands.Visited.ID, .farmType = place.farmType}, wait, keep, refused);
}

void XianCaoGeEventLayer::TouchPlot(std::int32_t plot)
{
    if (const auto refusal = refusalOf(place, Land().Plot(plot), game.DataCoreHandle.time().now))
        return showToast(game, *refusal);
    Open<FarmOprtLayer>(place, plot);
}

void XianCaoGeEventLayer::TouchUpgrade()
{
    if (game.DataCoreHandle.HomelandItems.Own.HomeladnTrueLever <= Land().level)
        return showToast(game, game.GlobalUserItem.szCurList.prop_farm->Land(place.farmType).build_failure1);
    const auto tell = [this](const s2c_homeland_farm_upgrade_result& reply) {
        constexpr std::int32_t fivePlots = 15;
        const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(place.farmType);
        if (reply.result != 1)
            return showToast(game, texts.build_failure);
        game.DataCoreHandle.HomelandItems.Upgrade(place.farmType, reply.level, reply.upgradeNeed);
        const bool isBetter = reply.level >= fivePlots; // else there is one more
        game.SoundEngine.playEffect(HomelandSound(isBetter ? texts.build2_ogg : texts.build1_ogg));
        speakCallFunc(*this, isBetter ? texts.build2_success : texts.build1_success, [this] { TellEntry(); });
    };
    AskToConfirm(*this, LandUpgradeQuestion(game, place.farmType), [this, tell] {
        if (const std::string missing = MissingMaterials(game, place.farmType); !missing.empty())
            return showToast(game, missing);
        Request<s2c_homeland_farm_upgrade_result>(c2s_homeland_farm_upgrade{place.farmType}, "正在操作土地,请稍后...",
                                                  tell);
    });
}

// Those who capture friends for the mine, and those who defend him from being captured.
void XianCaoGeEventLayer::ShowGuards()
{
    using namespace ENUM::ARRAYTYPE;
    ShowSubMenu({}, [this] {
        return Menu{
            {"矿脉打手", [this] { Open<SelectArryLayer>(VeinAttackATK); }},
            {"自身守卫", [this] { Open<SelectArryLayer>(VeinDefenseATK); }},
        };
    });
    game.NetMgr.send(c2s_battle_get_team{VeinAttackATK});
    game.NetMgr.send(c2s_battle_get_team{VeinDefenseATK});
}

void XianCaoGeEventLayer::TouchLog()
{
    constexpr std::string_view wait = "正在获取日志，请稍后";
    const auto tell = [this](const auto& reply) { // the first row is no event; the newest one comes last
        std::vector<HomelandLogRow> rows(reply.rbegin(), reply.rend() - (reply.empty() ? 0 : 1));
        ShowLog(LoadLogConfig(game, place.farmType, rows));
    };
    if (place.farmType == FarmType::Mine)
        Request<s2c_homeland_opLog_vein>(c2s_homeland_opLog_vein{place.farmType}, wait,
                                         [tell](const Received<s2c_homeland_opLog_vein>& rows) { tell(rows); });
    else
        Request<s2c_homeland_opLog>(c2s_homeland_opLog{place.farmType}, wait,
                                    [tell](const Received<s2c_homeland_opLog>& rows) { tell(rows); });
}

void XianCaoGeEventLayer::TouchLife()
{
    const HomelandSlaveState& service = Land().mySlaveState;
    if (place.IsOther() || service.nickname_o.empty())
        return;
    const auto tell = [this, service](const Received<s2c_homeland_slave_life>& rows) {
        SlaveLifeLog life{
            .log = std::vector<SlaveLifeRow>(), .start_time = service.start_time, .nickname_o = service.nickname_o};
        for (const s2c_homeland_slave_life& row : rows)
            life.log->push_back({row.type, row.result, row.timestamp, row.nickname_old});
        std::ranges::stable_sort(*life.log, {}, &SlaveLifeRow::timestamp);
        std::vector<std::string> sentences = LoadVeinLifeConfig(game, life);
        sentences.insert(sentences.begin(), game.GlobalUserItem.szCurList.prop_farm->mine.prop.mailtitle);
        ShowLog(sentences);
    };
    Request<s2c_homeland_slave_life>(c2s_homeland_slave_life{game.GlobalUserItem.role_id}, "正在获取日志，请稍后",
                                     tell);
}

void XianCaoGeEventLayer::ShowLog(const std::vector<std::string>& sentences)
{
    const std::string& nothing = game.GlobalUserItem.szCurList.prop_farm->Land(place.farmType).Log_failure;
    ShowSubMenu({.Num_H = 10}, [sentences, nothing] {
        Menu menu;
        for (const std::string& sentence : sentences)
            menu.push_back({sentence});
        return menu.empty() ? Menu{{nothing}} : menu;
    });
}
