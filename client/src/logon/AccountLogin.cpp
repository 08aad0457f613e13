#include "client/src/logon/AccountLogin.h"

#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"

LoginService::Answer OnHttpResult(ViewBase& screen, const std::string& account, const std::string& digest,
                                  Entered entered)
{
    return screen.whileHere(
        [&screen, account, digest, entered = std::move(entered)](const std::optional<ServiceReply>& reply) {
            screen.dismissPopWait();
            if (!reply)
                showToast(screen.game, "服务器连接失败，请稍后再试！");
            else if (reply->code == false)
                ShowDialog(screen, reply->msg);
            else if (reply->data)
                entered(account, digest, *reply->data);
        });
}

void enterAccount(ViewBase& screen, const AccountAnswer& typed, Entered entered)
{
    if (!typed.username || !typed.password)
        return showToast(screen.game, "参数有误,登录/注册");
    const std::string digest = platform::md5(*typed.password);
    const LoginService::Answer answer = OnHttpResult(screen, *typed.username, digest, std::move(entered));
    if (typed.action == "login") {
        screen.showPopWait("正在登录，请稍后...");
        LoginService(screen.game).Login(*typed.username, digest, answer);
    } else {
        screen.showPopWait("正在注册，请稍后...");
        LoginService(screen.game).Register(*typed.username, digest, answer);
    }
}
