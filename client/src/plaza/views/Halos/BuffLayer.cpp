#include "client/src/plaza/views/Halos/BuffLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/BuffData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Halos/ExBuffLayer.h"

#include <algorithm>

namespace {

constexpr const char* rules = "战阵光环玩法说明：上华复制说明。"
                              "1、掌控者20级开启战阵光环，以后每提升10级可多激活一个，最多同时激活9个。"
                              "2、战阵光环为你的所有英杰增加全属性加成。每个战阵光环有九项培养内容，每项都按组内培养最"
                              "低的英杰计算，例如两名英杰是紫"
                              "色加1，两名英杰是橙色加2，则按紫色加1计算。"
                              "3、战阵光环会随游戏更新不断增加，原则上每位英杰都会有所属的战阵光环。"
                              "4、战阵光环内的英杰不需要上阵，也能提供加成。"
                              "5、目前所有闯关玩法都不计算战阵光环的加成。";

constexpr std::int32_t firstLevel = 20;
constexpr std::int32_t freeLevel = 110; // from here on only the server says how many

std::string namesOf(const szCurList& tables, const std::vector<std::int32_t>& heros)
{
    std::string names;
    for (const std::int32_t id : heros)
        names += (names.empty() ? "" : "，") + yl::HeroName(tables, id);
    return names;
}

} // namespace

void BuffLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 10}, [this] {
        Menu menu = Groups();
        menu.insert(menu.begin(), {Summary()});
        menu.push_back({"四方领军", [this] { Open<ExBuffLayer>(); }});
        menu.push_back(CopyEntry(game, "", rules));
        return menu;
    });
}

std::int32_t BuffLayer::MostHalos() const
{
    return std::max(game.GlobalUserItem.Lever / 10 - 1, 0);
}

std::string BuffLayer::Summary() const
{
    const BuffData& halos = game.DataCoreHandle.BuffData;
    return FormatText("掌控者，你当前已激活%d个战阵光环，所有英杰全属性额外加成%s，当前等级最多可激活%d个战阵光环",
                      halos.BuffArry.size(), halos.Alladd, MostHalos());
}

// The active ones come first, and then those that add most.
Menu BuffLayer::Groups()
{
    struct Group {
        bool isOpen;
        double add;
        std::int32_t id;
        std::string name;
    };
    const BuffData& halos = game.DataCoreHandle.BuffData;
    std::vector<Group> groups;
    for (const auto& [id, row] : game.GlobalUserItem.szCurList.prop_achieve->combination)
        groups.push_back({halos.IsOpen(id), halos.Rules().getAllAdd(id), id, row.name});
    std::ranges::sort(
        groups, {}, [](const Group& group) { return std::tuple(!group.isOpen, -group.add, std::to_string(group.id)); });

    Menu menu;
    for (const Group& group : groups) {
        const char* text = group.isOpen ? "%s，已激活，所有英杰全属性加成%s" : "%s，未激活，激活后所有英杰全属性加成%s";
        const auto open = [this, id = group.id] { ShowSubMenu({.Num_H = 10}, [this, id] { return GroupDetail(id); }); };
        menu.push_back({FormatText(text, group.name, group.add), open, group.id});
    }
    return menu;
}

Menu BuffLayer::GroupDetail(std::int32_t group)
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const auto* row = prop_data::find(tables.prop_achieve->combination, group);
    if (!row)
        return {};
    enum Key { Activate = 1, PutAway };
    const BuffData& halos = game.DataCoreHandle.BuffData;
    Menu menu{halos.IsOpen(group) ? MenuEntry{"收起光环", [this, group] { TouchPutAway(group); }, PutAway}
                                  : MenuEntry{"激活光环", [this, group] { TouchActivate(group); }, Activate}};
    const std::string names = namesOf(tables, row->heros);
    for (const HaloRules::Goal& goal : halos.Rules().Goals(group)) {
        const HaloMeasure& measure = goal.measure;
        menu.push_back({FormatText("%d：将%s%s提升到%s，所有英杰全属性加成%s，当前已提升到%s，所有英杰全属性加成%s",
                                   menu.size(), names, measure.name, measure.tell(goal.next), goal.nextAdd,
                                   measure.tell(goal.value), goal.add)});
    }
    return menu;
}

void BuffLayer::TouchActivate(std::int32_t group)
{
    const std::int32_t level = game.GlobalUserItem.Lever;
    const auto active = static_cast<std::int32_t>(game.DataCoreHandle.BuffData.BuffArry.size());
    if (level < firstLevel)
        return showToast(game, "很抱歉掌控者，20级可开启光环");
    if (level < freeLevel && active >= MostHalos())
        return showToast(game, FormatText("你当前的等级是%d级，当前最多可激活%d道战阵光环", level, MostHalos()));
    AskToConfirm(*this, "确认激活该光环吗？", [this, group] { Set(group, c2s_set_halo::Activate, "激活成功"); });
}

void BuffLayer::TouchPutAway(std::int32_t group)
{
    AskToConfirm(*this, "确认要收起光环吗，收起后加成消失。",
                 [this, group] { Set(group, c2s_set_halo::PutAway, "成功收起光环"); });
}

void BuffLayer::Set(std::int32_t group, std::int32_t type, const std::string& success)
{
    Request<s2c_get_halo>(c2s_set_halo{type, group}, "正在获取数据，请稍后...", [this, group, type, success] {
        if (game.DataCoreHandle.BuffData.IsOpen(group) != (type == c2s_set_halo::Activate))
            return TellEntry(); // nothing has come of it
        showToast(game, success);
        game.SpeecherEngine.speak_append(Summary());
    });
}
