#pragma once

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/PlazaViewBase.h"

struct BagItemRecord;
struct ItemMaking;

// All that the player can do with one of his items. Once it is done he is back in the list, and hears what has come of
// it.
class GoodsOperationLayer final : public PlazaViewBase {
public:
    GoodsOperationLayer(Game& game, std::int32_t item_id) : PlazaViewBase(game), item_id(item_id) {}

    void onEnter() override;

private:
    struct Transformation;
    static const Transformation transformations[];

    const BagItemRecord* Item() const; // null when he has none left
    Menu Operations();

    void TouchUse();
    void Use(std::int32_t effect, std::int32_t num);
    void ChooseHero(std::int32_t num);
    void Feed(std::int32_t hero_id, std::int32_t num);
    void TouchSummon();
    void TouchTransform(const Transformation& transformation);
    void AskToMake(const ItemMaking& making, const Transformation& transformation);
    void TouchSell();
    void TouchDecomposeAll();

    // `done` is called once the server has agreed.
    template <class Reply, class Message, class Done>
    void Ask(const Message& operation, std::string_view wait, Done done);
    void Operate(const c2s_use_item& operation, std::string_view wait);
    void Compose(const c2s_use_item& operation, std::string_view wait);
    void Finish(const std::string& result);
    void Welcome(std::int32_t hero_id);

    const std::int32_t item_id;
    std::optional<std::vector<ItemAmount>> found; // in the chest that he has just opened
};
