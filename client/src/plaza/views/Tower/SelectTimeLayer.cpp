#include "client/src/plaza/views/Tower/SelectTimeLayer.h"

#include "client/src/network/messages/Tower.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/LingLongData.h"

using LingLong = LingLongData;

void SelectTimeLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        Menu times;
        const std::int32_t longest = LingLong::getMaxTime(game.DataCoreHandle.LingLongData.floor);
        for (std::int32_t steps = 1; steps * LingLong::hoursOfStep <= longest; ++steps)
            times.push_back(
                {FormatText("修炼%d小时", steps * LingLong::hoursOfStep), [this, steps] { TouchButtonEvent(steps); }});
        return times;
    });
}

void SelectTimeLayer::TouchButtonEvent(std::int32_t steps)
{
    const std::string name = yl::HeroName(game.GlobalUserItem.szCurList, hero_id);
    const std::int64_t energy = LingLong::getFloorSell(game.DataCoreHandle.LingLongData.floor) * steps;
    const std::string question =
        FormatText("确认派遣%s进入塔内修炼%d小时吗？本次修炼需要%d万灵石。修炼完成，%s可获得%d点元气。", name,
                   steps * LingLong::hoursOfStep, energy, name, energy);
    AskToSpend(*this, question, {ENUM::OPEARTTYPE::LINGSHI, energy * LingLong::sellUnit},
               [this, steps] { Practise(steps); });
}

void SelectTimeLayer::Practise(std::int32_t steps)
{
    static constexpr std::string_view wait = "正在获取数据，请稍后...";
    const auto hasEntered = [this, steps] {
        auto& heroes = dynamic_cast<PlazaViewBase&>(*parent()); // this screen closes with their list
        heroes.ReturnToOpener(FormatText("%s已进入塔内修炼，%d小时后可出塔。",
                                         yl::HeroName(game.GlobalUserItem.szCurList, hero_id),
                                         steps * LingLong::hoursOfStep));
    };
    const auto refresh = [this, hasEntered] {
        Request<s2c_exquisite_my_info>(c2s_exquisite_my_info{}, wait, hasEntered);
    };
    Request(c2s_exquisite_practice{.pos = Pos, .hero_id = hero_id, .time = steps}, wait,
            {{ENUM::MESSAGECODE::practiceSuccess, refresh}});
}
