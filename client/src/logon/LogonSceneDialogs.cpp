#include "client/src/logon/LogonScene.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/logon/ChangeAccounts.h"

// The account dialogs: what the player may ask for in them, and how each answer goes on.

void LogonScene::OnSelectLoginMode()
{
    const auto opens = [this](OriginalView view) { return [this, view] { openDialog(view); }; };
    createDlg({{},
               {"账号密码登录，\n需要输入手机号和密码", opens(OriginalView::Login)},
               {"用手机号注册，注册成功\n后，可重置密码，更换手机号", opens(OriginalView::Register)},
               {"用微信号注册，注册成功后，可绑定\n手机，若微信已注册，点此可直接登录", opens(OriginalView::WeChat)},
               {"修改密码，\n需要通过当前密码验证", opens(OriginalView::ModifyPassword)},
               {"重置密码，\n需要通过手机短信验证", opens(OriginalView::ResetPassword)},
               {"换绑手机，需通过当前手机\n短信验证，换绑成功后，当前手机失效", [this] { Open<ChangeAccounts>(); }}},
              {.Num_H = 8});
}

void LogonScene::openDialog(OriginalView view, const OriginalViewOptions& options)
{
    showPopWait("请稍后...");
    const NativeResult opened = game.MultiPlatform.OpenOriginalView(
        view, whileHere([this](const std::string& text) { onDialogAnswer(text); }), options);
    if (opened)
        return;
    dismissPopWait();
    showToast(game, opened.message);
}

void LogonScene::onDialogAnswer(const std::string& text)
{
    dismissPopWait();
    const std::optional<AccountAnswer> answer = records::fromJson<AccountAnswer>(text);
    if (!answer)
        return showToast(game, text); // the phone's own message
    if (answer->action == "login" || answer->action == "register")
        enterAccount(*this, *answer, entersGame());
    else if (answer->action == "modifypwd")
        modifyPassword(*answer);
    else if (answer->action == "restpwd")
        resetPassword(*answer);
    else if (answer->action == "rest_account")
        changePhone(*answer);
    else if (answer->action == "wechat" && answer->openid)
        enterWeChat(*answer->openid);
}

void LogonScene::enterWeChat(const std::string& openid)
{
    const std::string digest = platform::md5(game.platform.option("WeChatPassword"));
    showPopWait("正在登录，请稍后...");
    service.WeChat(openid, digest, OnHttpResult(*this, openid, digest, entersGame()));
}

void LogonScene::modifyPassword(const AccountAnswer& typed)
{
    if (!typed.account || !typed.old_pwd || !typed.new_pwd)
        return showToast(game, "参数有误,修改密码");
    showPopWait("正在修改密码中，请稍后...");
    service.ModifyPwd(*typed.account, platform::md5(*typed.old_pwd), platform::md5(*typed.new_pwd), speakOutcome());
}

void LogonScene::resetPassword(const AccountAnswer& typed)
{
    if (!typed.username || !typed.password)
        return showToast(game, "参数有误,重置密码");
    showPopWait("正在重置密码中，请稍后...");
    service.RestPassword(*typed.username, platform::md5(*typed.password), speakOutcome());
}

void LogonScene::changePhone(const AccountAnswer& typed)
{
    if (!typed.old_accounts || !typed.new_account)
        return showToast(game, "参数有误,改绑账号");
    showPopWait("正在重置密码中，请稍后...");
    service.RestAccount(*typed.old_accounts, *typed.new_account, speakOutcome());
}

LoginService::Answer LogonScene::speakOutcome()
{
    return whileHere([this](const std::optional<ServiceReply>& reply) {
        dismissPopWait();
        if (reply)
            ShowDialog(*this, reply->msg);
        else
            showToast(game, "服务器连接失败，请稍后再试！");
    });
}
