#include "client/src/logon/ChangeAccounts_1.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/logon/ChangeAccounts_2.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "platform/Clock.h"
#include "platform/Platform.h"

ChangeAccounts_1::ChangeAccounts_1(Game& game, const TransSmsCode& role)
    : PhoneCodeLayer(game, role.type == TransSmsCode::Type::Exchange ? "要交换角色的手机号：" : "要转移角色的手机号：",
                     "下一步", role)
{
}

void ChangeAccounts_1::OnGetCode()
{
    if (!CheckIsMobile(Phone))
        return showToast(game, "请输入正确的手机号");
    game.GlobalUserItem.start_time_code = game.platform.clock().wall();
    role.mobile = Phone;
    request(TransSmsCode::Step::SendFirst, [this] { showToast(game, "发送成功"); });
}

void ChangeAccounts_1::OnNext()
{
    constexpr std::size_t shortestNumber = 5; // the service judges the rest
    if (Phone.size() < shortestNumber)
        return showToast(game, "请输入手机号");
    if (Code.empty())
        return showToast(game, "请输入验证码");
    role.mobile = Phone;
    role.sms_code = Code;
    request(TransSmsCode::Step::CheckFirst, [this] {
        if (otherPhone)
            return; // he has asked twice, and the first answer was late
        showToast(game, "发送成功");
        otherPhone = Open<ChangeAccounts_2>(role);
    });
}
