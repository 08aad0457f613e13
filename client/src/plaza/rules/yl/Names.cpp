#include "client/src/plaza/rules/yl/Names.h"

#include "client/src/plaza/rules/ENUM.h"

#include <array>
#include <optional>

namespace yl {
namespace {

template <std::size_t Count>
std::optional<std::string_view> Name(const std::array<std::string_view, Count>& names, std::int32_t index)
{
    if (index < 0 || index >= static_cast<std::int32_t>(Count))
        return std::nullopt;
    return names[static_cast<std::size_t>(index)];
}

} // namespace

std::string transferBoundry(std::int32_t boundry)
{
    static constexpr std::array<std::string_view, 12> names{"修士", "超凡", "人仙", "散仙", "真仙", "地仙",
                                                            "天仙", "金仙", "玄仙", "半圣", "准圣", "真圣"};
    const auto name = Name(names, boundry - 1);
    return name ? std::string(*name) : std::to_string(boundry);
}

std::string transferQuality(std::int32_t quality)
{
    static constexpr std::array<std::string_view, 15> names{"白色",    "绿色",    "绿色加1", "蓝色",    "蓝色加1",
                                                            "蓝色加2", "紫色",    "紫色加1", "紫色加2", "紫色加3",
                                                            "橙色",    "橙色加1", "橙色加2", "橙色加3", "橙色加4"};
    const auto name = Name(names, quality - 1);
    return name ? std::string(*name) : std::to_string(quality);
}

std::string_view transferMWQuality(std::int32_t quality)
{
    static constexpr std::array<std::string_view, 6> names{"后天灵宝", "后天至宝", "先天灵宝",
                                                           "先天至宝", "洪荒灵宝", "洪荒至宝"};
    return Name(names, quality - 1).value_or("数据错误");
}

std::string_view getEquipmentGrade(std::int32_t grade)
{
    static constexpr std::array<std::string_view, 10> names{"普通", "精良", "优质", "稀有", "史诗",
                                                            "传说", "神话", "远古", "太古", "荒古"};
    return Name(names, grade).value_or("装备品级数据异常");
}

std::string_view getEquipType(std::int32_t slot)
{
    static constexpr std::array<std::string_view, 6> names{"武器", "护手", "头盔", "衣服", "腰带", "鞋子"};
    return Name(names, slot).value_or("数据异常");
}

std::string_view getShengWenMiaoShu(std::int32_t grade)
{
    static constexpr std::array<std::string_view, 6> marks{"", "灵·", "神·", "仙·", "天·", "道·"};
    return Name(marks, grade).value_or("");
}

std::string_view GetExtraGoodNameById(std::int32_t id)
{
    switch (id) {
    case ENUM::OPEARTTYPE::YUANBAO:
        return "元宝";
    case ENUM::OPEARTTYPE::XIANSHI:
        return "仙石";
    case ENUM::OPEARTTYPE::LINGSHI:
        return "灵石";
    case ENUM::OPEARTTYPE::JINGJIJIFEN:
        return "竞技积分";
    case ENUM::OPEARTTYPE::QIYUN:
        return "气运";
    case ENUM::OPEARTTYPE::LBSP:
        return "灵宝碎片";
    case 51:
        return "仙门贡献";
    case 52:
        return "真命积分";
    case 53:
        return "南疆贡献";
    default:
        return "";
    }
}

} // namespace yl
