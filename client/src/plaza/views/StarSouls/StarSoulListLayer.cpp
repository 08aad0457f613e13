#include "client/src/plaza/views/StarSouls/StarSoulListLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/app/views/ShowProgress.h"
#include "client/src/network/messages/StarSouls.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_item.h"

namespace {

const StarSoulExchangeData& own(const Game& game)
{
    return game.DataCoreHandle.StarSouls.Own;
}

std::int32_t numIn(const StarSouls& souls, std::int32_t item_id)
{
    const auto found = souls.find(item_id);
    return found == souls.end() ? 0 : found->second;
}

std::string wantedRow(Game& game, std::int32_t item_id, std::int32_t num)
{
    return FormatText("%s，每天需要交换%d个，今天已成功交换%d个，上滑操作", GetNameByID(game, item_id), num,
                      numIn(own(game).DailySSItems, item_id));
}

std::string shelfRow(Game& game, std::int32_t item_id, std::int32_t num)
{
    const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(item_id);
    return FormatText("%s，当前添加%d%s，上滑操作", GetNameByID(game, item_id), num, item ? item->quantifier : "");
}

const char* refuseWanted(const Game& game)
{
    constexpr std::size_t most = 10;
    return own(game).WannaStarSoulItems.size() < most ? nullptr : "已达添加上限";
}

const char* refuseShelf(const Game& game)
{
    return game.DataCoreHandle.Bag.SoulStartItems.empty() ? "没有星魂" : nullptr;
}

std::vector<std::int32_t> allKinds(const Game& game)
{
    constexpr std::int32_t first = 4001, last = 5000;
    std::vector<std::int32_t> kinds;
    for (const auto& [id, item] : game.GlobalUserItem.szCurList.prop_item.rows()) {
        if (id >= first && id <= last && !own(game).WannaStarSoulItems.contains(id))
            kinds.push_back(id);
    }
    return kinds;
}

std::vector<std::int32_t> kindsInBag(const Game& game)
{
    std::vector<std::int32_t> kinds;
    for (const BagItemRecord& item : game.DataCoreHandle.Bag.SoulStartItems) {
        if (!own(game).StarSoulShelvesItems.contains(item.ID))
            kinds.push_back(item.ID);
    }
    return kinds;
}

std::int64_t mostWanted(const Game& game, std::int32_t)
{
    return own(game).MostOfOneKind();
}

std::int64_t mostOnShelf(const Game& game, std::int32_t item_id)
{
    return numIn(own(game).StarSoulShelvesItems, item_id) + game.DataCoreHandle.Bag.NumOf(item_id);
}

} // namespace

const StarSoulListLayer::Kind StarSoulListLayer::wanted{.type = 2,
                                                        .souls = &StarSoulExchangeData::WannaStarSoulItems,
                                                        .row = wantedRow,
                                                        .refuse = refuseWanted,
                                                        .offered = allKinds,
                                                        .most = mostWanted,
                                                        .choosesOne = true,
                                                        .Num_H = 11,
                                                        .columns = 5};
const StarSoulListLayer::Kind StarSoulListLayer::shelf{.type = 1,
                                                       .souls = &StarSoulExchangeData::StarSoulShelvesItems,
                                                       .row = shelfRow,
                                                       .refuse = refuseShelf,
                                                       .offered = kindsInBag,
                                                       .most = mostOnShelf,
                                                       .choosesOne = false,
                                                       .Num_H = 0,
                                                       .columns = 3};

const StarSouls& StarSoulListLayer::Souls() const
{
    return own(game).*kind.souls;
}

void StarSoulListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowList({.prompt = "请合理安排需要交换的星魂，以免产生浪费"});
}

void StarSoulListLayer::ShowList(BindOptions options)
{
    options.Num_H = kind.Num_H;
    ShowMenu(options, [this] {
        Menu menu{{"添加星魂", [this] { TouchAdd(); }}};
        for (const auto& [item_id, num] : Souls())
            menu.push_back({kind.row(game, item_id, num), [this, id = item_id] { ShowOperations(id); }, item_id});
        return menu;
    });
}

void StarSoulListLayer::ShowOperations(std::int32_t item_id)
{
    ShowSubMenu({.Num_H = 7}, [this, item_id] {
        return Menu{
            {"更改数量", [this, item_id] { AskNum(item_id, "数量更改成功"); }},
            {"删除", [this, item_id] { Set(item_id, 0, "删除成功"); }},
        };
    });
}

void StarSoulListLayer::TouchAdd()
{
    if (const char* refusal = kind.refuse(game))
        return showToast(game, refusal);
    const auto kinds = kind.offered(game); // the last one leaves the bag before the shelf is told
    ShowSubMenu({.Num_W = kind.columns, .prompt = "请选择星魂", .whenEmpty = "没有星魂"}, [this, kinds] {
        Menu menu;
        for (const std::int32_t id : kinds)
            menu.push_back({GetNameByID(game, id), [this, id] { AskNum(id, "添加成功"); }, id});
        return menu;
    });
}

void StarSoulListLayer::AskNum(std::int32_t item_id, const char* done)
{
    const std::int64_t most = kind.most(game, item_id);
    if (most == 1 && !kind.choosesOne)
        return Set(item_id, 1, done);
    const auto answer = [this, item_id, done](std::int32_t num, bool confirmed) {
        if (confirmed)
            Set(item_id, num, done);
    };
    ShowProgress(*this, "星魂数量", answer, 1, most);
}

void StarSoulListLayer::Set(std::int32_t item_id, std::int32_t num, const char* done)
{
    const auto hear = [this, item_id, done](const s2c_set_starsoul_result& reply) {
        constexpr std::int32_t isDone = 1;
        if (reply.result != isDone)
            return showToast(game, "操作失败");
        if (isInSubMenu()) // else he has gone back, and hears of it in the list
            showToast(game, done);
        Renew(item_id);
    };
    Request<s2c_set_starsoul_result>(c2s_set_switch_starsoul{kind.type, item_id, num}, noWait, hear);
}

void StarSoulListLayer::Renew(std::int32_t item_id)
{
    const auto hear = [this, item_id](const s2c_switch_starsoul_info& info) {
        game.DataCoreHandle.StarSouls.StarSoulDataHandle(info);
        if (isInSubMenu())
            ShowList({.Is_Speek = Speak::Append, .IsSetKey = item_id});
    };
    Request<s2c_switch_starsoul_info>(c2s_get_switch_starsoul_info{game.GlobalUserItem.role_id}, noWait, hear);
}
