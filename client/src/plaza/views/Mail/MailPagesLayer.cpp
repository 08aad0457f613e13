#include "client/src/plaza/views/Mail/MailPagesLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/network/messages/Mail.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/store/DataCoreHandle.h"

const std::vector<MailRecord>& MailPagesLayer::Mails() const
{
    return game.DataCoreHandle.MailData.*which;
}

void MailPagesLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7, .whenEmpty = "没有邮件"}, [this] {
        Menu mails;
        for (const MailRecord& mail : Mails())
            mails.push_back({mail.description, [this, id = mail.id] { TouchViewMail(id); }, mail.id.key()});
        return mails;
    });
}

// From a mail he comes back to the beginning of the page.
void MailPagesLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    const bool isInMail = isInSubMenu();
    PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
    if (isInMail && isInScene())
        SetItemSel(GetItemSelByID(1));
}

void MailPagesLayer::TouchViewMail(const MailId& id)
{
    const auto show = [this, id](const s2c_mail_detail& detail) {
        if (MailId{detail.is_global, detail.mail_id} != id)
            return false; // one that he no longer waits for
        // Two fingers hear the end of a short text, too.
        const auto nothingMore = [] { return false; };
        ShowSubMenu({.Num_H = 7, .more = nothingMore}, [this, id] { return MailDetail(id); });
        return true;
    };
    Request<s2c_mail_detail>(id.Operate(c2s_operate_mail::Read), "正在查看邮件，请稍后...", show);
}

Menu MailPagesLayer::MailDetail(const MailId& id)
{
    const MailRecord* mail = game.DataCoreHandle.MailData.onGetMailByID(id);
    if (!mail)
        return {}; // he has deleted it
    Menu entries;
    const std::string message = mail->message.value_or("");
    for (const std::string& line : appdf::split(message, ';'))
        entries.push_back(When(!line.empty(), {line}));
    const std::string& rewards = mail->RewardString;
    if (!rewards.empty())
        entries.push_back({"邮件内有以下物品：" + rewards});
    entries.push_back(
        {"复制邮件内容", [this, text = mail->title + "，" + message + "，" + rewards] { CopyText(game, text); }});
    if (rewards.empty() || mail->state >= s2c_mail_list::Taken) {
        entries.push_back(
            {"删除", [this, id] { TouchDelete(id, c2s_operate_mail::Delete, "正在删除邮件，请稍后...", "删除成功"); }});
        return entries;
    }
    const std::string taken = "提取成功！获得：" + rewards;
    entries.push_back({"提取物品", [this, id, taken] { TouchTiQuReward(id, taken); }});
    entries.push_back({"提取物品并删除", [this, id, taken] {
                           TouchDelete(id, c2s_operate_mail::TakeAndDelete, "正在提取附件并删除，请稍后...", taken);
                       }});
    return entries;
}

void MailPagesLayer::TouchTiQuReward(const MailId& id, const std::string& success)
{
    Request<s2c_update_mail>(id.Operate(c2s_operate_mail::Take), "正在提取附件，请稍后...", [this, id, success] {
        const MailRecord* mail = game.DataCoreHandle.MailData.onGetMailByID(id);
        return mail && mail->state == s2c_mail_list::Taken ? success : "";
    });
}

void MailPagesLayer::TouchDelete(const MailId& id, std::int32_t operation, std::string_view wait,
                                 const std::string& success)
{
    Request<s2c_update_mail>(id.Operate(operation), wait, [this, id, success] {
        if (game.DataCoreHandle.MailData.onGetMailByID(id))
            return false;
        Mails().empty() ? ReturnToOpener(success + "。\n没有邮件") : void(TellResult(success));
        return true;
    });
}
