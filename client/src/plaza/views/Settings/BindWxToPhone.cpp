#include "client/src/plaza/views/Settings/BindWxToPhone.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/AskText.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/rules/ENUM.h"

using namespace ENUM::MESSAGECODE;

namespace {

constexpr std::string_view wait = "正在加载数据，请稍后...";

} // namespace

void BindWxToPhone::onEnter()
{
    PlazaViewBase::onEnter();
    ShowLayer();
}

void BindWxToPhone::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        constexpr std::size_t shortest = 6;
        return Menu{
            {"手机号，" + (Phone.size() < shortest ? "上滑输入" : Phone),
             [this] { askText("手机号", 11, &BindWxToPhone::Phone); }},
            {"发送验证码", [this] { TouchSendCode(); }},
            {"验证码，" + (Code.empty() ? "上滑输入" : Code), [this] { askText("验证码", 10, &BindWxToPhone::Code); }},
            {"确认绑定", [this] { TouchBind(); }}};
    });
}

void BindWxToPhone::askText(const std::string& title, std::int32_t longest, std::string BindWxToPhone::*text)
{
    AskText(*this, {.title = title, .max = longest}, [this, text](const std::string& typed) {
        if (typed.empty())
            return showToast(game, "不可以输入为空");
        this->*text = typed;
        ShowLayer();
    });
}

void BindWxToPhone::TouchSendCode()
{
    Request(c2s_acc_wechat_bind_phone_apply{.phone = Phone}, wait,
            {{WXapplySC, [this] { showToast(game, "验证码发送成功"); }}, {WXapplyDF, TouchBindPhone}});
}

void BindWxToPhone::TouchBind()
{
    Request(c2s_acc_wechat_bind_phone{.phone = Phone, .smscode = Code}, wait,
            {{WXBindSC, [this] { showToast(game, "绑定成功"); }}, {WXBindDF, [this] { showToast(game, "绑定失败"); }}});
}
