#include "client/src/logon/PhoneCodeLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/AskText.h"

PhoneCodeLayer::PhoneCodeLayer(Game& game, std::string phoneName, std::string nextName, TransSmsCode role)
    : PlazaViewBase(game), role(std::move(role)), phoneName(std::move(phoneName)), nextName(std::move(nextName))
{
}

void PhoneCodeLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        const auto shown = [](const std::string& text) { return text.empty() ? "上滑输入" : text; };
        return Menu{{phoneName + shown(Phone), [this] { askText("手机号", 11, &PhoneCodeLayer::Phone); }},
                    {"获取验证码", [this] { OnGetCode(); }},
                    {"验证码，" + shown(Code), [this] { askText("验证码", 10, &PhoneCodeLayer::Code); }},
                    {nextName, [this] { OnNext(); }},
                    {"返回", [this] { OnSlidedDown(0, 0, 1); }}};
    });
}

void PhoneCodeLayer::askText(const std::string& title, std::int32_t longest, std::string PhoneCodeLayer::*text)
{
    AskText(*this, {.title = title, .max = longest}, [this, text](const std::string& typed) {
        if (typed.empty())
            return showToast(game, "不可以输入为空");
        this->*text = typed;
        RenewMenu();
    });
}

void PhoneCodeLayer::request(TransSmsCode::Step step, std::function<void()> succeeded)
{
    showPopWait("正在获取数据，请稍后...");
    role.status = step;
    service.TransSmsCode(
        role, whileHere([this, succeeded = std::move(succeeded)](const std::optional<TransSmsCodeReply>& reply) {
            dismissPopWait();
            if (reply && reply->succeed)
                succeeded();
            else
                showToast(game, reply ? reply->code : "服务器连接失败，请稍后再试！");
        }));
}
