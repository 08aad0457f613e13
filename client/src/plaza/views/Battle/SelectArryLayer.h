#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/views/Heroes/HeroEntries.h"

class SelectArryLayer;

// What a line-up is made of, and how it is kept. Most are of the player's own heroes.
struct LineUp {
    FormationRecord heroes;                                                           // as they stand now
    std::function<void(SelectArryLayer& editor, const FormationRecord& heroes)> save; // ends with TellSaved
    HeroSource source = ownHeroes;
    bool canExchange = true; // else a hero has to leave his position before another one takes it
};

// Six positions for five heroes. What the player changes here holds once he has saved it.
class SelectArryLayer final : public PlazaViewBase {
public:
    SelectArryLayer(Game& game, LineUp lineUp);
    SelectArryLayer(Game& game, std::int32_t ArrayType); // for one kind of battle (ENUM.ARRAYTYPE)

    void onEnter() override;
    bool TellSaved(); // closes it

private:
    void AddKnown(const FormationRecord& heroes);
    bool IsFull() const;
    bool IsPlaced(std::int64_t hero) const;
    std::string PositionText(std::size_t position) const;
    void TouchPosition(std::size_t position);
    void TouchChoose(std::size_t position);
    void Place(std::size_t position, std::int64_t hero);
    void TouchSave();

    const LineUp lineUp;
    std::optional<std::int32_t> untold; // the kind of battle, if the server has yet to tell how it stands
    FormationRecord _CurList{};
};
