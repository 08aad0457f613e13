#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <string>

struct CheckInDay;
struct CheckInRecord;

// The monthly check-in: sign today, sign a missed day for immortal stones, claim the rewards for many signed days.
class CheckInLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onExit() override;

private:
    enum class Asked { Nothing, Today, MissedDay, Reward };

    void ShowLayer(Speak IsSpeak = Speak::Now);
    void TouchCheckIn();

    void TouchFillCheck(Speak IsSpeak = Speak::Now);
    void TouchAskFillCheck(std::int32_t day);

    void TouchLeiJiCheck(Speak IsSpeak = Speak::Now);
    void TouchLeiJiReward();

    void OnCheckState();
    std::string successOf(Asked request) const;

    const CheckInRecord& Month() const;
    const CheckInDay& Today() const;

    Asked asked = Asked::Nothing;
    std::int32_t DayId = 0; // the missed day that was asked for
    std::function<void()> redraw;
};
