/*
 * Offers what the present state of a plot allows and sends the player's choice to the server.
 * Cares, work and harvests go through TouchOperation and Operate; planting, hiring, capturing and
 * clearing all go through PlantEvent. Either way the returned plot is stored first, then
 * FarmResult words the reply and Tell plays and shows it. The result decides whether the view
 * closes. A capture may instead lead to a battle, which takes the place of this view.
 */
#include "client/src/plaza/views/Homeland/FarmOprtLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/PlayInTurn.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/common/FillTemplate.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/plaza/views/Bag/BagModes.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"
#include "client/src/plaza/views/Friends/FriendLists.h"
#include "client/src/plaza/views/Homeland/FarmResult.h"
#include "client/src/plaza/views/Homeland/HomelandEventLayer.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"

using namespace FarmOperation;

namespace {

constexpr std::string_view refreshing = "正在刷新数据，请稍后...";

} // namespace

void FarmOprtLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_W = 3, .Num_H = 7}, [this] { return Entries(); });
}

Menu FarmOprtLayer::Entries()
{
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(place.farmType);
    const HomelandPlot* plot = game.DataCoreHandle.HomelandItems.Land(place).Plot(FarmIndex);
    const bool isMine = place.farmType == FarmType::Mine;
    // On somebody else's land an empty plot offers nothing; on his own he can fill it.
    if (!plot)
        return place.IsOther() ? Menu{} : FreeEntries();
    // A mine shows that it is ready by a special role_id, a field by its state. Harvesting is then
    // the only entry, so neither cares nor clearing are offered until the yield has been taken.
    if (isMine ? plot->role_id == HomelandPlot::workDone : plot->state == HomelandPlot::ripe)
        return {Operation(place.IsOther() ? texts.status3_operating2 : texts.status3_operating1, Harvest)};

    Menu menu;
    isMine ? AddWork(menu, *plot) : AddCares(menu, *plot);
    // In a mine only a hired worker can be dismissed, while on other land of his own the player
    // may clear whatever grows.
    if (!place.IsOther() && (!isMine || plot->role_id == HomelandPlot::hired)) {
        // Indexed by farmType - 1, so the types must run from 1 to 3 in this order: type 3 takes
        // the last name.
        static constexpr const char* names[] = {"铲除作物", "清空灵兽", "解雇童工"};
        const std::string name = names[place.farmType - 1];
        menu.push_back({name, [this, name] {
                            // Clearing is sent as a planting with the id 0, which TellPlanting
                            // also recognises.
                            constexpr std::int32_t nothing = 0;
                            AskToConfirm(*this, "确定" + name, [this] { PlantEvent(nothing); });
                        }});
    }
    return menu;
}

Menu FarmOprtLayer::FreeEntries()
{
    const prop_data::FarmTable& tables = *game.GlobalUserItem.szCurList.prop_farm;
    const std::string& plant = tables.Land(place.farmType).status1_operating1;
    if (place.farmType != FarmType::Mine)
        return {{plant, [this] { TouchPlant(); }}};
    const auto hire = [this, question = tables.mine.prop.status1_operating2_ask] {
        // The marker for a hired worker goes where a friend's role_id or a seed would otherwise
        // go.
        AskToConfirm(*this, question, [this] { PlantEvent(HomelandPlot::hired); });
    };
    return {{plant, [this] { TouchCapture(); }}, {tables.mine.prop.status1_operating2, hire}};
}

void FarmOprtLayer::AddCares(Menu& menu, const HomelandPlot& plot)
{
    constexpr std::int32_t most = 21; // of each kind, whatever number the server names
    const prop_data::FarmTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Growing(place.farmType);
    // The order must be that of plot.disaster, because one index serves both: weeds, insects, then
    // drought.
    const std::pair<const std::string&, std::int32_t> cures[] = {
        {texts.status2_operating1, Weed}, {texts.status2_operating2, CatchInsects}, {texts.status2_operating3, Water}};
    // Each single trouble gets its own entry. With counts of 2, 0 and 1 the menu has two entries
    // for weeding and one for watering; a count of 30 is cut to 21. Visitors may cure these too.
    for (std::size_t trouble = 0; trouble < std::size(cures); ++trouble)
        for (std::int32_t each = 0; each < std::min(plot.disaster.at(trouble), most); ++each)
            menu.push_back(Operation(cures[trouble].first, cures[trouble].second));
    // Only the owner may fertilize, and that depends on fertilize_time still being 0. A visitor
    // gets the two pranks and the way home instead.
    if (!place.IsOther()) {
        menu.push_back(When(plot.fertilize_time == 0, Operation(texts.status2_operating4, Fertilize)));
        return;
    }
    menu.push_back(Operation(texts.status2_operating5, PlantWeeds));
    menu.push_back(Operation(texts.status2_operating6, ReleaseInsects));
    menu.push_back({"返回自己的家园", [this] { ReturnHome(*this); }});
}

void FarmOprtLayer::AddWork(Menu& menu, const HomelandPlot& plot)
{
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(place.farmType);
    // Without a positive role_id there is nobody to treat, so no work is added.
    if (plot.role_id <= 0)
        return;
    // Tea, Urge and Joke share one waiting time, whereas Adjust depends on plot.adjusted alone.
    const bool isDue = plot.IsWorkerDue(game.DataCoreHandle.time().now);
    menu.push_back(When(isDue, Operation(texts.status2_operating1, Tea)));
    menu.push_back(When(isDue, Operation(texts.status2_operating2, Urge)));
    menu.push_back(When(isDue, Operation(texts.status2_operating3, Joke)));
    menu.push_back(When(plot.adjusted == 0, Operation(texts.status2_operating4, Adjust)));
}

MenuEntry FarmOprtLayer::Operation(const std::string& name, std::int32_t type)
{
    // The name is only what the player hears; the type is what is sent, and its meaning depends on
    // the kind of land, as Tea and Weed are both 0.
    return {name, [this, type] { TouchOperation(type); }};
}

void FarmOprtLayer::TouchOperation(std::int32_t type)
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const prop_data::LandTexts& texts = tables.prop_farm->Land(place.farmType);
    const bool isMine = place.farmType == FarmType::Mine;
    const bool isAsked = type == (isMine ? Adjust : Fertilize);
    // The item's place in the table is counted from Adjust in a mine: Adjust gives 3 - 3 = 0, and
    // Tea gives 0 - 3 = -3. Elsewhere the type itself is used, so Fertilize stays 2.
    const std::int32_t item = // the mine lists only that of the last operation
        tables.prop_farm_effect->CareItemOf(place.farmType, isMine ? type - Adjust : type);
    // An item of 0 means that nothing is needed from the bag. The test of isAsked has to come
    // before that of PlantWeeds, because Adjust and PlantWeeds are both 3 and a mine would
    // otherwise get the wrong words.
    if (item && !game.DataCoreHandle.Bag.GetBagItemByID(item))
        showToast(game, isAsked              ? texts.status2_operating4_failure
                        : type == PlantWeeds ? texts.status2_operating1_failure
                                             : texts.status2_operating2_failure);
    else if (isAsked)
        AskToConfirm(*this, texts.status2_operating4_ask, [this, type] { Operate(type); });
    else
        Operate(type);
}

void FarmOprtLayer::Operate(std::int32_t type)
{
    HomelandDataHandle& homelands = game.DataCoreHandle.HomelandItems;
    // The request names the owner of the land, so the same one serves at home and on a visit.
    const c2s_homeland_operate request{.type = type,
                                       .field_id = FarmIndex,
                                       .role_id = homelands.Of(place).ID,
                                       .farmType = place.farmType,
                                       .param1 = -1};
    const auto tell = [this, &homelands, type](const s2c_homeland_operate_result& reply) {
        // Stays a default plot if the reply isn't kept, which outside a mine happens whenever the
        // result isn't 1.
        HomelandPlot plot;
        if (place.farmType == FarmType::Mine || reply.result == 1) // a mine may have changed all the same
            plot = homelands.KeepPlot(place, reply.field_id, reply.plant);
        // Counts the operation, not the amount: a param of 3 raises the tally by one, and a
        // missing param or 0 leaves it alone.
        if (place.farmType != FarmType::Mine && reply.result == 1 && reply.param.value_or(0) > 0)
            ++homelands.HomelandPiLao;
        // Comes last, since the text may describe the stored plot and telling it may close this
        // view.
        Tell(TellOperation(game, place, type, reply, plot));
    };
    Request<s2c_homeland_operate_result>(request, refreshing, tell);
}

void FarmOprtLayer::TouchPlant()
{
    const prop_data::FarmTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Growing(place.farmType);
    // The tier of this plot decides which seeds are offered. If there are none, he is told so and
    // no picker opens.
    const std::int32_t tier = game.DataCoreHandle.HomelandItems.Land(place).TierOf(FarmIndex);
    const std::vector<std::int32_t> seeds = SeedsFor(game, place.farmType, tier);
    if (seeds.empty())
        return showToast(game, texts.status1_operating1_failure);
    Open<GoodsItemsLayer>(
        ItemsToPlant(seeds, texts.select, [this](GoodsItemsLayer&, std::int32_t id) { PlantEvent(id); }));
}

// The id is a seed, a friend's role_id, the marker for a hired worker, or 0 to clear the plot. The
// reply is told with the same id, because TellPlanting chooses its words by it.
void FarmOprtLayer::PlantEvent(std::int32_t id)
{
    const auto tell = [this, id](const s2c_homeland_farm_plant_result& reply) {
        HomelandPlot plot;
        // An accepted planting brings the new plot, which is stored before it is told. Otherwise
        // the stored plot stays as it was.
        if (reply.isTaken())
            plot = game.DataCoreHandle.HomelandItems.KeepPlot(place, reply.field_id, reply.plant);
        Tell(TellPlanting(game, place, id, reply, plot));
    };
    Request<s2c_homeland_farm_plant_result>(
        c2s_homeland_farm_plant{.farmType = place.farmType, .field_id = FarmIndex, .plant_id = id}, refreshing, tell);
}

void FarmOprtLayer::Tell(const FarmResult& result)
{
    std::vector<std::string> sounds;
    std::ranges::transform(result.sounds, std::back_inserter(sounds), HomelandSound);
    // In a mine the sounds are voices, so they are played one after another and the text waits for
    // them. Elsewhere the sounds are started together and the text follows at once.
    if (place.farmType == FarmType::Mine) // in which the player speaks himself
        return PlayInTurn(
            *this, sounds, [this, result] { TellText(result); }, Abort::ByDoubleClick);
    for (const std::string& sound : sounds)
        game.SoundEngine.playEffect(sound);
    TellText(result);
}

void FarmOprtLayer::TellText(const FarmResult& result)
{
    // A finished result takes its text back to the view that opened this one. Otherwise this view
    // stays, with its menu, and shows the text itself.
    result.isOver ? ReturnToOpener(result.text) : showToast(game, result.text);
}

void FarmOprtLayer::TouchCapture()
{
    // Runs when the reply has come, so the picker opens on a fresh list of friends.
    const auto offer = [this] {
        const std::string& prompt = game.GlobalUserItem.szCurList.prop_farm->mine.prop.select;
        const auto choose = [this](PeopleLayer&, const FriendEntry& person) { AskToCapture(person); };
        Open<PeopleLayer>(FriendLists::HomelandPicker(game, prompt, choose));
    };
    Request<s2c_friend_vein_info>(c2s_get_friend_vein_info{}, "正在获取好友列表，请稍后...", offer);
}

// He may come at once, or let a battle decide.
void FarmOprtLayer::AskToCapture(const FriendEntry& person)
{
    const auto& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    const bool hasMaster = person.role_id_o > 0; // a list may not say whose worker he is
    const BattleOpening opening{.type = BattleType::Vein,
                                .EnemyName = person.nickname,
                                .MasterName = person.nickname_o.empty() ? "他" : person.nickname_o,
                                .hasMaster = hasMaster};
    // A friend who already works for somebody brings a different question, filled with the name of
    // that master rather than his own.
    const std::string question = FillTemplate(hasMaster ? texts.status1_operating1_ask2 : texts.status1_operating1_ask1,
                                              {{"nickname", hasMaster ? person.nickname_o : person.nickname}});
    AskToConfirm(*this, question, [this, opening, id = person.role_id] {
        // Listening has to begin before the request is sent, or a battle that starts straight away
        // could be missed.
        Hear<s2c_battle_start>([this, opening](const s2c_battle_start& start) { OpenBattle(opening, start); });
        PlantEvent(id);
    });
}

// In place of all that led to it. Back on the land, the player hears what has become of the plot.
void FarmOprtLayer::OpenBattle(const BattleOpening& opening, const s2c_battle_start& start)
{
    // The parent is fetched while this view still has one; after removeFromParent it could not be
    // reached from here.
    auto* land = dynamic_cast<PlazaViewBase*>(parent());
    // A battle that was pushed to the player isn't the one he asked for here, so it is left alone.
    if (isPushed(start) || !land)
        return;
    removeFromParent();
    // The callbacks capture land, not this view, which is gone by the time the battle closes. The
    // player's homeland is requested again first, so that TellEntry speaks of the plot as the
    // battle left it.
    WhenClosed(land->Open<BattleLayer>(opening, start), [land] {
        land->Request<s2c_homeland_my_info>(c2s_homeland_my_info{}, noWait, [land] { land->TellEntry(); });
    });
}
