#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/rules/SectRules.h"

// What a member does for his sect: he gives once a day, and builds its halls.
class XianMenDevotLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    struct Donation;
    static const Donation donations[];

    void ShowLayer(Speak IsSpeak);
    void TouchDonation(const Donation& donation);
    std::string Gains(const Donation& donation) const;
    void ShowHalls(std::span<const SectHall> halls);
    void TouchHall(const SectHall& hall);
    void Build(const SectHall& hall, std::int32_t num);
};
