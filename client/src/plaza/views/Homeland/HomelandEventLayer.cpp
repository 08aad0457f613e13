#include "client/src/plaza/views/Homeland/HomelandEventLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Friends.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Friends/FriendLists.h"
#include "client/src/plaza/views/Homeland/HomeJiaGongLayer.h"
#include "client/src/plaza/views/Homeland/XianCaoGeEventLayer.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"
#include "client/src/prop_data/prop_farm.h"

namespace {

constexpr ShopKind homeShop{
    .goods = &ShopDataHandle::Catalogue::HomelandShop, .columns = 3, .isOffered = IsOfferedOrComing};

// What an upgrade was refused for, if the server names it.
struct MissingCost {
    std::int32_t cost = 0;
    std::int64_t num = 0;
    FIELDS(cost, num)
};

void Visit(PeopleLayer& picker, const FriendEntry& host)
{
    const auto enter = [&picker, id = host.role_id](const s2c_homeland_info& reply) {
        picker.game.DataCoreHandle.HomelandItems.Visited = {
            .ID = id, .Name = reply.nickname, .HomeladnTrueLever = reply.level, .HomeladnMingQi = reply.fame};
        picker.Open<HomelandEventLayer>(HomelandOf::Friend);
    };
    picker.Request<s2c_homeland_info>(c2s_homeland_info{host.role_id}, "正在拜访道友，请稍后...", enter);
}

} // namespace

void HomelandEventLayer::onEnter()
{
    PlazaViewBase::onEnter();
    if (owner == HomelandOf::Player) {
        PlayMusic("sound/bmg/HomeLandBg.mp3");
        AskEachDay(*this, c2s_homeland_my_info{game.GlobalUserItem.role_id}); // for what the workshop has done
    }
    ShowMenu({}, [this] { return owner == HomelandOf::Player ? OwnEntries() : VisitedEntries(); });
}

Menu HomelandEventLayer::OwnEntries()
{
    const prop_data::FarmTable& texts = *game.GlobalUserItem.szCurList.prop_farm;
    constexpr std::int64_t home = 1; // whose text changes with all that he does
    return {
        {HomeLoadConfig(game), [this] { TouchUpgrade(); }, home},
        {texts.home.home_option2, [this] { TouchLand(FarmType::Farm); }},
        {texts.home.home_option3, [this] { TouchLand(FarmType::Pasture); }},
        {texts.mine.name, [this] { TouchLand(FarmType::Mine); }},
        {texts.home.home_option5, [this] { Open<HomeJiaGongLayer>(); }},
        {texts.home.home_option6, [this] { Open<ShopBaseLayer>(homeShop); }},
        {texts.home.home_option7, [this] { TouchVisit(); }},
    };
}

Menu HomelandEventLayer::VisitedEntries()
{
    const prop_data::FarmTable& texts = *game.GlobalUserItem.szCurList.prop_farm;
    const Homeland& visited = game.DataCoreHandle.HomelandItems.Visited;
    return {
        {FormatText("%s的家园，%s，名气值%d", visited.Name, HomelandLevel(game, visited.HomeladnTrueLever),
                    visited.HomeladnMingQi)},
        {texts.home.home_option2, [this] { TouchLand(FarmType::Farm); }},
        {texts.home.home_option3, [this] { TouchLand(FarmType::Pasture); }},
        {texts.mine.name, [this] { TouchLand(FarmType::Mine); }},
        {"返回自己的家园", [this] { ReturnHome(*this); }},
    };
}

void HomelandEventLayer::TouchUpgrade()
{
    if (game.DataCoreHandle.HomelandItems.Own.HomeladnTrueLever >= HomelandLand::highest)
        return showToast(game, game.GlobalUserItem.szCurList.prop_farm->home.option1_failure2);
    const auto tell = [this](const s2c_homeland_upgrade_result& reply) {
        constexpr std::int32_t done = 1, isHighest = 104;
        const prop_data::HomeTexts& texts = game.GlobalUserItem.szCurList.prop_farm->home;
        if (reply.result == isHighest)
            return showToast(game, texts.option1_failure2);
        if (reply.result != done) {
            const auto missing = records::fromJson<MissingCost>(reply.refresh);
            const std::string need =
                missing ? ",需要 " + GetRewardInfoByID(game, missing->cost, missing->num) : std::string();
            return showToast(game, texts.option1_failure1 + need);
        }
        game.SoundEngine.playEffect(HomelandSound(texts.option1_success_ogg));
        speakCallFunc(
            *this, FormatText("恭喜你，你的家园提升到%s", HomelandLevel(game, reply.level)), [this] { TellEntry(); },
            Abort::ByDoubleClick);
    };
    AskToConfirm(*this, HomelandUpgradeQuestion(game), [this, tell] {
        Request<s2c_homeland_upgrade_result>(c2s_homeland_upgrade{}, "正在升级家园，请稍后...", tell);
    });
}

void HomelandEventLayer::TouchLand(std::int32_t farmType)
{
    constexpr std::string_view wait = "正在进入，请稍后...";
    const LandPlace place{farmType, owner};
    if (!place.IsOther()) {
        Request<s2c_homeland_my_info>(c2s_homeland_my_info{game.GlobalUserItem.role_id}, wait,
                                      [this, place] { Open<XianCaoGeEventLayer>(place); });
        return;
    }
    const c2s_homeland_farm_get land{.role_id = game.DataCoreHandle.HomelandItems.Visited.ID, .farmType = farmType};
    Request<s2c_homeland_farm_detail>(land, wait, [this, place](const s2c_homeland_farm_detail& reply) {
        game.DataCoreHandle.HomelandItems.KeepLand(place, reply.detail);
        Open<XianCaoGeEventLayer>(place);
    });
}

void HomelandEventLayer::TouchVisit()
{
    const auto offer = [this] {
        const std::string& prompt = game.GlobalUserItem.szCurList.prop_farm->home.option7_prompt;
        Open<PeopleLayer>(FriendLists::HomelandPicker(game, prompt, Visit));
    };
    Request<s2c_friend_list>(c2s_get_friend_list{}, "正在获取好友列表，请稍后...", offer);
}

void OpenHomeland(PlazaViewBase& screen)
{
    screen.Request<s2c_homeland_my_info>(c2s_homeland_my_info{screen.game.GlobalUserItem.role_id},
                                         "正在进入家园，请稍后", [&screen] { screen.Open<HomelandEventLayer>(); });
}

void ReturnHome(ViewBase& guest)
{
    Node* above = &guest;
    for (Node* below = guest.parent(); below; above = std::exchange(below, below->parent())) {
        auto* home = dynamic_cast<HomelandEventLayer*>(below);
        if (!home || home->owner != HomelandOf::Player)
            continue;
        above->removeFromParent();
        return home->TellEntry();
    }
}
