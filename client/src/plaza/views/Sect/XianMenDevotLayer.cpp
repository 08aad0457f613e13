/*
 * Lets a member donate to his sect and build its halls. Both go the same way: a touch asks for
 * confirmation, what the player owns is checked, a c2s_club_operate request is sent, and only the
 * server's success code changes the stored sect data and tells the result. The menus read that
 * store each time they are built. Donations come from the table below, halls from the tables of
 * the sect rules.
 */
#include "client/src/plaza/views/Sect/XianMenDevotLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/app/views/ShowProgress.h"
#include "base/src/records/Json.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/prop_data/prop_club.h"

#include <cmath>

using namespace ENUM::MESSAGECODE;

// One way to donate, with all that its entry, its question and its request need.
struct XianMenDevotLayer::Donation {
    std::int32_t kind; // its key in prop_club
    const char* name;
    const char* question;
    Price price;
    // Told when the player owns less than the price.
    const char* tooLittle;
};

// Each amount stands in the name, in the question and in the price, so a change must touch all
// three. The menu's actions keep references to these rows, which is sound because the table is
// static.
const XianMenDevotLayer::Donation XianMenDevotLayer::donations[] = {
    {1, "捐献20000灵石", "确认捐献20000灵石吗?", {ENUM::OPEARTTYPE::LINGSHI, 20000}, "掌控者，您的灵石不足"},
    {2, "捐献500气运", "确认捐献500汽运吗?", {ENUM::OPEARTTYPE::QIYUN, 500}, "掌控者，您的汽运不足"},
    {3, "捐献100仙石", "确认捐献100仙石吗？", {ENUM::OPEARTTYPE::XIANSHI, 100}, "掌控者，您的仙石不足"},
};

void XianMenDevotLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowLayer(Speak::Now);
}

void XianMenDevotLayer::ShowLayer(Speak IsSpeak)
{
    ShowMenu({.Is_Speek = IsSpeak}, [this] {
        const bool hasDonated = game.DataCoreHandle.XianMenData.donated;
        Menu menu;
        // One donation of whichever kind closes all three entries.
        for (const Donation& donation : donations)
            menu.push_back(When(!hasDonated, {donation.name, [this, &donation] { TouchDonation(donation); }}));
        menu.push_back({"主殿建设", [this] { ShowHalls({&mainHall, 1}); }});
        menu.push_back({"偏殿建设", [this] { ShowHalls(sideHalls); }});
        return menu;
    });
}

void XianMenDevotLayer::TouchDonation(const Donation& donation)
{
    // The mark is set before ShowLayer builds the menu anew, so the donations are already closed
    // there.
    const auto thank = [this, &donation] {
        game.DataCoreHandle.XianMenData.donated = 1;
        TellResult("捐献成功，获得了，" + Gains(donation));
        ShowLayer(Speak::Append);
    };
    AskToConfirm(*this, donation.question, [this, &donation, thank] {
        // Checked only after the player has confirmed, with the amount that he owns at that
        // moment.
        if (NumOwned(game, donation.price.id) < donation.price.num)
            return showToast(game, donation.tooLittle);
        // Each kind has its own success code, but all of them lead to the same thanks, since the
        // donation itself is captured.
        Request(c2s_club_operate{c2s_club_operate::Donate, donation.kind}, "正在获取数据，请稍后...",
                {{DonateLingShiSD, thank}, {DonateQiYunSD, thank}, {DonateXianShiSD, thank}});
    });
}

std::string XianMenDevotLayer::Gains(const Donation& donation) const
{
    // Products below this number are left out of the message, except the contribution: 100 is
    // told, 99 is not unless it is the contribution.
    constexpr std::int32_t firstItem = 100;
    const prop_data::DonationRow* row =
        prop_data::find(game.GlobalUserItem.szCurList.prop_club->donation, donation.kind);
    std::string gains;
    // A kind without a row in prop_club gives no gains, and the message then ends after its
    // opening words.
    for (const RewardEntry& gain : row ? row->get : std::vector<RewardEntry>())
        if (gain.product == XianMenData::contribution || gain.product >= firstItem)
            gains += GetRewardInfoByID(game, gain.product, gain.num) + "，";
    return gains;
}

void XianMenDevotLayer::ShowHalls(std::span<const SectHall> halls)
{
    // Only the span is copied, not the halls, and the actions keep references to them. The halls
    // must therefore outlive the submenu, as mainHall and sideHalls do.
    ShowSubMenu({.Num_H = halls.size() > 1 ? 4 : 2}, [this, halls] {
        const XianMenData& sect = game.DataCoreHandle.XianMenData;
        Menu menu;
        for (const SectHall& hall : halls) {
            const HallNeed need = getUpgreatNeedEXP(*game.GlobalUserItem.szCurList.prop_club, hall, sect);
            const std::int32_t level = sect.*hall.level;
            // A hall that strengthens nothing tells of more members instead. For the others the
            // division drops the remainder, so the bonus grows in steps of 100 levels: levels 0 to
            // 99 give 1.5, and level 250 gives (2 + 1) * 1.5 = 4.5.
            const std::string effect = hall.strengthens.empty() ? "每升1级仙门人数加5"
                                                                : FormatText("每升1级，战斗时总%s额外加成%s%%",
                                                                             hall.strengthens, (level / 100 + 1) * 1.5);
            menu.push_back({FormatText("%s堂，等级%d%s，%s堂效果：%s，上滑建设", hall.name,
                                       level + (need.isRisen ? 1 : 0), need.Text(), hall.name, effect),
                            [this, &hall] { TouchHall(hall); }, hall.kind});
        }
        return menu;
    });
}

void XianMenDevotLayer::TouchHall(const SectHall& hall)
{
    const std::int32_t stone = prop_data::find(game.GlobalUserItem.szCurList.prop_club->building, hall.kind)->item_id;
    // Runs once the player has confirmed. At least one stone is needed; with exactly one there is
    // nothing to choose, and with more he picks a number from 1 to all that he has.
    const auto build = [this, &hall, stone] {
        if (!HasEnough(game, {stone, 1}))
            return;
        const auto num = static_cast<std::int32_t>(NumOwned(game, stone));
        if (num == 1)
            return Build(hall, 1);
        const auto answer = [this, &hall](std::int32_t chosen, bool confirmed) {
            if (confirmed)
                Build(hall, chosen);
        };
        ShowProgress(*this, "使用数量", answer, 1, num);
    };
    const auto decline = [this, &hall, stone] {
        if (hall.kind != mainHall.kind)
            HasEnough(game, {stone, 1});
    };
    AskToConfirm(*this, FormatText("建设%s堂需要消耗1颗%s魂石，确认建设吗？", hall.name, hall.name), build, decline);
}

void XianMenDevotLayer::Build(const SectHall& hall, std::int32_t num)
{
    const auto tell = [this, &hall](const s2c_error& result) {
        // The message of the success code carries the hall's new level and experience as JSON. If
        // it cannot be read, the success is still told and the stored values stay as they were.
        if (const auto built = records::fromJson<BuiltHall>(result.msg)) {
            XianMenData& sect = game.DataCoreHandle.XianMenData;
            sect.*hall.level = built->lv;
            sect.*hall.exp = built->exp;
            game.DataCoreHandle.Heroes.OnShuXingAdd(); // whom the side halls strengthen
        }
        TellResult("建设成功");
    };
    // Each hall has a code of its own, but the first may stand for all.
    const std::int32_t ownCode = UpGreatKylinSD + hall.kind - mainHall.kind;
    Request(c2s_club_operate{c2s_club_operate::Build, hall.kind, num}, "正在升级，请稍后",
            {{UpGreatKylinSD, tell}, {ownCode, tell}});
}
