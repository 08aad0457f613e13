#include "client/src/plaza/views/Sect/XianMenMemberLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/FriendDataHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"

#include <algorithm>

using namespace ENUM::MESSAGECODE;

namespace {

constexpr std::string_view fetching = "正在获取数据，请稍后...";

struct Gift {
    std::int32_t item;
    std::string_view text;
    std::string_view ofWeek = text;
};

constexpr Gift gifts[] = {
    {ENUM::OPEARTTYPE::LINGSHI, "灵石，%d，"},
    {ENUM::OPEARTTYPE::QIYUN, "气运，%d，", "汽运，%d，"},
    {ENUM::OPEARTTYPE::XIANSHI, "仙石，%d，"},
    {3135, "主殿，麒麟堂%d次，"},
    {3131, "偏殿，青龙%d次，"},
    {3132, "偏殿，白虎%d次，"},
    {3133, "偏殿，朱雀%d次，"},
    {3134, "偏殿，玄武%d次，"},
};

std::string giftsText(std::string heading, const std::map<std::int32_t, std::int64_t>& given,
                      std::string_view Gift::*text)
{
    if (given.empty())
        return "";
    for (const Gift& gift : gifts)
        if (const auto found = given.find(gift.item); found != given.end() && found->second > 0)
            heading += FormatText(gift.*text, found->second);
    return heading;
}

std::string donationsText(const std::string& donate)
{
    const SectDonations given = records::fromJson<SectDonations>(donate).value_or(SectDonations());
    const std::string text =
        giftsText("今天捐献:", given.today, &Gift::text) + giftsText("七天内捐献:", given.week, &Gift::ofWeek);
    return text.empty() ? "该成员没有捐献过任何物品，" : text;
}

} // namespace

void XianMenMemberLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Request<s2c_friend_list>(c2s_get_friend_list{}, noWait, [] {}); // whom he need not ask
    ShowMenu({.Num_H = 5, .whenEmpty = "没有成员"}, [this] {
        Menu menu;
        for (const s2c_club_member& member : members) {
            const auto touch = [this, member] { choose ? choose(member) : TellMore(member); };
            const auto operate = [this, member] {
                if (!Operations(member).empty())
                    ShowSubMenu({}, [this, member] { return Operations(member); });
            };
            menu.push_back(
                {FormatText("%s，%s，等级%d，%s当前%s", MemberLerver(member.power), member.nickname, member.level,
                            donationsText(member.donate), member.online == online ? "在线" : "离线"),
                 touch, member.role_id, operate});
        }
        return menu;
    });
}

// The server tells no more of him; of a friend the player knows more.
void XianMenMemberLayer::TellMore(const s2c_club_member& member)
{
    if (member.role_id == game.GlobalUserItem.role_id)
        return;
    const FriendEntry* known = FindFriend(member);
    constexpr std::int32_t male = 1;
    const std::string gender = known ? FormatText("性别：%s", known->gender == male ? "男" : "女") : "";
    const std::string text = gender + "所属仙门：" + game.DataCoreHandle.XianMenData.name;
    ShowSubMenu({.Num_H = 7}, [text] { return Menu{{text}}; });
}

const FriendEntry* XianMenMemberLayer::FindFriend(const s2c_club_member& member) const
{
    const People& friends = game.DataCoreHandle.Friends.FriendList;
    const auto found = std::ranges::find(friends, member.role_id, &FriendEntry::role_id);
    return found == friends.end() ? nullptr : &*found;
}

Menu XianMenMemberLayer::Operations(const s2c_club_member& member)
{
    if (member.role_id == game.GlobalUserItem.role_id)
        return {};
    const XianMenData& sect = game.DataCoreHandle.XianMenData;
    Menu menu;
    if (!FindFriend(member))
        menu.push_back({"加为好友", [this, member] { Befriend(member); }});
    for (const std::int32_t power : {SectRank::ViceLeader, SectRank::Elder, SectRank::Disciple})
        if (sect.May(SectRight::SetRanks))
            menu.push_back(
                {"设为" + std::string(MemberLerver(power)), [this, member, power] { SetRank(member, power); }});
    if (sect.May(SectRight::HandOver))
        menu.push_back({"转让门主", [this, member] { HandOver(member); }});
    if (sect.May(SectRight::Expel) && member.power > sect.power)
        menu.push_back({"逐出仙门", [this, member] { Expel(member); }});
    return menu;
}

void XianMenMemberLayer::Befriend(const s2c_club_member& member)
{
    constexpr std::int32_t ask = 10001;
    const auto tell = [](const s2c_friend_operation_result& reply) {
        const std::string refusal = reply.Refusal();
        return refusal.empty() ? "申请好友成功" : refusal;
    };
    Request<s2c_friend_operation_result>(c2s_friend_operation{ask, member.role_id}, fetching, tell);
}

void XianMenMemberLayer::SetRank(const s2c_club_member& member, std::int32_t power)
{
    const std::string rank(MemberLerver(power));
    AskToConfirm(*this, FormatText("您确认要将%s设置为%s？", member.nickname, rank), [this, member, power, rank] {
        const std::int32_t most = MostOfRank(power, game.DataCoreHandle.XianMenData.Kylin);
        if (std::ranges::count(members, power, &s2c_club_member::power) >= most)
            return showToast(game, FormatText("当前%s已达上限，当前%s上限%d位", rank, rank, most));
        const std::string done = FormatText("%s已被设置为%s", member.nickname, rank);
        Request(c2s_club_set_power{member.role_id, power}, noWait,
                {{SetMemberSuccess, [this, done] { GoOnWith(done); }}});
    });
}

void XianMenMemberLayer::HandOver(const s2c_club_member& member)
{
    const auto done = [this] {
        game.NetMgr.send(c2s_club_info{}); // for his own new rank
        GoOnWith("转让成功");
    };
    const auto refused = [this] { game.SpeecherEngine.speak_append("转让失败"); }; // after the server's reason
    AskToConfirm(*this, FormatText("您确认要将门主职位转让给%s吗？", member.nickname), [=, this] {
        Request(c2s_club_transfer{member.role_id}, noWait, {{ChangeXianMenSuccess, done}, {CommonMessage, refused}});
    });
}

void XianMenMemberLayer::Expel(const s2c_club_member& member)
{
    const std::string question = FormatText(
        "您确认要将%s逐出仙门吗？注意，被逐出的掌控者，仙门贡献和背包内的圣兽魂石将被清空。", member.nickname);
    AskToConfirm(*this, question, [this, member] {
        const std::string done = member.nickname + "已被逐出仙门";
        Request(c2s_club_quit{member.role_id}, noWait, {{DelXianMenUserSuccess, [this, done] { GoOnWith(done); }}});
    });
}

// Back to the list, which is asked for again.
void XianMenMemberLayer::GoOnWith(const std::string& result)
{
    ReturnToMenu();
    TellResult(result);
    Request<s2c_club_member>(c2s_club_member{}, fetching, [this](const Received<s2c_club_member>& now) {
        members.assign(now.begin(), now.end());
        TellEntry(Speak::Append);
    });
}
