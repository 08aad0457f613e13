#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/MailDataHandle.h"

// The mailbox: the way to the mails that the player has not read and to those that he has, and what he can do with all
// of them at once.
class SystemEmailLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

protected:
    void reachEnd(int cell) override { ViewBase::reachEnd(cell); } // by its cue alone

private:
    void TouchClaimAll();
    void TouchDeleteAll();
    // Asks for all of them at once. `success` tells what has come of those mails that were not refused.
    void OperateAll(const std::vector<MailId>& mails, c2s_operate_mail::Operation operation, std::string_view wait,
                    std::function<std::string(const std::vector<MailId>&)> success);
    std::string TextOfRewards(const std::vector<MailId>& mails) const;
};
