#include "client/src/plaza/store/BagDataHandle.h"

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/RefreshRecord.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace {

using ENUM::BAGTYPE::CARDSTYPE;
using ENUM::BAGTYPE::GOODSTYPE;
using ENUM::BAGTYPE::HOMELANDTYPE;
using ENUM::BAGTYPE::HOMELANDTYPE1;

// By kind.
constexpr std::array lists{&BagDataHandle::GoodsItemsList, &BagDataHandle::MaterialItems, &BagDataHandle::CardsItems,
                           &BagDataHandle::SoulStartItems, &BagDataHandle::HomeLandItems, &BagDataHandle::GoldItems};

void putInto(std::vector<BagItemRecord>& list, const BagItemRecord& record, bool belongs)
{
    const auto known = std::ranges::find(list, record.ID, &BagItemRecord::ID);
    if (known != list.end() && belongs)
        *known = record;
    else if (known != list.end())
        list.erase(known);
    else if (belongs)
        list.push_back(record);
}

// What an item of this kind can do, whatever its effects say.
void setUse(BagItemRecord& record, std::int32_t type)
{
    if (type < GOODSTYPE || type > HOMELANDTYPE1) {
        record.IsGoods = record.Effect.has_value();
        record.IsCards = record.MyYingJieID.has_value();
        return;
    }
    const bool isHomelandGift = type == HOMELANDTYPE && record.ID >= 2061 && record.ID <= 2066;
    record.IsGoods = type == GOODSTYPE || isHomelandGift;
    record.IsCards = type == CARDSTYPE;
}

} // namespace

BagDataHandle::BagDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_role_bags>([this](const Received<s2c_role_bags>& rows) {
        for (const s2c_role_bags& row : rows) {
            if (const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(row.id))
                File(*item, row.num);
        }
    });
}

void BagDataHandle::OnInitData()
{
    for (const auto list : lists)
        (this->*list).clear();
    NegativePropItems.clear();
}

void BagDataHandle::Refresh(const ItemChange& change)
{
    const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(change.item_id);
    if (!item) {
        game.platform.reportCrash(fmt::format("cat not GetItemByID {}", change.item_id));
        return;
    }
    File(*item, change.num);
}

const BagItemRecord* BagDataHandle::GetBagItemByID(std::int32_t item_id) const
{
    for (const auto list : lists) {
        if (const BagItemRecord* record = yl::TableFindByID(this->*list, item_id))
            return record;
    }
    return nullptr;
}

std::int64_t BagDataHandle::NumOf(std::int32_t item_id) const
{
    const BagItemRecord* record = GetBagItemByID(item_id);
    return record ? record->Num : 0;
}

BagDataHandle::Counts BagDataHandle::CountAll() const
{
    Counts counts;
    for (const auto list : lists) {
        for (const BagItemRecord& item : this->*list)
            counts.emplace(item.ID, item.Num);
    }
    return counts;
}

std::vector<RewardEntry> BagDataHandle::GainedSince(const Counts& before) const
{
    std::vector<RewardEntry> gained;
    for (const auto& [id, num] : CountAll()) {
        const std::int64_t* old = prop_data::find(before, id);
        if (const std::int64_t more = num - (old ? *old : 0); more > 0)
            gained.push_back({id, more});
    }
    return gained;
}

void BagDataHandle::File(const prop_data::ItemRow& item, std::int64_t num)
{
    const BagItemRecord record = makeRecord(item, num);
    putInto(NegativePropItems, record, num < 0);
    if (item.type >= GOODSTYPE && item.type <= HOMELANDTYPE1)
        putInto(this->*lists[static_cast<std::size_t>(item.type)], record, num > 0);
}

BagItemRecord BagDataHandle::makeRecord(const prop_data::ItemRow& item, std::int64_t num) const
{
    BagItemRecord record{
        .Name = item.name,
        .ID = item.id,
        .Num = num,
        .SellAndGet = item.price,
        .MiaoShu = item.description,
        .Quantifier = item.quantifier,
        .JingJie = item.level,
    };
    for (std::size_t index = 0; index < std::min(item.effect.size(), item.value.size()); ++index)
        addEffect(record, item.effect[index], item.value[index]);
    setUse(record, item.type);
    return record;
}

void BagDataHandle::addEffect(BagItemRecord& record, std::int32_t effect, std::int32_t parameter) const
{
    using namespace ENUM::OPEARTTYPE;
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const prop_data::ItemEffectTable& effects = *tables.prop_item_effect;
    const auto addProduct = [&](std::int32_t id, std::int32_t cost) {
        const prop_data::ItemRow* item = tables.prop_item.find(id);
        if (item)
            record.HeChengItems.push_back(
                {.Name = item->name, .ID = id, .Quantifier = item->quantifier, .NeedNum = cost});
        return item != nullptr;
    };

    switch (effect) {
    case ADDHEROEXP:
    case ADDUSEREXP:
    case ADDTILI:
    case BOX:
    case GIFTBAG:
        record.Effect = effect;
        break;
    case CALLHERO:
        record.MyYingJieID = parameter;
        break;
    case CHANGE:
        if (const auto* row = prop_data::find(effects.change, parameter)) {
            for (const std::int32_t id : row->target) {
                if (const prop_data::ItemRow* item = tables.prop_item.find(id))
                    record.ChangeEnd.push_back({item->name, id});
            }
        }
        break;
    case DECOMPOSE:
        if (const auto* row = prop_data::find(effects.decompose, parameter)) {
            for (std::size_t index = 0; index < std::min(row->product.size(), row->num.size()); ++index) {
                const std::int32_t id = row->product[index];
                const prop_data::ItemRow* item = tables.prop_item.find(id);
                const std::string name(item ? item->name : yl::GetExtraGoodNameById(id));
                if (!name.empty())
                    record.CanResolve.push_back({name, id, row->num[index]});
            }
        }
        break;
    case COMPOSE:
        if (const auto* row = prop_data::find(effects.compose, parameter))
            addProduct(row->product, row->cost);
        break;
    case COMPOSEMORE1:
        if (const auto* rows = prop_data::find(effects.composeMore1, parameter)) {
            record.NewType = COMPOSEMORE1;
            for (const prop_data::ComposeRow& row : *rows)
                addProduct(row.product, row.cost);
        }
        break;
    case COMPOSEMORE:
        if (const auto* ladder = prop_data::find(effects.composeMore, parameter)) {
            for (const auto& [place, step] : *ladder) {
                if (step.level < record.JingJie || !addProduct(step.item_id, step.cost))
                    continue;
                record.HeChengItems.back().JingJie = step.level;
                record.HeChengItems.back().CombineFlag = step.combine;
                if (!step.combine)
                    break;
            }
        }
        break;
    default:
        break;
    }
}
