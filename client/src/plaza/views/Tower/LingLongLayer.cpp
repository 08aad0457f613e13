#include "client/src/plaza/views/Tower/LingLongLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Tower.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/LingLongData.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Heroes/YingjieLayer.h"
#include "client/src/plaza/views/Tower/SelectTimeLayer.h"
#include "client/src/plaza/views/Tower/UpGreatLayer.h"

#include <numeric>

namespace {

constexpr std::string_view loading = "正在获取数据，请稍后...";

// Those who are not in the tower yet, and still need what they gain there.
std::vector<std::int64_t> apprentices(const Game& game)
{
    const LingLongData& tower = game.DataCoreHandle.LingLongData;
    std::vector<std::int64_t> heroes;
    for (const HeroRecord& hero : game.DataCoreHandle.Heroes.HeroList) {
        const auto openings = std::accumulate(hero.meridians.begin(), hero.meridians.end(), std::size_t{0});
        if (openings < hero.meridians.size() * yl::mostOpenings && !tower.Holds(hero.ID))
            heroes.push_back(hero.ID);
    }
    return heroes;
}

} // namespace

void EnterLingLong(PlazaViewBase& screen, std::int32_t select_index)
{
    screen.Request<s2c_exquisite_my_info>(c2s_exquisite_my_info{}, loading,
                                          [&screen, select_index] { screen.Open<LingLongLayer>(select_index); });
}

void LingLongLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/LingLong.ogg");
    const std::string rules = game.appdf.readResource("client/res/words/linglong_rules.txt").value_or("");
    ShowMenu({.IsSetKey = select_index}, [this, rules] {
        const LingLongData& tower = game.DataCoreHandle.LingLongData;
        Menu menu{{FloorText(), [this] { TouchFloor(); }}};
        for (std::int32_t position = 1; position <= tower.space; ++position)
            menu.push_back({FormatText("位置%d：%s", position, tower.getSpaceState(position)),
                            [this, position] { TouchPosition(position); }, position});
        menu.push_back(
            When(tower.space < LingLongData::mostSpaces, {"扩充塔内空间", [this] { Open<UpGreatLayer>(); }}));
        menu.push_back(CopyEntry(game, "玲珑塔玩法说明，上滑复制：", rules));
        return menu;
    });
}

std::string LingLongLayer::FloorText() const
{
    const LingLongData& tower = game.DataCoreHandle.LingLongData;
    const std::string next =
        tower.floor < LingLongData::topFloor ? FormatText("上华开辟到%d层", tower.floor + 1) : "当前已到最高层";
    return FormatText("%d层玲珑塔，英杰每修炼3小时可获得%d点元气！每次修炼最多可选择修炼%d小时。%s", tower.floor,
                      LingLongData::getFloorSell(tower.floor), LingLongData::getMaxTime(tower.floor), next);
}

void LingLongLayer::TouchFloor()
{
    const std::int32_t next = game.DataCoreHandle.LingLongData.floor + 1;
    if (next > LingLongData::topFloor)
        return showToast(game, "当前已是最高层数，无法提升");
    const std::int64_t price = LingLongData::getUpFloorSell(next);
    const std::string question = FormatText("将玲珑塔开辟到%d层需要消耗%d万灵石，成功几率%d%%，确认要开辟吗？", next,
                                            price, LingLongData::getUpFloorRote(next));
    AskToConfirm(*this, question, [this, next, price] {
        if (NumOwned(game, ENUM::OPEARTTYPE::LINGSHI) < price * LingLongData::sellUnit)
            return showToast(game, "掌控者，您的灵石不足");
        const auto opened = [this, next] {
            game.DataCoreHandle.LingLongData.floor = next;
            showToast(game, FormatText("恭喜掌控者，你的玲珑塔已开辟到%d层。", next));
        };
        const auto failed = [this] { showToast(game, "很遗憾，本次开辟失败。"); };
        using namespace ENUM::MESSAGECODE;
        Request(c2s_exquisite_upgarde{}, loading, {{UpgrateFloorSuccess, opened}, {UpgrateFloorDf, failed}});
    });
}

void LingLongLayer::TouchPosition(std::int32_t position)
{
    switch (game.DataCoreHandle.LingLongData.SpaceState(position)) {
    case LingLongData::Space::Free:
        return SendHero(position);
    case LingLongData::Space::Practising:
        return AskToQuit(position);
    case LingLongData::Space::Finished:
        return Quit(position);
    }
}

void LingLongLayer::SendHero(std::int32_t position)
{
    if (game.DataCoreHandle.Heroes.HeroList.empty())
        return showToast(game, "没有英杰");
    const auto chooseTime = [position](YingjieLayer& list, std::int64_t hero) {
        list.Open<SelectTimeLayer>(position, static_cast<std::int32_t>(hero));
    };
    Open<YingjieLayer>(HeroPicker{.heroes = apprentices(game), .prompt = "请选择修炼的英杰", .goOn = chooseTime});
}

void LingLongLayer::AskToQuit(std::int32_t position)
{
    const LingLongData& tower = game.DataCoreHandle.LingLongData;
    const std::int64_t left = tower.TimeLeft(position);
    const Price price{ENUM::OPEARTTYPE::XIANSHI, LingLongData::getQuitSell(left)};
    if (!HasEnough(game, price))
        return;
    const std::string question =
        FormatText("%s正在塔内潜心修炼，还需要修炼%s才能出塔，掌控者可以消耗%d仙石让英杰立即完成修炼。",
                   tower.HeroName(position), yl::secondsToTime(left), price.num);
    AskToSpend(*this, question, price, [this, position] { Quit(position); });
}

void LingLongLayer::Quit(std::int32_t position)
{
    const bool isEarly = game.DataCoreHandle.LingLongData.SpaceState(position) == LingLongData::Space::Practising;
    const auto done = [this, position, isEarly](const s2c_exquisite_quit& result) {
        LingLongData& tower = game.DataCoreHandle.LingLongData;
        const std::string name = tower.HeroName(position);
        tower.Leave(position);
        if (!isEarly)
            game.SoundEngine.playEffect("sound/operation/Rank/LingLong_1.ogg");
        return FormatText("英杰%s已潜心修炼结束，本次修炼共凝聚了%d点元气。", name, result.yuanqi);
    };
    Request<s2c_exquisite_quit>(c2s_exquisite_quit{.force = isEarly, .pos = position}, loading, done);
}
