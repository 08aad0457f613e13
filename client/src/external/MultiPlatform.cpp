#include "client/src/external/MultiPlatform.h"

#include "base/src/app/appdf.h"
#include "base/src/records/Json.h"
#include "client/src/external/Services.h"
#include "client/src/external/TextFieldDialog.h"
#include "platform/Native.h"
#include "platform/Window.h"

#include <fmt/format.h>

namespace {

// The fields of our own dialog in place of the phone's; none where the phone's can't be replaced.
std::vector<TextField> fieldsOf(OriginalView view, const OriginalViewOptions& options)
{
    const TextField account{.name = "账号", .text = options.account};
    const TextField password{.name = "密码", .isSecret = true};
    switch (view) {
    case OriginalView::Login:
        return {account, password};
    case OriginalView::Register:
        return {account, password, {.name = "验证码，这里不用填"}};
    case OriginalView::ModifyPassword:
        return {account, password, {.name = "新密码", .isSecret = true}};
    case OriginalView::FreeText:
        return {{.name = options.title, .isLine = options.isLine, .longest = static_cast<std::size_t>(options.max)}};
    default:
        return {};
    }
}

bool isComplete(OriginalView view, std::vector<std::string> texts)
{
    if (view == OriginalView::Register || view == OriginalView::ModifyPassword)
        texts.pop_back(); // nobody here checks the code, and without a new password the old one stays
    return std::ranges::none_of(texts, &std::string::empty);
}

std::string answerOf(OriginalView view, const std::vector<std::string>& texts)
{
    if (view == OriginalView::FreeText)
        return records::toJson(FreeTextAnswer{.result = 1, .nickname = texts[0]});
    if (view == OriginalView::ModifyPassword)
        return records::toJson(AccountAnswer{.action = "modifypwd",
                                             .account = texts[0],
                                             .old_pwd = texts[1],
                                             .new_pwd = texts[2].empty() ? texts[1] : texts[2]});
    const std::string action = view == OriginalView::Register ? "register" : "login";
    return records::toJson(AccountAnswer{.action = action, .username = texts[0], .password = texts[1]});
}

} // namespace

MultiPlatform::MultiPlatform(Game& game)
    : game(game), rules(game.platform.rules()), isPhone(!platform::isDesktop(game.platform.rules()))
{
}

NativeResult MultiPlatform::callPhone(std::string_view name, const std::vector<std::string>& arguments, Answer answer)
{
    if (!isPhone)
        return withoutBridge();
    const std::optional<std::string> result = game.platform.native().call(name, arguments, std::move(answer));
    if (result && result != "false")
        return {.message = *result};
    game.platform.log(fmt::format("{} failed", name));
    return {.isDone = false, .message = "服务器连接失败，请稍后再试！"};
}

NativeResult MultiPlatform::withoutBridge()
{
    game.platform.log(fmt::format("unknow platform ==> {}", static_cast<int>(rules)));
    return {.isDone = false, .message = "当前设备不支持该功能"};
}

void MultiPlatform::configure(std::string_view name, const std::vector<std::string>& arguments)
{
    if (rules != platform::Rules::Mac) // there is nothing to set up there
        callPhone(name, arguments);
}

void MultiPlatform::init_Config(const yl::SocialShare& share)
{
    configure("init_Config", {share.title, share.content, share.url, share.sendUrl});
}

void MultiPlatform::thirdPartyConfig(const yl::WeChat& configuration)
{
    configure("thirdPartyConfig", {std::to_string(yl::ThirdParty::WECHAT), records::toJson(configuration)});
}

void MultiPlatform::thirdPartyConfig(const yl::AliPay& configuration)
{
    configure("thirdPartyConfig", {std::to_string(yl::ThirdParty::ALIPAY), records::toJson(configuration)});
}

NativeResult MultiPlatform::thirdPartyPay(std::int32_t payType, const std::string& order, Answer answer)
{
    constexpr double testPayment = 2;
    if (isPhone)
        return callPhone("thirdPartyPay", {std::to_string(payType), order}, std::move(answer));
    if (rules == platform::Rules::Mac && game.appdf.ISTEST)
        game.appdf.scheduler.once(testPayment, [answer = std::move(answer)] { answer("pay_true"); });
    else
        answer("pc端不支持充值");
    return {};
}

NativeResult MultiPlatform::OpenOriginalView(OriginalView view, Answer answer, const OriginalViewOptions& options)
{
    if (isPhone)
        return callPhone("OpenOriginalView",
                         {std::to_string(static_cast<std::int32_t>(view)), options.title, std::to_string(options.min),
                          std::to_string(options.max), "1"},
                         std::move(answer));

    if (rules == platform::Rules::Windows && !game.platform.option("TestAccount").empty()) {
        if (const std::optional<std::string> test = testAnswer(view)) {
            answer(*test);
            return {};
        }
    }
    std::vector<TextField> fields = fieldsOf(view, options);
    if (fields.empty())
        return withoutBridge();
    TextFieldDialog::open(game, options.title, std::move(fields),
                          [&game = game, view, answer = std::move(answer),
                           isLine = options.isLine](const std::vector<std::string>& texts) {
                              if (isLine || isComplete(view, texts))
                                  answer(answerOf(view, texts));
                              else
                                  showToast(game, "请输入用户名");
                          });
    return {};
}

std::optional<std::string> MultiPlatform::testAnswer(OriginalView view) const
{
    const std::string password = game.platform.option("TestPassword");
    switch (view) {
    case OriginalView::Login:
        return answerOf(view, {game.platform.option("TestAccount"), password});
    case OriginalView::Register:
        return answerOf(view, {game.platform.option("TestRegisterAccount"), password});
    case OriginalView::ModifyPassword:
        return answerOf(view, {game.platform.option("TestAccount"), password, password});
    default:
        return std::nullopt;
    }
}

std::string MultiPlatform::getMachineId()
{
    if (isPhone) {
        if (const NativeResult uuid = callPhone("getUUID"))
            return platform::md5(uuid.message);
    }
    return game.platform.option("MachineId");
}

NativeResult MultiPlatform::checkRecordPermission()
{
    if (rules == platform::Rules::Mac || rules == platform::Rules::Ios)
        return {}; // there the system asks by itself
    return callPhone("checkRecordPermission");
}

NativeResult MultiPlatform::startRecord(const std::string& fileName)
{
    if (rules == platform::Rules::Ios)
        return callPhone("startRecord");
    return callPhone("startRecord", {fileName});
}

NativeResult MultiPlatform::stopRecord()
{
    return callPhone("stopRecord");
}

NativeResult MultiPlatform::cancelRecord()
{
    return callPhone(rules == platform::Rules::Ios ? "stopRecord" : "cancelRecord");
}

std::string MultiPlatform::getRecordpath()
{
    if (rules != platform::Rules::Ios)
        return {};
    const NativeResult path = callPhone("getRecordpath");
    return path ? path.message : std::string();
}

std::int32_t MultiPlatform::copyToClipboard(const std::string& text)
{
    return game.platform.window().copyToClipboard(text) ? 1 : 0;
}

NativeResult MultiPlatform::checIdCard(const std::string& account, Answer answer)
{
    if (rules != platform::Rules::Mac)
        return callPhone("checIdCard", {account}, std::move(answer));
    constexpr double atOnce = 0.01;
    game.appdf.scheduler.once(atOnce, [answer = std::move(answer), token = game.platform.option("TestToken")] {
        answer(records::toJson(IdCardAnswer{.code = 500, .token = token}));
    });
    return {};
}
