#include "client/src/plaza/views/Settings/SystemLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/logon/AccountLogin.h"
#include "client/src/logon/HelpLayer.h"
#include "client/src/logon/SavedAccounts.h"
#include "client/src/logon/UserProto.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/plaza/views/Mail/SystemEmailLayer.h"
#include "client/src/plaza/views/Settings/BindWxToPhone.h"
#include "client/src/plaza/views/Settings/SetSoundLayer.h"
#include "platform/Platform.h"

void SystemLayer::onEnter()
{
    ViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/System/Enter.ogg");
    ShowLayer();
}

void SystemLayer::ShowLayer()
{
    constexpr std::int32_t otherName = 2;
    ShowMenu({.Num_H = 8}, [this] {
        return Menu{
            {},
            {"声音设置", [this] { Open<SetSoundLayer>(); }},
            When(game.GuideHandle.IsStartTip(), {"系统邮件", [this] { Open<SystemEmailLayer>(); }}),
            {"游戏帮助", [this] { Open<HelpLayer>(); }},
            {"用户协议", [this] { TouchUserProtoEvent(); }},
            When(game.GlobalUserItem.Plant == otherName,
                 {"绑定手机，绑定后微信无法登陆该角色", [this] { Open<BindWxToPhone>([this] { TouchBindPhone(); }); }}),
            {"切换账号", ExitClient},
            {"退出", [this] { game.platform.exit(0); }}};
    });
}

void SystemLayer::TouchUserProtoEvent()
{
    ShowSubMenu({.Num_H = 7}, [this] {
        return Menu{{"查看协议内容", [this] { Open<UserProto>(); }}, {"点此同意协议", [this] { ShowLayer(); }}};
    });
}

void SystemLayer::TouchBindPhone()
{
    const NativeResult opened = game.MultiPlatform.OpenOriginalView(
        OriginalView::Register, whileHere([this](const std::string& text) { onDialogAnswer(text); }));
    if (!opened)
        showToast(game, opened.message);
}

void SystemLayer::onDialogAnswer(const std::string& text)
{
    dismissPopWait();
    const std::optional<AccountAnswer> answer = records::fromJson<AccountAnswer>(text);
    if (!answer)
        showToast(game, text); // the phone's own message
    else if (answer->action == "login" || answer->action == "register")
        enterAccount(*this, *answer, std::bind_front(&SystemLayer::SaveAssounts, this));
}

void SystemLayer::SaveAssounts(const std::string& account, const std::string& digest, const LoginReply& reply)
{
    SavedAccounts(game).remember(account, digest);
    // The role that is playing stays who he is until the next login.
    game.GlobalUserItem.SetAccountsToken(reply.account_id, reply.account_token, game.GlobalUserItem.role_id);
    if (!reply.ip.empty())
        showToast(game, "注册成功请继续绑定");
}

void SystemLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (!isInSubMenu())
        return ViewBase::OnSlidedDown(focusX, focusY, fingers);
    game.SoundEngine.SoundSlidedDown();
    ShowLayer();
}
