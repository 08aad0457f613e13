#include "client/src/logon/AccountLogin.h"

#include "base/src/app/views/PopWait.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"

std::function<bool()> stillAwaited(const ViewBase& screen)
{
    const PopWait* now = screen.popWait();
    return [&screen, wait = now ? now->presence() : std::weak_ptr<const bool>()] {
        const bool isAwaited = !screen.popWait() || !wait.expired();
        if (!isAwaited)
            screen.game.platform.log("an earlier login is answered too late");
        return isAwaited;
    };
}

LoginService::Answer OnHttpResult(ViewBase& screen, const std::string& account, const std::string& digest,
                                  Entered entered)
{
    return whileAwaited(
        screen, [&screen, account, digest, entered = std::move(entered)](const std::optional<ServiceReply>& reply) {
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
    const bool isLogin = typed.action == "login";
    screen.showPopWait(isLogin ? "正在登录，请稍后..." : "正在注册，请稍后...");
    const LoginService::Answer answer = OnHttpResult(screen, *typed.username, digest, std::move(entered));
    if (isLogin)
        LoginService(screen.game).Login(*typed.username, digest, answer);
    else
        LoginService(screen.game).Register(*typed.username, digest, answer);
}
