#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/MailDataHandle.h"

// The mails of one list. Behind the entry of a mail the player finds its text and what is attached, and deletes it.
class MailPagesLayer final : public PlazaViewBase {
public:
    using List = std::vector<MailRecord> MailDataHandle::*;
    MailPagesLayer(Game& game, List which) : PlazaViewBase(game), which(which) {}

    void onEnter() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void TouchViewMail(const MailId& id);
    Menu MailDetail(const MailId& id);
    void TouchTiQuReward(const MailId& id, const std::string& success);
    void TouchDelete(const MailId& id, std::int32_t operation, std::string_view wait, const std::string& success);

    const std::vector<MailRecord>& Mails() const;

    const List which;
};
