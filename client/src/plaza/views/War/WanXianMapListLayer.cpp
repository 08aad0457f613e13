/*
 * Lists what lies or stands within the player's reach on the war field and lets him pick up, hand
 * on or challenge. The entries are built from the field's nearby roles and objects; a touch looks
 * at the field again, as it may have changed, and then sends a message to the server. Nothing in
 * the field is altered here. SetItemSel keeps a copy of the object he is on, from which OnSlidedUp
 * can tell who took it after it has gone.
 */
#include "client/src/plaza/views/War/WanXianMapListLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"

namespace {

// Players go by their role id, what lies on the field by these.
std::int64_t keyOf(const SectWarObjectRecord& object)
{
    // Object ids from zero up become negative keys, so they cannot meet a role id: 0 gives -1, 7
    // gives -8. Widening comes before the subtraction, which therefore cannot overflow.
    return -1 - std::int64_t{object.perfab_id};
}

} // namespace

WanXianMapListLayer::WanXianMapListLayer(Game& game) : PlazaViewBase(game), field(game.DataCoreHandle.WanXianData.Field)
{
}

void WanXianMapListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.prompt = Entries().empty() ? "" : "上华拾取物品或与其他掌控者开战，下滑返回到地图。",
              .whenEmpty = "你的范围内空无一物。"},
             [this] { return Entries(); });
}

// Who carries a chart comes first.
Menu WanXianMapListLayer::Entries()
{
    using enum SectWarObjectRecord::Type;
    Menu entries, others;
    for (const SectWarNearbyRecord& near : field.ShowRoleInfo) {
        const SectWarRoleRecord* role = field.RoleOf(near.role_id);
        if (!role)
            continue; // who he is has not been told yet
        // Only carriers are in the list at this point, each put in front of the last: A and then B
        // are read as B, A. Objects follow them, and the other players come at the end.
        if (field.ChartOf(near.role_id))
            entries.insert(entries.begin(), RoleEntry(near, *role));
        else
            others.push_back(RoleEntry(near, *role));
    }
    // One pass for each type sorts the objects by type; an object of another type is not listed.
    for (const auto type : {YellowRiver, Zhuxian, Wanxian, Orb, ScorePoint})
        for (const SectWarObjectRecord& object : field.ShowScoreInfo)
            if (object.type == type)
                entries.push_back(ObjectEntry(object));
    entries.insert(entries.end(), others.begin(), others.end());
    return entries;
}

MenuEntry WanXianMapListLayer::ObjectEntry(const SectWarObjectRecord& object)
{
    const std::string place = FormatText("%s，坐标(%d,%d)，", GetPointNameByType(object.type), object.x, object.y);
    // A score point is only told, with no touch, for it cannot be picked up.
    if (object.type == SectWarObjectRecord::ScorePoint)
        return {place + FormatText("开始计时后每60秒获得%s分", object.score), {}, keyOf(object)};
    return {place + "上滑拾取", [this, id = object.perfab_id] { TouchPickUp(id); }, keyOf(object)};
}

MenuEntry WanXianMapListLayer::RoleEntry(const SectWarNearbyRecord& near, const SectWarRoleRecord& role)
{
    const SectWarFlagRecord *own = field.GetCurIsMark(field.OwnID()), *his = field.ChartOf(role.role_id);
    const bool isMate = field.IsMate(role.role_id);
    // A banner can go to anyone, a chart only to a mate. Carrying a chart he hears "transfer" on a
    // mate and "challenge" on a stranger; carrying nothing he hears "challenge" on both.
    const std::string action = own && (own->IsBanner() || isMate) ? "上滑转移" : "上滑挑战";
    const std::string text =
        own && !own->IsBanner() && isMate
            ? FormatText("是否把你的%s转移给%s，", GetPointNameByType(own->type), role.nickname)
            : FormatText("玩家：%s%s，%s成员，%s战力%s，", role.nickname,
                         his ? FormatText("，持有%s", GetPointNameByType(his->type)) : "", role.club_name,
                         near.in_battle ? "战斗中，" : "", field.GetPower(role.role_id, near.bonus));
    // Only the role id is captured. What he carries is looked up at the touch, since it may have
    // changed hands after the text was made.
    const auto touch = [this, role_id = role.role_id] {
        const SectWarFlagRecord* mark = field.GetCurIsMark(field.OwnID());
        // While a banner is out nobody is challenged.
        field.AnyBanner() || (mark && field.IsMate(role_id)) ? TouchTransfer(role_id) : TouchChallenge(role_id);
    };
    return {text + action, touch, role.role_id};
}

void WanXianMapListLayer::TouchPickUp(std::int32_t perfab_id)
{
    if (field.HasHadBanner(field.OwnID()))
        return showToast(game, "拾取失败，你已被六魂幡锁定。");
    game.NetMgr.send(c2s_club_battle_pick_up_prefab{.perfab_id = perfab_id});
}

void WanXianMapListLayer::TouchTransfer(std::int32_t role_id)
{
    const SectWarFlagRecord* own = field.GetCurIsMark(field.OwnID());
    const auto send = [this, role_id] { game.NetMgr.send(c2s_club_battle_transfer_flag{.role_id = role_id}); };
    if (!own)
        return showToast(game, "没有可转移的物品");
    // Having had the banner once rules a player out for charts as well as for the banner.
    if (field.HasHadBanner(role_id))
        return showToast(game, "转移失败，该掌控者已被标记过一次");
    // A chart needs a receiver with empty hands; a banner does not.
    if (!own->IsBanner() && field.GetCurIsMark(role_id))
        return showToast(game, "转移失败，该掌控者已拥有阵图或六魂幡");
    // Only a chart for a mate is confirmed first.
    if (own->IsBanner() || !field.IsMate(role_id))
        return send();
    const std::string name = field.RoleOf(role_id)->nickname;
    AskToConfirm(*this, FormatText("%s确认移交给%s", GetPointNameByType(own->type), name), send);
}

void WanXianMapListLayer::TouchChallenge(std::int32_t role_id)
{
    const auto send = [this, role_id] { game.NetMgr.send(c2s_club_battle_challenge{.role_id = role_id}); };
    // The same message goes out with or without attempts left; the price of 10 is asked for only
    // when none remain.
    if (field.battle_times > 0)
        return send();
    AskToSpend(*this, "您的挑战次数已用完，强行挑战需消耗10仙石，您确定要跳过战斗吗?", {ENUM::OPEARTTYPE::XIANSHI, 10},
               send, [this] { showToast(game, "取消跳过"); });
}

void WanXianMapListLayer::SetItemSel(const std::shared_ptr<MenuCell>& ItemSel, Speak Is_Speek)
{
    PlazaViewBase::SetItemSel(ItemSel, Is_Speek);
    // Cleared first, so that on a player, or on no entry, the type stays 0 and OnSlidedUp takes
    // its usual way.
    heard = {};
    for (const SectWarObjectRecord& object : field.ShowScoreInfo)
        if (ItemSel && ItemSel->key == keyOf(object))
            heard = object;
}

// If somebody has been faster, the player hears who.
void WanXianMapListLayer::OnSlidedUp(double focusX, double focusY, int fingers)
{
    const std::string picker = field.PickerOf(heard.perfab_id);
    // The picker is told only when an object was heard, somebody is known to have taken it and it
    // is no longer on the field.
    if (heard.type == 0 || picker.empty() || field.GetPerfabByPerfabsID(heard.perfab_id))
        return PlazaViewBase::OnSlidedUp(focusX, focusY, fingers);
    // The base method is not called on this path, so the sound is made here; the entry is then
    // read after the toast.
    game.SoundEngine.SoundSlidedUp();
    showToast(game, FormatText("%s已被玩家：%s拾取", GetPointNameByType(heard.type), picker));
    TellEntry(Speak::Append);
}
