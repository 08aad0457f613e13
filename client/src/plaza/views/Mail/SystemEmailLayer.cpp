#include "client/src/plaza/views/Mail/SystemEmailLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Mail/MailPagesLayer.h"

#include <fmt/format.h>

#include <algorithm>

void SystemEmailLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        const MailDataHandle& mails = game.DataCoreHandle.MailData;
        return Menu{
            {},
            {FormatText("未读邮件%s", mails.UnReadMailItems.size()),
             [this] { Open<MailPagesLayer>(&MailDataHandle::UnReadMailItems); }},
            {FormatText("已读邮件%s", mails.ReadMailItems.size()),
             [this] { Open<MailPagesLayer>(&MailDataHandle::ReadMailItems); }},
            {"一键提取物品", [this] { TouchClaimAll(); }},
            {"一键删除", [this] { TouchDeleteAll(); }},
        };
    });
}

void SystemEmailLayer::TouchClaimAll()
{
    const MailDataHandle& store = game.DataCoreHandle.MailData;
    std::vector<MailId> mails;
    for (const MailRecord& mail : store.ReadMailItems) {
        if (mail.state < s2c_mail_list::Taken)
            mails.push_back(mail.id);
    }
    for (const MailRecord& mail : store.UnReadMailItems)
        mails.push_back(mail.id);
    if (mails.empty())
        return showToast(game, "没有可提取邮件");
    OperateAll(mails, c2s_operate_mail::Take, "正在提取附件，请稍后...",
               [this](const auto& taken) { return "提取邮件完成获得" + TextOfRewards(taken); });
}

void SystemEmailLayer::TouchDeleteAll()
{
    std::vector<MailId> mails;
    for (const MailRecord& mail : game.DataCoreHandle.MailData.ReadMailItems) {
        if (mail.state == s2c_mail_list::Taken)
            mails.push_back(mail.id);
    }
    if (mails.empty())
        return showToast(game, "没有可删除邮件");
    OperateAll(mails, c2s_operate_mail::Delete, "正在删除邮件，请稍后...", [](const auto&) { return "删除邮件完成"; });
}

void SystemEmailLayer::OperateAll(const std::vector<MailId>& mails, c2s_operate_mail::Operation operation,
                                  std::string_view wait, std::function<std::string(const std::vector<MailId>&)> success)
{
    const auto isLeft = [this, operation](const MailId& id) {
        const MailRecord* mail = game.DataCoreHandle.MailData.onGetMailByID(id);
        return mail && (operation == c2s_operate_mail::Delete || mail->state < s2c_mail_list::Taken);
    };
    const auto tell = [this, mails, isLeft, success = std::move(success)] {
        dismissPopWait();
        RenewMenu();
        std::vector<MailId> done = mails;
        std::erase_if(done, isLeft);
        TellResult(done.empty() ? "" : success(done));
    };
    // The server doesn't say which mail it refuses, nor how often. All else has come when the reason has been heard.
    const auto goOn = [this, wait, tell] {
        constexpr double aWhile = 2;
        showPopWait(wait);
        after(aWhile, tell);
    };
    const MailId& last = mails.back();
    for (const MailId& mail : mails) {
        if (operation == c2s_operate_mail::Take) // reading it tells what is attached
            game.NetMgr.send(mail.Operate(c2s_operate_mail::Read));
        if (mail != last)
            game.NetMgr.send(mail.Operate(operation));
    }
    RequestChange(
        last.Operate(operation), wait, [mails, isLeft] { return std::ranges::none_of(mails, isLeft); }, tell, goOn);
}

std::string SystemEmailLayer::TextOfRewards(const std::vector<MailId>& mails) const
{
    std::map<std::int32_t, std::int64_t> sums;
    for (const MailId& id : mails) {
        if (const MailRecord* mail = game.DataCoreHandle.MailData.onGetMailByID(id)) {
            for (const ItemAmount& attachment : mail->reward)
                sums[attachment.item_id] += attachment.num;
        }
    }
    std::vector<std::string> texts;
    for (const auto& [item, num] : sums)
        texts.push_back(GetRewardInfoByID(game, item, num));
    return fmt::format("{}", fmt::join(texts, ","));
}
