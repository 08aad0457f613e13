/*
 * Names the numbers and short texts that messages and table rows carry, with one namespace for
 * each topic. The constants are plain integers and strings, not scoped enums, so they compare
 * directly with received fields, but the compiler doesn't notice when a number of one topic is
 * used for another. The same name can differ between topics: ACTIVE is 1 in REWARDTYPE, 2 in
 * REQ_TYPE and 15 in TIPTYPE. As the values are shared, changing one here alone breaks the
 * agreement. KindNames, at the end, turns a rune kind into its name and copes with numbers out of
 * range.
 */
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string_view>

// The numbers that the client shares with the game server and the configuration tables.
namespace ENUM {

// The `code` of s2c_error. Codes from 10000 up answer a request and belong to the screen that waits for them.
namespace MESSAGECODE {
// Zero is a code with a meaning, so a field left at its default can't be told from this message.
inline constexpr std::int32_t CommonMessage = 0;
inline constexpr std::int32_t SetBattleTeamError = 1;
inline constexpr std::int32_t LoginOther = 101;
inline constexpr std::int32_t LoginError = 102;
inline constexpr std::int32_t BattleLaunchError = 111;
inline constexpr std::int32_t DailyAccomplishNoTask = 400;
// A code apart from DailyAccomplishError, which is 404: a test for one doesn't catch the other.
inline constexpr std::int32_t DailyAccomplishError1 = 401;
inline constexpr std::int32_t OperatoBagItemError = 402;
inline constexpr std::int32_t DailyAccomplishError = 404;
// From here on good and bad outcomes are mixed in one run, so no range tells them apart: 10001 is
// named a success, 10003 a name that exists.
inline constexpr std::int32_t CreatXianMenSuccess = 10001;
inline constexpr std::int32_t NullJoinXianMen = 10002;
inline constexpr std::int32_t XianMenNameExist = 10003;
inline constexpr std::int32_t XianMenListNull = 10004;
inline constexpr std::int32_t XianMenApplyNull = 10005;
// The digits in these names don't follow the numbers: DF3 and DF4 are 10006 and 10007, while DF1
// and DF2 come later, as 10025 and 10026.
inline constexpr std::int32_t ApplyXianMenDF3 = 10006;
inline constexpr std::int32_t ApplyXianMenDF4 = 10007;
inline constexpr std::int32_t SetBuffDF = 10008;
// 10009 and 10010 have no name, so a table indexed by the distance from 10001 must allow for a
// gap.
inline constexpr std::int32_t UpGreatKylinSD = 10011;
inline constexpr std::int32_t UpGreatAzureDragonSD = 10012;
inline constexpr std::int32_t UpGreatWhiteTigerSD = 10013;
inline constexpr std::int32_t UpGreatVermilionBirdSD = 10014;
inline constexpr std::int32_t UpGreatBlackTortoiseSD = 10015;
inline constexpr std::int32_t DonateLingShiSD = 10016;
inline constexpr std::int32_t DonateQiYunSD = 10017;
inline constexpr std::int32_t DonateXianShiSD = 10018;
inline constexpr std::int32_t ApplyXianMenSuccess = 10019;
inline constexpr std::int32_t ChangeXianMenSuccess = 10020;
inline constexpr std::int32_t DelXianMenUserSuccess = 10021;
inline constexpr std::int32_t ExitXianMenSuccess = 10022;
inline constexpr std::int32_t NullXianMenLog = 10023;
inline constexpr std::int32_t ChangeXianMenDF = 10024;
inline constexpr std::int32_t ApplyXianMenDF1 = 10025;
inline constexpr std::int32_t ApplyXianMenDF2 = 10026;
inline constexpr std::int32_t ChangeDeclareSuccess = 10027;
inline constexpr std::int32_t ChangeNoticeSuccess = 10028;
inline constexpr std::int32_t ChangeDeclareDF = 10029;
inline constexpr std::int32_t ChangeNoticeDF = 10030;
inline constexpr std::int32_t DelXianMenUserDF = 10031;
inline constexpr std::int32_t ApplyOprtResult = 10032;
inline constexpr std::int32_t SignUpResult = 10033;
inline constexpr std::int32_t ChangerFaBaoResult = 10034;
inline constexpr std::int32_t LunKongWin = 10035;
inline constexpr std::int32_t LunKong = 10036;
inline constexpr std::int32_t ReSet = 10037;
inline constexpr std::int32_t roteSuccess = 10038;
inline constexpr std::int32_t expendSuccess = 10039;
inline constexpr std::int32_t UpgrateFloorSuccess = 10040;
inline constexpr std::int32_t UpgrateFloorDf = 10041;
inline constexpr std::int32_t practiceSuccess = 10042;
inline constexpr std::int32_t ChangeNickeNameSuccess = 10043;
inline constexpr std::int32_t dissolveSuccess = 10044;
inline constexpr std::int32_t donate_heroSuccess = 10045;
inline constexpr std::int32_t SetClubTeamSuccess = 10046;
inline constexpr std::int32_t CanceTeamSuccess = 10047;
inline constexpr std::int32_t SetMemberSuccess = 10048;
inline constexpr std::int32_t EnterSuccess = 10049;
inline constexpr std::int32_t ExitWanXian = 10050;
inline constexpr std::int32_t EquipSuccess = 10051;
inline constexpr std::int32_t CleanSuccess = 10052;
inline constexpr std::int32_t PriceSuccess = 10053;
// PriceSuccess and SellSuccess each have a second code with a 1 behind the name. Whoever handles
// the outcome has to test for both.
inline constexpr std::int32_t PriceSuccess1 = 10054;
inline constexpr std::int32_t SellSuccess = 10055;
inline constexpr std::int32_t SellSuccess1 = 10056;
inline constexpr std::int32_t BuySucces = 10057;
inline constexpr std::int32_t ExtaractSucces = 10058;
inline constexpr std::int32_t LockSucces = 10059;
inline constexpr std::int32_t OpenShengWenSucces = 10060;
inline constexpr std::int32_t ChangFuWen = 10061;
inline constexpr std::int32_t WXapplySC = 10062;
inline constexpr std::int32_t WXapplyDF = 10063;
inline constexpr std::int32_t WXBindSC = 10064;
inline constexpr std::int32_t WXBindDF = 10065;
inline constexpr std::int32_t ModiyFly = 10066;
// ZhenMing has its own codes, 10067 to 10069, beside SignUpResult, LunKongWin and LunKong at
// 10033, 10035 and 10036. A handler for one set doesn't see the other.
inline constexpr std::int32_t ZhenMingSignUpResult = 10067;
inline constexpr std::int32_t ZhenMingLunKongWin = 10068;
inline constexpr std::int32_t ZhenMingLunKong = 10069;
inline constexpr std::int32_t SHENGWEN_SUC = 10070;
inline constexpr std::int32_t BAN_SUC = 10071;
inline constexpr std::int32_t ZuDuiSignUpResult = 10072;
} // namespace MESSAGECODE

namespace BAGTYPE {
// Counted from 0, so an unset bag type reads as this one and not as none.
inline constexpr std::int32_t GOODSTYPE = 0;
inline constexpr std::int32_t MATERIATYPE = 1;
inline constexpr std::int32_t CARDSTYPE = 2;
inline constexpr std::int32_t SOULSTARTTYPE = 3;
inline constexpr std::int32_t HOMELANDTYPE = 4;
// A second number beside HOMELANDTYPE: a test for 4 alone leaves 5 out.
inline constexpr std::int32_t HOMELANDTYPE1 = 5;
} // namespace BAGTYPE

namespace ActivityConfig {
// Year, month and day with leading zeros, so that comparing the strings orders them like a
// calendar. A day written without its zero would sort wrongly.
inline constexpr std::string_view QiXingStartDay = "2023-09-29";
inline constexpr std::string_view QiXingEndDay = "2023-10-12";
// The same days as for QiXing, but kept apart: moving one period leaves the other where it is.
inline constexpr std::string_view Charge_Week_KF_Start = "2023-09-29";
inline constexpr std::string_view Charge_Week_KF_End = "2023-10-12";
inline constexpr std::string_view DongtianExtraMailStartDay = "2023-09-29";
inline constexpr std::int32_t DongtianExtraMailItemId = 2338;
} // namespace ActivityConfig

// Line-ups. 9998 is taken: it stands for one of the sect war, which is not kept.
namespace ARRAYTYPE {
// An unset line-up type reads as ALL, since this is zero.
inline constexpr std::int32_t ALL = 0;
inline constexpr std::int32_t JUQING = 1;
inline constexpr std::int32_t QIYUN = 2;
// Attack and defence are separate line-ups, with 3 and 4 here and 5 and 6 for DONGTIAN, so saving
// one leaves the number of the other untouched.
inline constexpr std::int32_t CHALLENGEATK = 3;
inline constexpr std::int32_t CHALLENGEDEF = 4;
inline constexpr std::int32_t DONGTIAN_ATK = 5;
inline constexpr std::int32_t DONGTIAN_DEF = 6;
inline constexpr std::int32_t VeinAttackATK = 7;
inline constexpr std::int32_t VeinDefenseATK = 8;
inline constexpr std::int32_t BossAtk = 9;
inline constexpr std::int32_t ZhenMingAtk = 10;
inline constexpr std::int32_t MonsterAtk = 11;
inline constexpr std::int32_t TeamMapBattle = 12;
// Far above the run from 0 to 12, so the type can't serve as an index into an array of line-ups.
inline constexpr std::int32_t DestinyAtk = 9999;
} // namespace ARRAYTYPE

// The keys of the enemy waves in the stage table.
namespace POINTCONFIG {
// The keys are text: compare with "1", not with the number 1. The front row has 1 to 3 and the
// back row 4 to 6, each from left to right.
inline constexpr std::string_view FRONTLEFT = "1";
inline constexpr std::string_view FRONTMIDDLE = "2";
inline constexpr std::string_view FRONTRIGHT = "3";
inline constexpr std::string_view AFTERLEFT = "4";
inline constexpr std::string_view AFTERMIDDLE = "5";
inline constexpr std::string_view AFTERRIGHT = "6";
} // namespace POINTCONFIG

namespace RANKTYPE {
inline constexpr std::int32_t TOPTEAM = 1;
inline constexpr std::int32_t TOPYINGJIE = 2;
inline constexpr std::int32_t PERSONLEVEL = 3;
inline constexpr std::int32_t QIYUN = 4;
inline constexpr std::int32_t XIANSHI = 5;
inline constexpr std::int32_t LINGSHI = 6;
inline constexpr std::int32_t CHONG_ZHI = 7;
inline constexpr std::int32_t JING_JI = 8;
inline constexpr std::int32_t QI_YUN_STAR = 9;
inline constexpr std::int32_t MING_QI = 10;
inline constexpr std::int32_t SHENGSHOU1 = 11;
// 12 and 13 have no constants, so code that covers the whole run from SHENGSHOU1 to here has to
// count through it.
inline constexpr std::int32_t SHENGSHOU4 = 14;
inline constexpr std::int32_t XIANMENRank1 = 15;
inline constexpr std::int32_t XIANMENRank2 = 16;
inline constexpr std::int32_t SHENGWEN = 17;
inline constexpr std::int32_t FUWEN = 18;
inline constexpr std::int32_t ZHENMING = 19;
// The numbers jump from 19 to 26, and again from 28 to 30. A list of rankings must be looked up by
// value and not by position.
inline constexpr std::int32_t KF_QIXING = 26;
inline constexpr std::int32_t KF_TODAY_CHONG_ZHI = 27;
inline constexpr std::int32_t KF_WEEK_CHONG_ZHI = 28;
inline constexpr std::int32_t ZUDUI_ARENA = 30;
inline constexpr std::int32_t ZUDUI_ARENA_PROMOTION = 31;
// The four SOUTH_MONSTER rankings are consecutive, so number n is 31 + n. A fifth would collide
// with TEAM_MAP_BATTLE at 36.
inline constexpr std::int32_t SOUTH_MONSTER1 = 32;
inline constexpr std::int32_t SOUTH_MONSTER2 = 33;
inline constexpr std::int32_t SOUTH_MONSTER3 = 34;
inline constexpr std::int32_t SOUTH_MONSTER4 = 35;
inline constexpr std::int32_t TEAM_MAP_BATTLE = 36;
} // namespace RANKTYPE

// Keys of prop_daily, sent as `dailiy_id`.
namespace REWARDTYPE {
inline constexpr std::int32_t LEIJIQIANDAO = 0;
// ACTIVE, DAILYCHARGE and DAILYXSCOST must stay next to each other in this order: DailyGoal tests
// for the range from the first to the last to find the kinds that an activity week can replace.
inline constexpr std::int32_t ACTIVE = 1;
inline constexpr std::int32_t DAILYCHARGE = 2;
inline constexpr std::int32_t DAILYXSCOST = 3;
// Outside the range that DailyGoal tests, as is LEIJIQIANDAO, so the goals of both come from
// prop_daily in any week.
inline constexpr std::int32_t LEIJICHARGE = 4;
} // namespace REWARDTYPE

// What the store asks for again when a feature screen closes.
namespace REQ_TYPE {
inline constexpr std::int32_t Null = 0;
inline constexpr std::int32_t TASK = 1;
inline constexpr std::int32_t ACTIVE = 2;
// This happens to equal TASK | ACTIVE, but the values aren't flags: FRIEND is 5, which read as
// bits would be DT and TASK together. Compare for equality.
inline constexpr std::int32_t TASK_AND_ACTIVE = 3;
inline constexpr std::int32_t DT = 4;
inline constexpr std::int32_t FRIEND = 5;
} // namespace REQ_TYPE

// Sorted descending, a task list begins with what can be claimed and ends with what is done.
namespace TASKSTATUS {
// The order of the numbers matters for sorting: statuses 1, 3, 2, 3 become 3, 3, 2, 1. A new
// status needs a number that puts it in the right place.
inline constexpr std::int32_t FINISHED = 1;
inline constexpr std::int32_t UNFINISH = 2;
inline constexpr std::int32_t CANLINGQU = 3;
} // namespace TASKSTATUS

// Reminders, in the order in which the player hears them.
namespace TIPTYPE {
// The numbers are the order, so a reminder put in the middle shifts those behind it, while one
// added at the end is heard last.
inline constexpr std::int32_t TILI = 1;
inline constexpr std::int32_t VISIT = 2;
inline constexpr std::int32_t DRAWCARD = 3;
inline constexpr std::int32_t ENTERBATTLE = 4;
inline constexpr std::int32_t ENTER_DT = 5;
inline constexpr std::int32_t UPHEROSTAR = 6;
inline constexpr std::int32_t UPHEROBOUNDRY = 7;
inline constexpr std::int32_t UPEQUIPLEVER = 8;
inline constexpr std::int32_t CALLCARD = 9;
// Not the number of the goal of the same name: DAILYCHARGE is 2 in REWARDTYPE. A reminder's number
// can't be passed to DailyGoal.
inline constexpr std::int32_t DAILYCHARGE = 10;
inline constexpr std::int32_t DAILYCOST = 11;
inline constexpr std::int32_t CHARGE_SUM = 12;
inline constexpr std::int32_t CHECKIN = 13;
inline constexpr std::int32_t CHECKINREWARD = 14;
inline constexpr std::int32_t ACTIVE = 15;
inline constexpr std::int32_t TASKREWARD = 16;
inline constexpr std::int32_t MAIL = 17;
inline constexpr std::int32_t FRIEND = 18;
inline constexpr std::int32_t SOW = 19;
inline constexpr std::int32_t MATURE = 20;
inline constexpr std::int32_t LINGLONGEND = 21;
inline constexpr std::int32_t LINGLONGFREE = 22;
} // namespace TIPTYPE

namespace SHOPTYPE {
inline constexpr std::int32_t XIANSHISHOP = 1;
inline constexpr std::int32_t QIYUNSHOP = 2;
inline constexpr std::int32_t CHONGZHIHUODONG = 3;
inline constexpr std::int32_t MOUNTHCARD = 4;
// XIANSHI and YUANBAO have two numbers each, one for the shop and one for CHONGZHI: 1 and 5 for
// the first, 11 and 6 for the second.
inline constexpr std::int32_t XIANSHICHONGZHI = 5;
inline constexpr std::int32_t YUANBAO_CHONGZHI = 6;
inline constexpr std::int32_t JINGJISHOP = 7;
inline constexpr std::int32_t LING_BAO_SHOP = 8;
inline constexpr std::int32_t HOMELAND_SHOP = 9;
inline constexpr std::int32_t XIANMEN_SHOP = 10;
inline constexpr std::int32_t YUANBAO_SHOP = 11;
inline constexpr std::int32_t ZhenMing_SHOP = 12;
inline constexpr std::int32_t SOUTH_SHOP = 13;
} // namespace SHOPTYPE

namespace SECONDSHOPTYPE {
// These numbers occur in SHOPTYPE too, with other meanings: 2 is MATERIALSHOP here and QIYUNSHOP
// there. One can't replace the other.
inline constexpr std::int32_t ITEMSHOP = 1;
inline constexpr std::int32_t MATERIALSHOP = 2;
inline constexpr std::int32_t LINGSHISHOP = 3;
} // namespace SECONDSHOPTYPE

// Effects of items, and rewards that are no items. Items start above 100.
namespace OPEARTTYPE {
// Zero is a real effect, so it can't be used to say that an item has none.
inline constexpr std::int32_t ADDUSEREXP = 0;
inline constexpr std::int32_t ADDHEROEXP = 1;
inline constexpr std::int32_t ADDTILI = 2;
inline constexpr std::int32_t CALLHERO = 3;
inline constexpr std::int32_t YUANBAO = 4;
inline constexpr std::int32_t XIANSHI = 5;
// XIANSHI and LINGSHI have the same numbers as in RANKTYPE, 5 and 6, but QIYUN is 8 here and 4
// there, so the two lists can't be exchanged.
inline constexpr std::int32_t LINGSHI = 6;
inline constexpr std::int32_t JINGJIJIFEN = 7;
inline constexpr std::int32_t QIYUN = 8;
inline constexpr std::int32_t CHANGE = 11;
inline constexpr std::int32_t DECOMPOSE = 12;
inline constexpr std::int32_t COMPOSE = 13;
inline constexpr std::int32_t COMPOSEMORE = 14;
inline constexpr std::int32_t BOX = 15;
inline constexpr std::int32_t GIFTBAG = 16;
inline constexpr std::int32_t SELLOUT = 17;
inline constexpr std::int32_t TIANMINGJIFEN = 18;
// Not next to COMPOSE and COMPOSEMORE: a range from 13 to 14 misses it.
inline constexpr std::int32_t COMPOSEMORE1 = 19;
inline constexpr std::int32_t FREEVISITCOUNT = 20;
inline constexpr std::int32_t LBSP = 21;
inline constexpr std::int32_t FANLI = 22;
inline constexpr std::int32_t YUCUN = 23;
} // namespace OPEARTTYPE

namespace YINGJIEOPERAT {
inline constexpr std::int32_t UPSTAR = 1;
inline constexpr std::int32_t UPBOUNDRY = 2;
inline constexpr std::int32_t UPPINJIE = 3;
inline constexpr std::int32_t UPSKILL = 4;
inline constexpr std::int32_t UPEQUIPJIE = 5;
inline constexpr std::int32_t UPEQUIPPIN = 6;
inline constexpr std::int32_t UPFABAOLEVEL = 7;
inline constexpr std::int32_t UPFABAOPIN = 8;
inline constexpr std::int32_t USECURFABAO = 9;
// OPEARTTYPE has a CHANGE as well, but as 11, which is ACTIVE_MOUNT in this list.
inline constexpr std::int32_t Change = 10;
inline constexpr std::int32_t ACTIVE_MOUNT = 11;
inline constexpr std::int32_t MOUNT_UP_LEVER = 12;
inline constexpr std::int32_t TRANSFER_ATTR = 13;
inline constexpr std::int32_t UP_JINGMAI = 14;
inline constexpr std::int32_t UP_MingHun = 15;
inline constexpr std::int32_t RE_MingHun = 16;
} // namespace YINGJIEOPERAT

namespace XUNXIAN {
inline constexpr std::int32_t ONEDRAW = 1;
// The value names the choice and isn't the number of draws: ten draws are 2.
inline constexpr std::int32_t TENDRAW = 2;
inline constexpr std::int32_t NOADDHAOGAN = 3;
inline constexpr std::int32_t QIYUNADDHAOGAN = 4;
inline constexpr std::int32_t XIANSHIADDHAOGAN = 5;
// Both together have a value of their own. Combining QIYUNADDHAOGAN and XIANSHIADDHAOGAN as bits,
// 4 | 5, would give 5, which is the second alone.
inline constexpr std::int32_t QIYUNANDXIANSHI = 6;
inline constexpr std::int32_t BAIFENBAIZHAOLAN = 7;
} // namespace XUNXIAN

namespace CHARGETYPE {
inline constexpr std::int32_t ALIPAY = 1;
inline constexpr std::int32_t WEIPAY = 2;
} // namespace CHARGETYPE

namespace CHALLENGEOPERAT {
inline constexpr std::int32_t BUYCOUNT = 1;
inline constexpr std::int32_t SKIPTIME = 2;
} // namespace CHALLENGEOPERAT

namespace ArenaTActionType {
inline constexpr std::int32_t FingerGuessing = 1;
inline constexpr std::int32_t PickHero = 2;
inline constexpr std::int32_t AddPoint = 3;
} // namespace ArenaTActionType

namespace RoleTeamType {
inline constexpr std::int32_t Arean = 1;
}

namespace MANAGER {
inline constexpr std::int32_t BAN = 1;
}

namespace MAX_VALUE {
// Heroes and users have different limits, 120 and 100, so a check for one doesn't do for the
// other.
inline constexpr std::int32_t HEROLEVER = 120;
inline constexpr std::int32_t HERO_BOUNDRY = 12;
inline constexpr std::int32_t HERO_STAR = 5;
inline constexpr std::int32_t USERLEVER = 100;
} // namespace MAX_VALUE

namespace HeroBoundry {
inline constexpr std::int32_t Boundry_8 = 8;
}

namespace GUIDE {
// Must be a number that no guide has, as guideAfter returns it when nothing follows. The guides
// use ids up to 32, so a new one with id 33 means raising this.
inline constexpr std::int32_t MAIN_MAX = 33;
}

namespace GUIDEOPERATTYPE {
inline constexpr std::int32_t OK = 1;
inline constexpr std::int32_t EFFECT = 2;
inline constexpr std::int32_t UNEFFECT = 3;
inline constexpr std::int32_t ERROR = 4;
} // namespace GUIDEOPERATTYPE

namespace TIPMESSAGE {
inline constexpr std::int32_t CHANGESUCCESS = 1;
}

namespace DATERETURNTYPE {
inline constexpr std::int32_t RIYUESTR = 1;
inline constexpr std::int32_t NIANYUERISTR = 2;
inline constexpr std::int32_t SECOND = 3;
} // namespace DATERETURNTYPE

// Names by rune kind, counted from 1.
struct KindNames {
    // Fewer than six initialisers would still compile and leave empty names at the end, which
    // operator[] would return instead of "未知".
    std::array<std::string_view, 6> names;

    constexpr std::string_view operator[](std::int32_t kind) const
    {
        // Kind 3 reads names[2]; 0, 7 and negative numbers give "未知". The bounds are tested first
        // because a negative number cast to std::size_t would become a huge index.
        return kind >= 1 && kind <= size() ? names[static_cast<std::size_t>(kind - 1)] : "未知";
    }
    // Signed, so that the comparison with a kind is signed as well.
    constexpr std::int32_t size() const { return static_cast<std::int32_t>(names.size()); }
};

// The three tables keep one order, so that a kind means the same in each: 4 is 辰曜符文, 辰曜圣文 and 辰曜.
inline constexpr KindNames FuWen{{"日曜符文", "月曜符文", "星曜符文", "辰曜符文", "阴曜符文", "阳曜符文"}};
inline constexpr KindNames ShengWen{{"日曜圣文", "月曜圣文", "星曜圣文", "辰曜圣文", "阴曜圣文", "阳曜圣文"}};
inline constexpr KindNames WenName{{"日曜", "月曜", "星曜", "辰曜", "阴曜", "阳曜"}};

} // namespace ENUM
