#include "client/src/plaza/views/System/BindWxToPhone.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/AskText.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/models/ENUM.h"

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
            {"发送验证码", [this] { ask(c2s_acc_wechat_bind_phone_apply{.phone = Phone}); }},
            {"验证码，" + (Code.empty() ? "上滑输入" : Code), [this] { askText("验证码", 10, &BindWxToPhone::Code); }},
            {"确认绑定", [this] { ask(c2s_acc_wechat_bind_phone{.phone = Phone, .smscode = Code}); }}};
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

template <class Message>
void BindWxToPhone::ask(const Message& message)
{
    Request<s2c_error>(message, "正在加载数据，请稍后...", [this](const s2c_error& result) { onResult(result); });
}

void BindWxToPhone::onResult(const s2c_error& result)
{
    using namespace ENUM::MESSAGECODE;
    if (result.code == WXapplySC)
        showToast(game, "验证码发送成功");
    else if (result.code == WXapplyDF)
        TouchBindPhone();
    else if (result.code == WXBindSC)
        showToast(game, "绑定成功");
    else if (result.code == WXBindDF)
        showToast(game, "绑定失败");
}
