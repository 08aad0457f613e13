#include "client/src/plaza/views/System/SystemEmailLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/plaza/datas/Reward.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/views/System/MailPagesLayer.h"

#include <fmt/format.h>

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
               [this, mails] { return "提取邮件完成获得" + TextOfRewards(mails); });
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
    OperateAll(mails, c2s_operate_mail::Delete, "正在删除邮件，请稍后...", [] { return "删除邮件完成"; });
}

void SystemEmailLayer::OperateAll(const std::vector<MailId>& mails, std::int32_t operation, std::string_view wait,
                                  std::function<std::string()> success)
{
    for (const MailId& mail : mails) {
        if (operation == c2s_operate_mail::Take) // reading it tells what is attached
            game.NetMgr.send(c2s_operate_mail{c2s_operate_mail::Read, mail.IsGlobal, mail.ID});
        const bool isLast = mail == mails.back();
        Request<s2c_update_mail>(c2s_operate_mail{operation, mail.IsGlobal, mail.ID}, wait,
                                 [this, isLast, success] { TellResult(isLast ? success() : ""); });
    }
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
