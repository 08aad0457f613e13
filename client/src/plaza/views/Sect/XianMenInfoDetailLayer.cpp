/*
 * Shows one sect: either the entry handed to the constructor or, without one, the player's own
 * from the store. In his own sect, the name, the declaration and the notice can be edited by those
 * who have the right. An edit goes from a text dialog through a length check to the server, and is
 * written to the store only after the server's success code. TellEntry then lets the player hear
 * the new words.
 */
#include "client/src/plaza/views/Sect/XianMenInfoDetailLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/Util.h"
#include "client/src/external/AskText.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/prop_data/prop_club.h"

namespace {

// What the leaders write for the others. The phone's dialog counts characters, the server bytes.
struct Words {
    // Tells the server which of the texts is changed.
    std::int32_t type;
    const char* title;
    // The limit of the dialog, in characters.
    std::int32_t max;
    // The limit in bytes, checked against the size of the string after the dialog.
    std::size_t longest;
    std::string_view tooLong;
    // Where the text lies in the store, so that write can serve both texts.
    std::string XianMenData::*text;
};
// Thirty-two common Chinese characters of three bytes each in UTF-8 make 96 bytes, which just fits
// into 99.
constexpr Words declaration{c2s_club_modify_declare::Declare, "宣言", 32, 99, "宣言过长", &XianMenData::declare};
constexpr Words notice{c2s_club_modify_declare::Notice, "公告", 50, 255, "公告过长", &XianMenData::notice};

// The player hears his entry as it is then.
void change(PlazaViewBase& screen, std::int32_t type, const std::string& text, std::function<void()> keep)
{
    // The store has to be changed first, since the entry is told from it.
    const auto tell = [&screen, keep = std::move(keep)] {
        keep();
        screen.TellEntry();
    };
    const auto refuse = [&screen] { showToast(screen.game, "仙门名称已经存在"); };
    screen.Request(c2s_club_modify_declare{type, text}, "正在更新数据，请稍后...",
                   {{ENUM::MESSAGECODE::ChangeDeclareSuccess, tell}, {ENUM::MESSAGECODE::XianMenNameExist, refuse}});
}

void write(PlazaViewBase& screen, const Words& words)
{
    AskText(screen, {.title = words.title, .min = 1, .max = words.max}, [&screen, &words](const std::string& text) {
        // This counts bytes. An empty text is dropped without a word, so an existing one cannot be
        // cleared here.
        if (text.size() > words.longest)
            return showToast(screen.game, words.tooLong);
        if (!text.empty())
            change(screen, words.type, text,
                   [&screen, &words, text] { screen.game.DataCoreHandle.XianMenData.*words.text = text; });
    });
}

void rename(PlazaViewBase& screen)
{
    // Static, so that the nested functions below can use it without capturing it, even after
    // rename has returned.
    static constexpr Price price{ENUM::OPEARTTYPE::YUANBAO, 200};
    constexpr std::int32_t shortest = 3, longest = 20;
    const auto send = [&screen](const std::string& text) {
        // The length is measured on the name that is really sent, after checkNickName, and in
        // bytes: six Chinese characters of three bytes make 18 and pass, seven make 21 and are
        // refused, although the dialog lets them through.
        const std::string name = Util::checkNickName(text);
        if (name.size() < shortest)
            return showToast(screen.game, "名称太短最少3个字符");
        if (name.size() > longest)
            return showToast(screen.game, "名称过长最多20个字符");
        // The server may have told what is left before it says that it is done.
        const std::int64_t left = screen.game.GlobalUserItem.YuanBao - price.num;
        // With 1000 at first, left is 800. If the server has already set 800, the smaller value is
        // still 800; if not, 1000 falls to 800. Taking the price off here would make 600 of the
        // first case.
        change(screen, c2s_club_modify_declare::Name, name, [&game = screen.game, name, left] {
            game.DataCoreHandle.XianMenData.name = name;
            game.GlobalUserItem.YuanBao = std::min(game.GlobalUserItem.YuanBao, left);
        });
    };
    // The price is checked before the player types, so that nobody writes a name that he cannot
    // pay for.
    const auto ask = [&screen, send](bool confirmed) {
        if (confirmed && HasEnough(screen.game, price))
            AskText(screen, {.title = "仙门名称", .min = shortest, .max = longest}, send);
    };
    ShowDialog(screen, "修改仙门名称需要消耗200元宝,上划修改，下划取消", ask, {.queryType = QueryType::OwnWords});
}

} // namespace

// Gives a reference and no copy, so for his own sect a menu that is built again sees what has
// changed in the store.
const SectListEntry& XianMenInfoDetailLayer::Sect() const
{
    return other ? *other : game.DataCoreHandle.XianMenData;
}

void XianMenInfoDetailLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        const SectListEntry& sect = Sect();
        const XianMenData& own = game.DataCoreHandle.XianMenData;
        // Without the right, or in another sect, the entry gets an empty action and can only be
        // read.
        const auto ifMay = [this, &own](SectRight right, std::function<void()> edit) {
            return !other && own.May(right) ? std::move(edit) : nullptr;
        };
        Menu menu{
            {sect.name, ifMay(SectRight::ChangeName, [this] { rename(*this); })},
            {FormatText("主殿综合等级%d，上滑查看详情", sect.Kylin),
             [this] {
                 ShowHalls({&mainHall, 1});
             }},
            {FormatText("偏殿综合等级%d，上滑查看", SideHallLever(sect)), [this] { ShowHalls(sideHalls); }},
            {"门主：" + sect.name_leader},
            {FormatText("仙门已有%d人加入，最多可加入%d人", sect.num, MostMembers(sect.Kylin))},
            {"仙门宣言：" + (sect.declare.empty() ? "空" : sect.declare),
             ifMay(SectRight::Publish, [this] { write(*this, declaration); })},
            When(!other, {"仙门公告：" + own.notice, ifMay(SectRight::Publish, [this] { write(*this, notice); })}),
        };
        // The text of an entry changes with an edit, so the key is taken from its place instead,
        // counted from 1.
        for (std::size_t place = 0; place < menu.size(); ++place)
            menu[place].key = static_cast<std::int64_t>(place) + 1; // he stays with what he has just written
        return menu;
    });
}

void XianMenInfoDetailLayer::ShowHalls(std::span<const SectHall> halls)
{
    // The needs are worked out from the sect on display, so this serves other sects too. The
    // entries have no action: halls are not built from here.
    ShowSubMenu({.Num_H = 4}, [this, halls] {
        Menu menu;
        for (const SectHall& hall : halls) {
            const HallNeed need = getUpgreatNeedEXP(*game.GlobalUserItem.szCurList.prop_club, hall, Sect());
            menu.push_back({FormatText("%s堂，等级%d", hall.name, Sect().*hall.level) + need.Text()});
        }
        return menu;
    });
}
