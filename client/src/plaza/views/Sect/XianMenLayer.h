#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct SectLogEntry;

// The player's sect, and all that he can do there by his rank. Who has none founds one, or looks for one to join.
class XianMenLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    Menu DoorsOfSects();
    Menu DoorsOfMember();

    void ShowCreation();
    void TouchCreate();
    void TouchFind();
    void TouchDetail();
    void TouchMembers();
    void ShowManagement();
    void TouchApplicants();
    void TouchLog();
    void ShowLog(std::vector<SectLogEntry> log);
    void TouchQuit();
    void TouchDissolve();

    std::string newName; // of the sect that he is about to found
};
