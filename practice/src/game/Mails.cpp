#include "client/src/plaza/rules/yl/Calendar.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

#include <algorithm>

namespace practice {

namespace {

// Claiming all mails at once waits for an answer to each, so what can't be done again isn't refused.
void operateMail(Player& player, const c2s_operate_mail& request)
{
    std::vector<Mail>& mails = player.own.mails;
    const auto mail = std::ranges::find_if(mails, [&request](const Mail& mail) {
        return mail.entry.mail_id == request.mail_id && mail.entry.is_global == request.is_global;
    });
    s2c_update_mail update{request.is_global, request.mail_id, s2c_mail_list::Deleted};
    if (mail == mails.end())
        return player.send(update);

    std::int32_t& state = mail->entry.state;
    if (request.type == c2s_operate_mail::Read) {
        state = std::max<std::int32_t>(state, s2c_mail_list::Read);
        return player.send(s2c_mail_detail{request.is_global, request.mail_id, state, mail->message, mail->reward});
    }
    if (request.type != c2s_operate_mail::Delete && state < s2c_mail_list::Taken) {
        for (const ItemAmount& attachment : mail->reward)
            player.gain(attachment.item_id, attachment.num);
        state = s2c_mail_list::Taken;
    }
    if (request.type == c2s_operate_mail::Take)
        update.state = state;
    else
        mails.erase(mail);
    player.send(update);
}

void deliverMail(Player& player)
{
    const std::int64_t days = yl::getCurDayID(player.time()) - player.own.firstDay;
    if (const MailRow* mail = player.tables.prop_mail_register.find(static_cast<std::int32_t>(days)))
        addMail(player.own, player.now(), *mail);
}

} // namespace

void sendMails(Player& player)
{
    std::erase_if(player.own.mails, [&player](const Mail& mail) {
        return mail.entry.end_time != s2c_mail_list::never && mail.entry.end_time <= player.now();
    });
    std::vector<s2c_mail_list> list;
    for (const Mail& mail : player.own.mails)
        list.push_back(mail.entry);
    if (list.empty())
        list.push_back({.is_global = s2c_mail_list::noMails});
    player.send(list);
}

void answerMails(Requests& requests)
{
    requests.eachDay(deliverMail);
    requests.on(operateMail);
}

} // namespace practice
