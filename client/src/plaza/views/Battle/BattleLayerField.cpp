#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/PopWait.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"
#include "platform/Platform.h"

namespace {

constexpr int fighters = 6; // of a side

} // namespace

// The side in the lower half stands face to face with the other one.
void BattleLayer::ShowLayer()
{
    const auto entries = [this] {
        BattleSides::Side& behind = inFront == &sides.mine ? sides.enemy : sides.mine;
        Menu field;
        const auto add = [this, &field](const BattleSides::Side& side, std::size_t position) {
            const auto number = static_cast<std::int64_t>(field.size()) + 1;
            field.push_back({.name = sides.Describe(side, position), .callback = {}, .key = number});
        };
        for (std::size_t position = fighters; position-- > 0;)
            add(behind, position);
        field.resize(field.size() + 3); // the row between them is empty
        for (std::size_t position = 0; position < fighters; ++position)
            add(*inFront, position);
        return field;
    };
    ShowMenu({.Num_W = 3, .Num_H = 5, .Is_Speek = Speak::Silent, .IsSetItem = fighters + 1}, entries);
}

int BattleLayer::Position() const
{
    return (GetItemSelByID()->id - 1) % fighters + 1;
}

// Wherever a finger has explored the field, the player is back in the lower half with the next step.
void BattleLayer::ReturnToFront()
{
    RenewMenu();
    ViewBase::SetItemSel(GetItemSelByID(fighters + Position()), Speak::Silent);
}

void BattleLayer::ShowInFront(BattleSides::Side& side, std::string_view name, const char* sound)
{
    if (inFront == &side)
        return game.SoundEngine.SoundSlidedBorder();
    inFront = &side;
    game.SoundEngine.playEffect(sound);
    ReturnToFront();
    const std::string& fighter = GetItemSelByID()->name;
    if (game.Teacher.isObeyed())
        return game.SpeecherEngine.speak(FormatText("%s：%s", name, fighter));
    game.SpeecherEngine.speak(name);
    game.SpeecherEngine.speak_append(fighter);
}

void BattleLayer::Slide(int step, double focusX, double focusY)
{
    const int next = Position() + step;
    if (next < 1 || next > fighters) {
        game.SoundEngine.SoundSlidedBorder();
        SetItemSel(GetItemSelByID(fighters + Position()));
    } else if (step < 0) {
        PlazaViewBase::OnSlidedLeft(focusX, focusY, 1);
    } else {
        PlazaViewBase::OnSlidedRight(focusX, focusY, 1);
    }
    if (FighterToRelease())
        game.SoundEngine.playEffect("sound/operation/BattleField/CanReleaseFaBao.ogg");
}

void BattleLayer::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    if (fingers == 1)
        Slide(-1, focusX, focusY);
}

void BattleLayer::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (fingers == 1)
        Slide(1, focusX, focusY);
    else if (fingers == 2)
        AskToSkip();
}

void BattleLayer::OnSlidedUp(double, double, int fingers)
{
    if (fingers == 2)
        ShowInFront(sides.enemy, "敌方", "sound/Battle/DoubleUp.ogg");
}

void BattleLayer::OnSlidedDown(double, double, int fingers)
{
    if (fingers == 2)
        ShowInFront(sides.mine, "我方", "sound/Battle/DoubleDown.ogg");
    else if (quietSince && game.platform.clock().steady() - *quietSince > std::chrono::seconds(PopWait::longest))
        Leave();
    else
        game.SoundEngine.SoundSlidedBorder(); // nobody leaves a battle
}

void BattleLayer::OnSignleClick(double, double, int fingers)
{
    if (fingers == 1 && !report.lines.empty())
        showToast(game, report.lines.back());
}

void BattleLayer::OnDoubleClick(double, double, int)
{
    BattleFighter* fighter = FighterToRelease();
    if (!kind.isCampaign)
        game.SoundEngine.SoundDoubleClick();
    if (!fighter && game.Teacher.isObeyed())
        return game.Teacher.OnErrorOperat();
    if (!fighter)
        return;
    game.SoundEngine.SoundDoubleClick();
    fighter->canReleaseFaBao = false;
    game.NetMgr.send(c2s_battle_info{.type = c2s_battle_info::ReleaseFaBao, .pos = fighter->brole_id});
}

bool BattleLayer::isFirst() const
{
    constexpr int firstBattle = 3;
    return kind.isCampaign && game.GuideHandle.GuideId == firstBattle;
}

bool BattleLayer::KnowsWeapons() const
{
    constexpr int weaponsTaught = 17;
    return game.GuideHandle.GuideId >= weaponsTaught;
}

bool BattleLayer::HearsWeapons() const
{
    return kind.weapons != BattleKind::NoWeapons && (!kind.isCampaign || KnowsWeapons() || isLesson());
}

BattleFighter* BattleLayer::FighterToRelease()
{
    const bool isInFront = GetItemSelByID()->id > fighters;
    const bool isMine = isInFront == (inFront == &sides.mine);
    const bool isManual = game.GlobalUserItem.BattleAutoStatus == 0 || isLesson(); // which waits for him
    if (!isMine || !isManual || !HearsWeapons() || kind.weapons == BattleKind::OnlyHeard)
        return nullptr;
    const int position = isInFront ? Position() : fighters + 1 - Position(); // the other half is mirrored
    BattleFighter& fighter = sides.mine[static_cast<std::size_t>(position - 1)];
    return fighter.canReleaseFaBao ? &fighter : nullptr;
}

void BattleLayer::OnSignleLongPressed(double, double, int)
{
    if ((!KnowsWeapons() && !game.Teacher.isObeyed()) || kind.isRecord)
        return game.SoundEngine.SoundSlidedBorder(); // he decides nothing here yet
    game.NetMgr.send(
        c2s_battle_info{.type = c2s_battle_info::AutoBattle, .pos = game.GlobalUserItem.BattleAutoStatus == 0 ? 1 : 0});
}

void BattleLayer::onAutoBattleChanged()
{
    game.SoundEngine.playEffect(game.GlobalUserItem.BattleAutoStatus == 0 ? "sound/operation/BattleField/Manual.ogg"
                                                                          : "sound/operation/BattleField/Auto.ogg");
    if (game.Teacher.isObeyed())
        game.Teacher.OnNextStep();
}
