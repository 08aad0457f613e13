/*
 * Finds sects, by name if one is given, and lists them page by page. OpenSects asks for the first
 * page and opens the screen only if there is something on it; AskForMore later adds further pages
 * to the same list. From an entry the player can look at the sect or, if he has none, apply to
 * join it.
 */
#include "client/src/plaza/views/Sect/XianMenListLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/Sect/XianMenInfoDetailLayer.h"

using namespace ENUM::MESSAGECODE;

namespace {

// The page number is worked out from this, so it must match the number of sects that the server
// sends in a page.
constexpr std::size_t pageLength = 10;

// The first page is 0. A page without sects may come as a list or as a result code.
void askForSects(PlazaViewBase& screen, std::int32_t page, const std::string& nickname,
                 std::function<void(const Received<s2c_club_list>&)> answer)
{
    // Turns the result code into an empty list, so that callers have just one case to handle.
    const auto none = [answer] { answer({{}, true}); };
    screen.Request<s2c_club_list>(c2s_club_list{page, nickname}, "正在查找仙门，请稍后...", answer,
                                  ResultCodes{{XianMenListNull, none}});
}

} // namespace

void OpenSects(PlazaViewBase& screen, const std::string& nickname)
{
    askForSects(screen, 0, nickname, [&screen, nickname](const Received<s2c_club_list>& sects) {
        if (sects.empty())
            showToast(screen.game, "没有仙门");
        else
            screen.Open<XianMenListLayer>(sects, nickname);
    });
}

void XianMenListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = pageLength, .more = [this] { return AskForMore(); }}, [this] {
        Menu menu;
        // Each action holds a copy of its sect, because sects grows with further pages and a
        // reference into it could then dangle. The key is the club_id, which stays the same
        // however long the list becomes.
        for (const SectListEntry& sect : sects)
            menu.push_back({FormatText("%s，门主：%s，主殿等级：%d，偏殿等级：%d，当前已有%d加入", sect.name,
                                       sect.name_leader, sect.Kylin, SideHallLever(sect), sect.num),
                            [this, sect] { ShowSect(sect); }, sect.club_id});
        return menu;
    });
}

void XianMenListLayer::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    // Set only for the length of the base class's call, in which AskForMore may be reached. A
    // slide with two fingers counts as a pull, and the next slide starts without it.
    isPulled = fingers == 2;
    PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers);
    isPulled = false;
}

// After a short page there is hardly more: only who pulls at it has the server asked.
bool XianMenListLayer::AskForMore()
{
    // With 20 sects the last page was full and the next is asked for; with 23 it was short, and
    // only a pull goes on.
    if (sects.size() % pageLength != 0 && !isPulled)
        return false;
    // Rounded up, and as pages count from 0 this is the next one: 20 sects lead to page 2, and 23
    // to page 3, so the short page is not fetched twice.
    const std::size_t pages = (sects.size() + pageLength - 1) / pageLength;
    askForSects(*this, static_cast<std::int32_t>(pages), nickname, [this](const Received<s2c_club_list>& next) {
        // The list must have grown before GoOn is called. An empty page adds nothing, but goes the
        // same way.
        sects.insert(sects.end(), next.begin(), next.end());
        GoOn();
    });
    return true;
}

void XianMenListLayer::ShowSect(const SectListEntry& sect)
{
    ShowSubMenu({.Num_H = 4}, [this, sect] {
        // Read when the submenu is built: who already has a sect cannot apply to another.
        const bool hasNone = game.DataCoreHandle.XianMenData.club_id == 0;
        return Menu{
            {"查看信息", [this, sect] { Open<XianMenInfoDetailLayer>(sect); }},
            When(hasNone, {"申请加入", [this, id = sect.club_id] { TouchApply(id); }}),
        };
    });
}

void XianMenListLayer::TouchApply(std::int32_t club_id)
{
    // Makes an action for a result code out of its text. The text is only viewed and not copied,
    // so it has to be a literal, as all three are.
    const auto tell = [this](std::string_view text) { return [this, text] { showToast(game, text); }; };
    Request(c2s_club_apply_send{club_id}, "正在发送申请，请稍后...",
            {{ApplyXianMenSuccess, tell("申请成功，请等待仙门同意")},
             {ApplyXianMenDF1, tell("仙门申请人数已满")},
             {ApplyXianMenDF2, tell("该仙门成员已满")}});
}
