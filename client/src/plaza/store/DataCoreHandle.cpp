#include "client/src/plaza/store/DataCoreHandle.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/appdf.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Player.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/BeiHaiData.h"
#include "client/src/plaza/store/BuffData.h"
#include "client/src/plaza/store/ChallengeDataHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/DongTianDataHandle.h"
#include "client/src/plaza/store/FriendDataHandle.h"
#include "client/src/plaza/store/GameSession.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/HomelandDataHandle.h"
#include "client/src/plaza/store/Invitations.h"
#include "client/src/plaza/store/LingLongData.h"
#include "client/src/plaza/store/MailDataHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/store/Payments.h"
#include "client/src/plaza/store/PersonDataHandle.h"
#include "client/src/plaza/store/RankData.h"
#include "client/src/plaza/store/RefreshRecord.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/store/ServerBattles.h"
#include "client/src/plaza/store/ServerErrors.h"
#include "client/src/plaza/store/ShopDataHandle.h"
#include "client/src/plaza/store/SocialDataHandle.h"
#include "client/src/plaza/store/SouthData.h"
#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"
#include "client/src/plaza/store/TeamDataHandle.h"
#include "client/src/plaza/store/TeamMapBattleData.h"
#include "client/src/plaza/store/TipDataHandle.h"
#include "client/src/plaza/store/VoiceMessages.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/store/XunXianDataHandle.h"
#include "client/src/plaza/store/ZhenMingData.h"
#include "client/src/plaza/store/ZuDuiData.h"
#include "platform/Clock.h"
#include "platform/Platform.h"

#include <fmt/format.h>

DataCoreHandle::DataCoreHandle(Game& game)
    : game(game), store(std::make_unique<Store>(game)), ActivityData(store->Add<::ActivityDataHandle>()),
      Bag(store->Add<::BagDataHandle>()), Battles(store->Add<::BattleDataHandle>()),
      BeiHaiData(store->Add<::BeiHaiData>()), BuffData(store->Add<::BuffData>()),
      ChallengeData(store->Add<::ChallengeDataHandle>()), DestinyData(store->Add<::DestinyData>()),
      DongTianData(store->Add<::DongTianDataHandle>()), FindGodItem(store->Add<::XunXianDataHandle>()),
      Friends(store->Add<::FriendDataHandle>()), Heroes(store->Add<::HeroDataHandle>()),
      HomelandItems(store->Add<::HomelandDataHandle>()), LingLongData(store->Add<::LingLongData>()),
      MailData(store->Add<::MailDataHandle>()), Market(store->Add<::MarketData>()), Names(store->Add<::Nicknames>()),
      Payments(store->Add<::Payments>()), Person(store->Add<::PersonDataHandle>()), RankData(store->Add<::RankData>()),
      Runes(store->Add<::RuneDataHandle>()), ServerBattles(store->Add<::ServerBattles>()),
      Shops(store->Add<::ShopDataHandle>()), SocialData(store->Add<::SocialDataHandle>()),
      SouthData(store->Add<::SouthData>()), StarSouls(store->Add<::StarSoulExchangeDataHandle>()),
      TeamMapBattle(store->Add<::TeamMapBattleData>()), Teams(store->Add<::TeamDataHandle>()),
      Tips(store->Add<::TipDataHandle>()), VoiceMessages(store->Add<::VoiceMessages>()),
      WanXianData(store->Add<::WanXianData>()), XianMenData(store->Add<::XianMenData>()),
      ZhenMingData(store->Add<::ZhenMingData>()), ZuDuiData(store->Add<::ZuDuiData>())
{
    store->Pushes.Keep<s2c_data_refresh>([this](const s2c_data_refresh& push) { RefreshData(push.json); });
    store->Add<Invitations>();
    store->Add<ServerErrors>();
    store->Add<GameSession>();
}

DataCoreHandle::~DataCoreHandle() = default;

void DataCoreHandle::OnInitData()
{
    constexpr std::int64_t mostServers = 1000;
    ExKey = game.GlobalUserItem.role_id * mostServers + game.GlobalUserItem.server_id;
    UserLeverChangeDescription.clear();
    HeroLeverChangeFlag = false;
    game.CopyBuffer.CopyString.clear();
    for (const auto& subject : store->subjects)
        subject->OnInitData();
    game.appdf.stopAllTimer();
}

void DataCoreHandle::OnSendEnterPlaza()
{
    const GlobalUserItem& account = game.GlobalUserItem;
    game.platform.log(fmt::format("account {}", account.account_id));
    game.NetMgr.send(c2s_login{
        .id_account = account.account_id, .id_role = account.role_id, .account_token = account.account_token});
}

void DataCoreHandle::LoadData()
{
    for (const auto& subject : store->subjects)
        subject->LoadData();
}

void DataCoreHandle::BeginDay()
{
    for (const auto& subject : store->subjects)
        subject->BeginDay();
}

yl::ServerTime DataCoreHandle::time() const
{
    return {.now = OSTimes.value_or(game.platform.clock().wall()), .device = game.platform.clock()};
}

void DataCoreHandle::RefreshData(std::string_view refresh)
{
    if (refresh.empty())
        return;
    const std::optional<RefreshRecord> record = readRefresh(refresh);
    if (!record) {
        game.platform.log(fmt::format("a refresh that cannot be read: {}", refresh));
        return;
    }
    UserLeverChangeDescription.clear();
    HeroLeverChangeFlag = false;
    bool hasSetting = false;
    std::vector<HeroChange> heroes;
    for (const auto& row : *record) {
        if (const auto* hero = std::get_if<HeroChange>(&row)) {
            heroes.push_back(*hero);
        } else if (const auto* item = std::get_if<ItemChange>(&row)) {
            Bag.Refresh(*item);
        } else if (const auto* role = std::get_if<RoleChange>(&row)) {
            Person.Refresh(*role);
        } else if (const auto* setting = std::get_if<SettingChange>(&row)) {
            game.GlobalUserItem.BattleAutoStatus = setting->battle_auto.value_or(game.GlobalUserItem.BattleAutoStatus);
            hasSetting = true;
        }
    }
    Heroes.Refresh(heroes);
    if (hasSetting)
        ExtraUpdataCallBack();
}
