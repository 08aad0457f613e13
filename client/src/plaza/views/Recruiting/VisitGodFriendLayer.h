#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The player stands before an immortal. He may win more of his goodwill, and then asks him to come along.
class VisitGodFriendLayer final : public PlazaViewBase {
public:
    // Whom he visits, by his card, and the goodwill that the immortal has for him.
    VisitGodFriendLayer(Game& game, std::int32_t card_id, std::int32_t haogan)
        : PlazaViewBase(game), card_id(card_id), haogan(haogan)
    {
    }

    void onEnter() override;

private:
    void ShowLayer();
    void TouchIncrease(bool& isChosen);
    void TouchHire();
    void TouchHireForCertain();
    void Hire(std::int32_t type, std::string_view wait);
    void TellOutcome(std::int32_t result);
    void TellAndReturn(const std::vector<std::string>& sounds, const std::string& text);

    std::string arrivalSound() const;

    const std::int32_t card_id;
    const std::int32_t haogan;
    bool increaseGoodFeelByQiYun = false;
    bool increaseGoodFeelByXS = false;
};
