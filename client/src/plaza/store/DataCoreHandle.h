#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "client/src/plaza/rules/yl/ServerTime.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class ActivityDataHandle;
class BagDataHandle;
class BattleDataHandle;
class BeiHaiData;
class BuffData;
class ChallengeDataHandle;
class DestinyData;
class DongTianDataHandle;
class FriendDataHandle;
class HeroDataHandle;
class HomelandDataHandle;
class LingLongData;
class MailDataHandle;
class MarketData;
class Nicknames;
class Payments;
class PersonDataHandle;
class RankData;
class RuneDataHandle;
class ServerBattles;
class ShopDataHandle;
class SocialDataHandle;
class SouthData;
class StarSoulExchangeDataHandle;
class TeamDataHandle;
class TeamMapBattleData;
class TipDataHandle;
class VoiceMessages;
class WanXianData;
class XianMenData;
class XunXianDataHandle;
class ZhenMingData;
class ZuDuiData;
struct Store;

// Everything that the client knows of the player. The server tells it, at the login whole and then piece by piece;
// every screen reads it. Each subject is a member here and has files of its own; a new one is added to the lists here
// and in the .cpp.
class DataCoreHandle final {
public:
    explicit DataCoreHandle(Game& game);
    ~DataCoreHandle();

    // A session starts with these, in this order.
    void OnInitData();
    void OnSendEnterPlaza();
    void LoadData();

    void BeginDay();

    // What a message carries of the player's new state; the session applies it. What it says of levels is told until
    // the next one.
    void RefreshData(std::string_view refresh);
    std::string UserLeverChangeDescription; // empty when the player's own level has not risen
    bool HeroLeverChangeFlag = false;

    Slot<> ExtraUpdataCallBack; // a battle's: a setting has changed

    yl::ServerTime time() const; // the server's, once it has told it

    std::optional<std::int64_t> OSTimes;
    std::int64_t logintime = 0; // when the session began
    std::int64_t ExKey = 0;     // ends the names of what is stored for this role on this server

private:
    Game& game;
    std::unique_ptr<Store> store;

public:
    ::ActivityDataHandle& ActivityData;
    ::BagDataHandle& Bag;
    ::BattleDataHandle& Battles;
    ::BeiHaiData& BeiHaiData;
    ::BuffData& BuffData;
    ::ChallengeDataHandle& ChallengeData;
    ::DestinyData& DestinyData;
    ::DongTianDataHandle& DongTianData;
    ::XunXianDataHandle& FindGodItem;
    ::FriendDataHandle& Friends;
    ::HeroDataHandle& Heroes;
    ::HomelandDataHandle& HomelandItems;
    ::LingLongData& LingLongData;
    ::MailDataHandle& MailData;
    ::MarketData& Market;
    ::Nicknames& Names;
    ::Payments& Payments;
    ::PersonDataHandle& Person;
    ::RankData& RankData;
    ::RuneDataHandle& Runes;
    ::ServerBattles& ServerBattles;
    ::ShopDataHandle& Shops;
    ::SocialDataHandle& SocialData;
    ::SouthData& SouthData;
    ::StarSoulExchangeDataHandle& StarSouls;
    ::TeamMapBattleData& TeamMapBattle;
    ::TeamDataHandle& Teams;
    ::TipDataHandle& Tips;
    ::VoiceMessages& VoiceMessages;
    ::WanXianData& WanXianData;
    ::XianMenData& XianMenData;
    ::ZhenMingData& ZhenMingData;
    ::ZuDuiData& ZuDuiData;
};
