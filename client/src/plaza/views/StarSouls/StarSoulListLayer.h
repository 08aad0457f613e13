#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/StarSoulExchangeDataHandle.h"

#include <vector>

// The star souls that the player wants each day, or his shelf with those that he gives. He adds kinds, changes how many
// of one, and takes them out.
class StarSoulListLayer final : public PlazaViewBase {
public:
    // What the two lists have of their own.
    struct Kind {
        std::int32_t type; // of c2s_set_switch_starsoul
        StarSouls StarSoulExchangeData::*souls;
        std::string (*row)(Game& game, std::int32_t item_id, std::int32_t num);
        const char* (*refuse)(const Game& game);                // to add one more, and why; null if he may
        std::vector<std::int32_t> (*offered)(const Game& game); // to be added
        std::int64_t (*most)(const Game& game, std::int32_t item_id);
        bool choosesOne; // he is asked how many also where it can only be one
        int Num_H;
        int columns; // of the kinds to add
    };
    static const Kind wanted, shelf;

    StarSoulListLayer(Game& game, const Kind& kind) : PlazaViewBase(game), kind(kind) {}

    void onEnter() override;

private:
    void ShowList(BindOptions options);
    void ShowOperations(std::int32_t item_id);
    void TouchAdd();
    void AskNum(std::int32_t item_id, const char* done);
    void Set(std::int32_t item_id, std::int32_t num, const char* done);
    void Renew(std::int32_t item_id);

    const StarSouls& Souls() const;

    const Kind& kind;
};
