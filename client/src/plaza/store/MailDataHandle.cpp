#include "client/src/plaza/store/MailDataHandle.h"

#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HomelandLogs.h"
#include "client/src/plaza/store/Reward.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <functional>

MailDataHandle::MailDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_mail_list>([this, &pushes = store.Pushes](const Received<s2c_mail_list>& rows) {
        constexpr std::size_t fewMails = 3;
        const std::size_t unread = UnReadMailItems.size();
        onHandleMailData(rows);
        if (!pushes.IsAwaitingLogin() && UnReadMailItems.size() < unread + fewMails)
            game.NetMgr.send(c2s_get_my_dongtian{});
    });
    store.Pushes.Keep<s2c_mail_detail>([this](const s2c_mail_detail& detail) { onUpdateMail(detail); });
    store.Pushes.Keep<s2c_update_mail>([this](const s2c_update_mail& update) { onUpdateMail(update); });
}

void MailDataHandle::OnInitData()
{
    UnReadMailItems.clear();
    ReadMailItems.clear();
}

void MailDataHandle::onHandleMailData(std::span<const s2c_mail_list> rows)
{
    if (rows.size() == 1 && rows.front().is_global == s2c_mail_list::noMails) {
        OnInitData();
        return;
    }
    for (const s2c_mail_list& row : rows) {
        if (row.state < s2c_mail_list::Unread || row.state > s2c_mail_list::Taken)
            continue;
        std::vector<MailRecord>& list = row.state == s2c_mail_list::Unread ? UnReadMailItems : ReadMailItems;
        const auto known = std::ranges::find(list, MailId{row.is_global, row.mail_id}, &MailRecord::id);
        describe(known == list.end() ? list.emplace_back() : *known, row);
    }
    std::ranges::stable_sort(UnReadMailItems, std::greater(), &MailRecord::StartTime);
    std::ranges::stable_sort(ReadMailItems, std::greater(), &MailRecord::StartTime);
}

// The text of a mail and what is attached stay: he may be reading it.
void MailDataHandle::describe(MailRecord& mail, const s2c_mail_list& row) const
{
    constexpr double day = 86400;
    const double daysLeft = std::floor(static_cast<double>(row.end_time - game.DataCoreHandle.time().now) / day);
    mail.id = {row.is_global, row.mail_id};
    mail.state = row.state;
    mail.StartTime = row.start_time;
    mail.title = row.title;
    mail.description = row.end_time == s2c_mail_list::never ? FormatText("%s，有效期：永久", row.title)
                                                            : FormatText("%s，有效期：%d天", row.title, daysLeft);
}

// What has happened to a worker in another player's mine comes as a log, and is told in words.
std::string MailDataHandle::textOf(const std::string& message) const
{
    constexpr std::string_view logMark = "00";
    if (!message.starts_with(logMark))
        return message;
    auto life = records::fromJson<SlaveLifeLog>(message.substr(logMark.size()));
    if (!life || !life->log)
        return message;
    std::ranges::stable_sort(*life->log, {}, &SlaveLifeRow::timestamp);
    return fmt::format("{}", fmt::join(LoadVeinLifeConfig(game, *life), ""));
}

void MailDataHandle::onUpdateMail(const s2c_mail_detail& detail)
{
    if (MailRecord* mail = setState({detail.is_global, detail.mail_id}, detail.state)) {
        mail->message = textOf(detail.message);
        mail->reward = detail.reward;
        mail->RewardString.clear();
        for (const ItemAmount& attachment : detail.reward)
            mail->RewardString += GetRewardInfoByID(game, attachment.item_id, attachment.num) + "，";
    }
}

void MailDataHandle::onUpdateMail(const s2c_update_mail& update)
{
    setState({update.is_global, update.mail_id}, update.state);
}

MailRecord* MailDataHandle::setState(const MailId& id, std::int32_t state)
{
    const auto opened = std::ranges::find(UnReadMailItems, id, &MailRecord::id);
    if (opened != UnReadMailItems.end() && state != s2c_mail_list::Unread) {
        ReadMailItems.push_back(std::move(*opened)); // the last of them, until the list comes anew
        UnReadMailItems.erase(opened);
    }
    const auto mail = std::ranges::find(ReadMailItems, id, &MailRecord::id);
    if (mail == ReadMailItems.end())
        return nullptr;
    if (state >= s2c_mail_list::Deleted) {
        ReadMailItems.erase(mail);
        return nullptr;
    }
    mail->state = state;
    return &*mail;
}

const MailRecord* MailDataHandle::onGetMailByID(const MailId& id) const
{
    for (const std::vector<MailRecord>* list : {&UnReadMailItems, &ReadMailItems}) {
        if (const auto mail = std::ranges::find(*list, id, &MailRecord::id); mail != list->end())
            return &*mail;
    }
    return nullptr;
}
