#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// The three ranks of a hero: his realm, his stars, and his quality, which rises once all parts of his body are freed.
// When he has reached the end of all, his souls can be trained.
class YingjieCultureLayer final : public YingjieViewBase {
public:
    // A reminder opens it on the rank that can rise.
    enum class Rank { Realm, Stars };

    YingjieCultureLayer(Game& game, std::int32_t YingjieId, Rank first = Rank::Realm)
        : YingjieViewBase(game, YingjieId), first(first)
    {
    }

    void onEnter() override;

private:
    void TouchUpQuality();

    const Rank first;
};
