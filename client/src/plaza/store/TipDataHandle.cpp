#include "client/src/plaza/store/TipDataHandle.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/common/Format.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DongTianDataHandle.h"
#include "client/src/plaza/store/FriendDataHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/plaza/store/LingLongData.h"
#include "client/src/plaza/store/MailDataHandle.h"
#include "client/src/plaza/store/PersonDataHandle.h"
#include "client/src/plaza/store/XunXianDataHandle.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

using namespace ENUM::TIPTYPE;

namespace {

// A reminder that is there or not.
struct Reminder {
    std::int32_t type;
    const char* text;
    bool (*isDue)(const Game& game);
};

template <std::int32_t goal>
bool hasReward(const Game& game)
{
    return game.DataCoreHandle.ActivityData.Steps(goal).Claimable();
}

constexpr Reminder reminders[] = {
    {TILI, "掌控者，您有体力可以领取！", [](const Game& game) { return game.DataCoreHandle.Person.JudgeTiLi() != 0; }},
    {VISIT, "掌控者，您有仙友可以拜访！",
     [](const Game& game) {
         const XunXianDataHandle& state = game.DataCoreHandle.FindGodItem;
         return state.Free_Count > 0 && state.VisitRestSecond() <= 0;
     }},
    {DRAWCARD, "掌控者，您有免费抽卡次数！",
     [](const Game& game) { return game.DataCoreHandle.FindGodItem.FreeDrawRestSecond() <= 0; }},
    {ENTERBATTLE, "掌控者，您的体力已满！",
     [](const Game& game) { return game.GlobalUserItem.TiLi.cur >= game.GlobalUserItem.TiLi.max; }},
    {ENTER_DT, "掌控者，您现在可进入洞天寻宝",
     [](const Game& game) {
         constexpr int caves = 30; // the guide that leads there
         return game.GuideHandle.GuideId > caves && game.DataCoreHandle.DongTianData.SelfDongTianInfo.ID <= 0;
     }},
    {DAILYCHARGE, "掌控者，您有每日累计充值的奖励未领取！", hasReward<ENUM::REWARDTYPE::DAILYCHARGE>},
    {DAILYCOST, "掌控者，您有每日累计消费的奖励未领取！", hasReward<ENUM::REWARDTYPE::DAILYXSCOST>},
    {CHARGE_SUM, "掌控者，您有累计充值的奖励未领取！",
     [](const Game& game) {
         const RewardSteps steps = game.DataCoreHandle.ActivityData.Steps(ENUM::REWARDTYPE::LEIJICHARGE);
         return steps.Next() && steps.Next()->reach < steps.value; // who has just reached it isn't reminded
     }},
    {CHECKIN, "掌控者，您今日尚未签到！",
     [](const Game& game) {
         const CheckInRecord& month = game.DataCoreHandle.ActivityData.CheckInItem;
         return !month.Day(month.DayId).state;
     }},
    {CHECKINREWARD, "掌控者，您有累计签到的奖励未领取！", hasReward<ENUM::REWARDTYPE::LEIJIQIANDAO>},
    {ACTIVE, "掌控者，您有活跃任务奖励未领取！", hasReward<ENUM::REWARDTYPE::ACTIVE>},
    {MAIL, "掌控者，您有邮件尚未读取！",
     [](const Game& game) { return !game.DataCoreHandle.MailData.UnReadMailItems.empty(); }},
    {FRIEND, "掌控者，有其他掌控者申请加你为好友！",
     [](const Game& game) {
         constexpr int friends = 32; // the last guide before the player may have some
         return game.GuideHandle.GuideId > friends && !game.DataCoreHandle.Friends.FriendApplyList.empty();
     }},
};

// What the player holds the material for.
void addHeroTips(const Game& game, const HeroRecord& hero, std::vector<TipItem>& tips)
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const auto has = [&game](const yl::Material& need) { return game.DataCoreHandle.Bag.NumOf(need.id) >= need.num; };
    if (hero.StarGrade < ENUM::MAX_VALUE::HERO_STAR && has(yl::getUpStarInfo(tables, hero)))
        tips.push_back({UPHEROSTAR, FormatText("掌控者，您的英杰%s可升至更高星级！", hero.name), hero.ID});
    if (hero.boundry < ENUM::MAX_VALUE::HERO_BOUNDRY && has(yl::getUpBoundryInfo(tables, hero)))
        tips.push_back({UPHEROBOUNDRY, FormatText("掌控者，您的英杰%s可提升境界！", hero.name), hero.ID});
    for (const HeroEquipmentEntry& piece : hero.EquipmentList) {
        const std::optional<yl::Material> need = yl::getUpEquipInfo(tables, piece.Lever);
        if (yl::judgeUpEquipLevel(hero, piece) && need && has(*need))
            tips.push_back({UPEQUIPLEVER,
                            FormatText("掌控者，您%s的%s%s可升至更高品阶！", hero.name, piece.TypeString, piece.name),
                            hero.ID, piece.part});
    }
}

// The first free plot of each land, and all that can be brought in.
void addHomelandTips(const Game& game, std::vector<TipItem>& tips)
{
    constexpr int homeland = 32; // the last guide before it
    if (game.GuideHandle.GuideId <= homeland)
        return;
    static constexpr const char* free[] = {"掌控者，您有土地还未播种", "掌控者，您有兽舍还未放养灵兽",
                                           "掌控者，您有空的矿脉还没有开垦！"};
    static constexpr const char* ripe[] = {"掌控者，您在%s种植的%s已经成熟", "掌控者，您在%s放养的灵兽%s已经成熟",
                                           "掌控者，您在%s的挖矿工作已经完成，赶快收取"};
    const std::int64_t now = game.DataCoreHandle.time().now;
    const Homeland& own = game.DataCoreHandle.HomelandItems.Own;
    for (const std::int32_t farmType : {FarmType::Farm, FarmType::Pasture, FarmType::Mine})
        if (const auto plots = own.Land(farmType).FreePlots(); !plots.empty())
            tips.push_back({SOW, free[farmType - 1], farmType, plots.front()});
    for (const std::int32_t farmType : {FarmType::Mine, FarmType::Pasture, FarmType::Farm})
        for (const auto& [number, plot] : own.Land(farmType).block)
            if (plot.IsReady(now) && number <= own.Land(farmType).PlotCount())
                tips.push_back({MATURE,
                                FormatText(ripe[farmType - 1], PlotName(game, {farmType}, number),
                                           yl::ItemName(game.GlobalUserItem.szCurList, plot.plant_id, "")),
                                farmType, number});
}

// A position of the tower is free, or its hero has finished.
void addTowerTips(const Game& game, std::vector<TipItem>& tips)
{
    const LingLongData& tower = game.DataCoreHandle.LingLongData;
    const bool canPay = game.GlobalUserItem.LingShi >=
                        static_cast<double>(LingLongData::getFloorSell(tower.floor) * LingLongData::sellUnit);
    for (std::int32_t position = 1; position <= tower.space; ++position) {
        const LingLongData::Space state = tower.SpaceState(position);
        if (state == LingLongData::Space::Finished)
            tips.push_back(
                {LINGLONGEND, FormatText("掌控者，你的英杰%s已修炼完成", tower.HeroName(position)), position});
        else if (state == LingLongData::Space::Free && canPay)
            tips.push_back({LINGLONGFREE, FormatText("掌控者，您有空闲的位置%d，等待英杰修炼！", position), position});
    }
}

std::string cardSwitch(const Game& game, std::int32_t card_id)
{
    return std::to_string(game.GlobalUserItem.role_id) + std::to_string(card_id);
}

} // namespace

std::int64_t TipItem::key() const
{
    constexpr std::int64_t kinds = 100, pieces = 10;
    return (std::int64_t{ID} * pieces + EquipIndex) * kinds + type;
}

void TipDataHandle::OnStartTip()
{
    FlushTip();
    game.appdf.startTimer(
        "FlushTip", [this] { FlushTip(); }, 1);
}

void TipDataHandle::AskAgain(std::int32_t kind) const
{
    using namespace ENUM::REQ_TYPE;
    if (kind == TASK || kind == TASK_AND_ACTIVE)
        game.NetMgr.send(c2s_get_task_state{});
    if (kind == ENUM::REQ_TYPE::ACTIVE || kind == TASK_AND_ACTIVE)
        game.NetMgr.send(c2s_get_daily_state{});
}

void TipDataHandle::FlushTip()
{
    if (!game.GuideHandle.IsStartTip())
        return;
    std::set<std::int64_t> now;
    for (const TipItem& tip : TipItems())
        now.insert(tip.key());
    if (!std::ranges::includes(announced, now))
        game.SoundEngine.playEffect("sound/guide/NewTip.ogg");
    announced = std::move(now);
}

std::vector<TipItem> TipDataHandle::TipItems() const
{
    const DataCoreHandle& store = game.DataCoreHandle;
    std::vector<TipItem> tips;
    for (const Reminder& reminder : reminders) {
        if (reminder.isDue(game))
            tips.push_back({reminder.type, reminder.text});
    }
    for (const HeroRecord& hero : store.Heroes.HeroList)
        addHeroTips(game, hero, tips);
    for (const BagItemRecord& card : store.Bag.CardsItems) {
        const HeroRecord* hero = store.Heroes.GetHeroByID(card.MyYingJieID.value_or(0));
        if (card.MyYingJieID && (!hero || hero->boundry < card.JingJie) && isReminding(card.ID))
            tips.push_back({CALLCARD, FormatText("掌控者，您的%s卡牌可召唤为更高境界的英杰！", card.Name), card.ID});
    }
    for (const TaskItem& task : store.ActivityData.TaskItems) {
        if (task.StateString == ENUM::TASKSTATUS::CANLINGQU && task.ID != TaskItem::vipReward)
            tips.push_back({TASKREWARD, FormatText("掌控者，您的任务%s有奖励可领取！", task.name), task.ID});
    }
    addHomelandTips(game, tips);
    if (game.GlobalUserItem.Lever >= LingLongData::firstLevel)
        addTowerTips(game, tips);
    std::ranges::stable_sort(tips, {}, &TipItem::type);
    return tips;
}

bool TipDataHandle::isReminding(std::int32_t card_id) const
{
    return game.platform.userDefault().getInteger(cardSwitch(game, card_id), 1) != 0;
}

void TipDataHandle::onOpenCard(std::int32_t card_id)
{
    const auto isOfCard = [card_id](const TipItem& tip) { return tip.type == CALLCARD && tip.ID == card_id; };
    if (!game.GuideHandle.IsStartTip() || std::ranges::none_of(TipItems(), isOfCard))
        return;
    game.platform.userDefault().setInteger(cardSwitch(game, card_id), 0);
    game.platform.userDefault().flush();
}
