#include "client/src/plaza/views/War/WanXianFlagListLayer.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/appdf.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"

namespace {

std::string bannerText(const WarField& field)
{
    std::string names;
    for (const auto& [flag_id, flag] : field.MarkInfo)
        if (const SectWarRoleRecord* role = flag.IsBanner() ? field.RoleOf(flag.role_id) : nullptr)
            names += role->nickname + "，";
    return names.empty() ? "战场上还没有六魂幡" : names + "已被六魂幡标记";
}

std::string place(std::int32_t type, std::int32_t x, std::int32_t y)
{
    return FormatText("%s，坐标(%d,%d)", GetPointNameByType(type), x, y);
}

} // namespace

void WanXianFlagListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const std::string rules =
        "阵图效果说明，上划复制：" + game.appdf.readResource("client/res/words/zhentu_rules.txt").value_or("");
    ShowMenu({}, [this, rules] {
        const WarField& field = game.DataCoreHandle.WanXianData.Field;
        Menu menu{{bannerText(field), {}, 1}};
        for (const SectWarRoleRecord& role : field.Roles())
            if (const SectWarFlagRecord* chart = field.ChartOf(role.role_id))
                menu.push_back({place(chart->type, chart->x, chart->y) + FormatText("，拾取者%s，仙门%s，战力%s",
                                                                                    role.nickname, role.club_name,
                                                                                    field.GetPower(role.role_id, 0)),
                                {},
                                1 + chart->type});
        for (const auto& [perfab_id, object] : field.ScoreInfo)
            if (object.type > SectWarObjectRecord::ScorePoint && object.type < SectWarObjectRecord::Orb)
                menu.push_back({place(object.type, object.x, object.y) + "，尚未被拾取", {}, 1 + object.type});
        menu.push_back({rules, [this, rules] { game.CopyBuffer.copy(rules); }});
        return menu;
    });
}
