/*
 * The home screen of the sects. Its menu is built from the stored club_id: 0 gives the doors to
 * founding and finding a sect, anything else those of a member, filtered by his rights. Most doors
 * first ask the server for fresh data and open the next screen or submenu only when the reply has
 * come; result codes cover the cases without data. Because the menu reads the store whenever it is
 * built, joining, leaving and dissolving need no screen of their own.
 */
#include "client/src/plaza/views/Sect/XianMenLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/common/Util.h"
#include "client/src/external/AskText.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/FriendDataHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/Friends/FriendLists.h"
#include "client/src/plaza/views/Sect/SectLog.h"
#include "client/src/plaza/views/Sect/XianMenDevotLayer.h"
#include "client/src/plaza/views/Sect/XianMenInfoDetailLayer.h"
#include "client/src/plaza/views/Sect/XianMenListLayer.h"
#include "client/src/plaza/views/Sect/XianMenMemberLayer.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"
#include "client/src/plaza/views/War/WanXianSetHeroTeamLayer.h"
#include "client/src/plaza/views/War/WanXianSetMemberLayer.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

#include <ranges>

using namespace ENUM::MESSAGECODE;

namespace {

constexpr std::string_view entering = "正在进入仙门，请稍后...";
constexpr std::string_view fetching = "正在获取数据，请稍后...";

// The shop of the sect is the common shop screen with its own goods, paid for with contribution.
constexpr ShopKind shop{.goods = &ShopDataHandle::Catalogue::XianMenShop,
                        .coin = XianMenData::contribution,
                        .isOffered = IsOfferedOrComing};

} // namespace

void XianMenLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/XianMen.ogg");
    // The choice is made inside the builder and not once on entering, since the player may gain or
    // lose his sect while this screen is open.
    ShowMenu({}, [this] { return game.DataCoreHandle.XianMenData.club_id ? DoorsOfMember() : DoorsOfSects(); });
}

Menu XianMenLayer::DoorsOfSects()
{
    constexpr std::size_t rows = 7;
    Menu menu{
        {"建立仙门，500仙石", [this] { ShowCreation(); }},
        {"加入其它仙门", [this] { OpenSects(*this); }},
        {"查找仙门", [this] { TouchFind(); }},
    };
    // Fills the menu up with empty entries: three doors and four blanks make seven.
    menu.resize(rows);
    return menu;
}

Menu XianMenLayer::DoorsOfMember()
{
    const XianMenData& sect = game.DataCoreHandle.XianMenData;
    // Both entries for the war hang on this one right. Their screens open only after
    // AskForWarTeams has done its part.
    const bool preparesWar = sect.May(SectRight::PrepareWar);
    const auto showFighters = [this] { AskForWarTeams(*this, [this] { Open<WanXianSetMemberLayer>(); }); };
    const auto showTeams = [this] { AskForWarTeams(*this, [this] { Open<WanXianSetHeroTeamLayer>(); }); };
    return {
        {"仙门信息", [this] { TouchDetail(); }},
        {"仙门成员", [this] { TouchMembers(); }},
        {"仙门捐献", [this] { Open<XianMenDevotLayer>(); }},
        {"仙门商店", [this] { Open<ShopBaseLayer>(shop); }},
        When(sect.May(SectRight::Admit), {"仙门管理", [this] { ShowManagement(); }}),
        When(preparesWar, {"设置本门参战成员", showFighters}),
        When(preparesWar, {"参战英杰编队", showTeams}),
        {"仙门日志", [this] { TouchLog(); }},
        {"查看其他仙门", [this] { OpenSects(*this); }},
        {"查找仙门", [this] { TouchFind(); }},
        When(game.GlobalUserItem.role_id != sect.role_id_leader, {"退出仙门", [this] { TouchQuit(); }}),
        When(sect.May(SectRight::Dissolve), {"解散仙门", [this] { TouchDissolve(); }}),
    };
}

void XianMenLayer::ShowCreation()
{
    // A name from an earlier visit must not be founded by mistake.
    newName.clear();
    ShowSubMenu({.Num_H = 7}, [this] {
        const auto type = [this] {
            // Typing sends nothing yet. The name is kept in newName, and an empty answer leaves
            // the former one in place.
            AskText(*this, {.title = "仙门名称", .min = 2, .max = 7}, [this](const std::string& text) {
                if (text.empty())
                    return;
                newName = text;
                TellEntry();
            });
        };
        // The keys are fixed because the text of the first entry changes with the name.
        return Menu{
            {newName.empty() ? "上滑输入仙门名" : newName + "，上滑重新输入", type, 1},
            {"创建", [this] { TouchCreate(); }, 2},
        };
    });
}

void XianMenLayer::TouchCreate()
{
    if (newName.empty())
        return showToast(game, "请输入仙门昵称");
    // The price also stands in the text of the menu entry, so both must change together.
    if (!HasEnough(game, {ENUM::OPEARTTYPE::XIANSHI, 500}))
        return;
    // A founded sect is not in the store yet: the reply to c2s_club_info brings it. Only then does
    // the player go back to the main menu, which by now has the doors of a member.
    const auto enter = [this] {
        Request<s2c_club_info>(c2s_club_info{}, entering, [this] {
            ReturnToMenu();
            TellEntry();
        });
    };
    Request(c2s_club_create{.name = newName}, "正在创建仙门，请稍后...",
            {{CreatXianMenSuccess, enter}, {XianMenNameExist, [this] { showToast(game, "仙门名称已经存在"); }}});
}

void XianMenLayer::TouchFind()
{
    // The name is put through checkNickName before the search.
    AskText(*this, {.title = "仙门名称", .min = 2, .max = 30},
            [this](const std::string& text) { OpenSects(*this, Util::checkNickName(text)); });
}

void XianMenLayer::TouchDetail()
{
    const auto gone = [this] { TellEntry(); }; // he has no sect any more, and finds the doors to others here
    // The details are read from the store, so the screen has to wait for this reply.
    Request<s2c_club_info>(
        c2s_club_info{}, entering, [this] { Open<XianMenInfoDetailLayer>(); }, ResultCodes{{NullJoinXianMen, gone}});
}

void XianMenLayer::TouchMembers()
{
    // The screen gets its own list, copied from the reply.
    Request<s2c_club_member>(c2s_club_member{}, fetching, [this](const Received<s2c_club_member>& members) {
        Open<XianMenMemberLayer>(XianMenMemberLayer::Members(members.begin(), members.end()));
    });
}

void XianMenLayer::ShowManagement()
{
    ShowSubMenu({.Num_H = 4}, [this] { return Menu{{"申请列表", [this] { TouchApplicants(); }}}; });
}

void XianMenLayer::TouchApplicants()
{
    // Nobody having applied can come in two ways, as an empty list or as a result code, and both
    // end here.
    const auto none = [this] { showToast(game, "没有申请"); };
    const auto show = [this, none] {
        if (game.DataCoreHandle.Friends.ClubApplyList.empty())
            none();
        else
            Open<PeopleLayer>(FriendLists::SectApplicants(game));
    };
    Request<s2c_club_apply_list>(c2s_club_apply_list{}, "正再获取数据，请稍后...", show,
                                 ResultCodes{{XianMenApplyNull, none}});
}

void XianMenLayer::TouchLog()
{
    // The log is a JSON text inside the reply. One that cannot be read counts as empty, so the
    // founding is still shown.
    const auto show = [this](const s2c_club_log& reply) {
        using Log = std::vector<SectLogEntry>;
        ShowLog(records::fromJson<Log>(reply.log).value_or(Log()));
    };
    // A sect without a log gets the same submenu, with the founding alone.
    Request<s2c_club_log>(c2s_club_log{}, fetching, show, ResultCodes{{NullXianMenLog, [this] { ShowLog({}); }}});
}

// The newest first.
void XianMenLayer::ShowLog(std::vector<SectLogEntry> log)
{
    const XianMenData& sect = game.DataCoreHandle.XianMenData;
    // The founding is added from the sect's own data. It goes to the front as the oldest entry, so
    // the reversed order below puts it last: A and B are shown as B, A, founding.
    log.insert(log.begin(), {.timeStamp = sect.create_at, .nickname = sect.name_creator});
    ShowSubMenu({.Num_H = 10}, [this, log] {
        Menu lines;
        for (const SectLogEntry& entry : log | std::views::reverse)
            lines.push_back(
                {yl::secondsToDay(game.DataCoreHandle.time(), entry.timeStamp) + "，" + SectLogText(entry)});
        return lines;
    });
}

void XianMenLayer::TouchQuit()
{
    const std::string question =
        FormatText("确认退出仙门%s吗？退出后24小时内无法加入其他仙门！仙门贡献和背包内的圣兽魂十将被清空。",
                   game.DataCoreHandle.XianMenData.name);
    // The stored sect is emptied before the screen is left, or a later visit would still show the
    // doors of a member.
    const auto left = [this] {
        game.DataCoreHandle.XianMenData.setServerData({});
        ReturnToOpener("你已退出仙门");
    };
    AskToConfirm(*this, question, [this, left] {
        Request(c2s_club_quit{game.GlobalUserItem.role_id}, "正在退出，请稍后...", {{DelXianMenUserSuccess, left}});
    });
}

void XianMenLayer::TouchDissolve()
{
    // Unlike quitting, this does not clear the store itself but asks for the sect again. The menu
    // is told anew only when the answer is that there is none.
    const auto dissolved = [this] {
        showToast(game, "解散成功");
        // Once the server says that he has no sect, the doors to others are here.
        Request(c2s_club_info{}, noWait, {{NullJoinXianMen, [this] { TellEntry(Speak::Append); }}});
    };
    // The request is sent only after he has confirmed.
    AskToConfirm(*this, "是否确认要解散仙门？一旦解散不可恢复", [this, dissolved] {
        Request(c2s_club_dissolve{}, "正在更新数据，请稍后...", {{dissolveSuccess, dissolved}});
    });
}
