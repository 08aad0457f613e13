#pragma once

#include "client/src/network/messages/Runes.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/views/Runes/FuWenViewBase.h"

// How a rune is strengthened once a failure can cost it levels: with items that keep it from falling or without, and
// with one of its bonuses kept out or with all of them. The screen closes with the choice.
class FuWenBanLayer final : public FuWenViewBase {
public:
    using Choice = std::function<void(const c2s_rune_strengthen& step)>;

    FuWenBanLayer(Game& game, std::int32_t rune_id, const FangShiData::Stone& stone, Choice choose)
        : FuWenViewBase(game), rune_id(rune_id), stone(stone), choose(std::move(choose))
    {
    }

    void onEnter() override;

private:
    const RuneRecord& Rune() const;
    void ShowEssences();
    void ShowProtections(Speak IsSpeak);
    void TouchProtected();
    void TouchUnprotected();
    void ShowBans();
    void ShowBanList(std::int32_t banType);
    // `step` is told without the rune and the stone.
    void Ask(c2s_rune_strengthen step, const std::string& banned = {});

    const std::int32_t rune_id;
    const FangShiData::Stone& stone;
    const Choice choose;
};

std::string StrengthenQuestion(const FangShiData::Stone& stone, std::int32_t level);

// At this level a rune needs essences, and the player has too few.
bool IsShortOfEssence(const Game& game, const RuneRecord& rune);
