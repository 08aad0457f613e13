#include "client/src/logon/ChangeAccounts_2.h"

#include "base/src/app/views/ShowDialog.h"

ChangeAccounts_2::ChangeAccounts_2(Game& game, const TransSmsCode& role)
    : PhoneCodeLayer(game, "对方手机号：", "完成", role)
{
}

void ChangeAccounts_2::OnGetCode()
{
    if (!CheckIsMobile(Phone))
        return showToast(game, "请输入正确的手机号");
    role.mobile_o = Phone;
    request(TransSmsCode::Step::SendSecond, [this] { showToast(game, "发送成功"); });
}

void ChangeAccounts_2::OnNext()
{
    if (Phone.empty())
        return showToast(game, "请输入手机号");
    if (Code.empty())
        return showToast(game, "请输入验证码");
    if (!CheckIsMobile(Phone))
        return showToast(game, "请输入正确的手机号");
    role.mobile_o = Phone;
    role.sms_code = Code;
    request(TransSmsCode::Step::CheckSecond,
            [this] { showToast(game, role.type == TransSmsCode::Type::Exchange ? "交换成功" : "转移成功"); });
}
