/*
 * Plays one long scripted session in which a player binds a phone number from the settings. Door
 * sets up the account, connects and opens SystemLayer on a gesture; the script then alternates
 * input with the speech, messages and requests it must lead to. The steps share one client, so a
 * later step relies on the number and code entered before it.
 */
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Settings/SystemLayer.h"
#include "tests/base/OneScreen.h"

namespace {

// Stands for the hub, with a role whose account is no phone number.
class Door final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onCreate() override
    {
        game.GlobalUserItem.SetAccountsToken(1, "token", 1);
        game.GlobalUserItem.Plant = 2;
        game.GlobalUserItem.server_id = 1;
    }
    void onEnter() override
    {
        ViewBase::onEnter();
        game.NetMgr.connect();
        // The only way from Door into SystemLayer; the script takes it with its first slide up,
        // before it picks anything.
        BindShouShi({{"系统", [this] { Open<SystemLayer>([] {}); }}});
    }
};

// The server's codes steer the flow: 10063 asks for an account first, 10062 says that the code was
// sent, 10065 that binding failed and 10064 that it worked. An answer with another action, or
// without a password, must send no request, and a refused registration must save nothing.
TEST(System, BindsAPhone)
{
    play<Door>(R"(
platform ios
start
socket open
slide up
pick 绑定手机
> say 手机号，上滑输入
slide up
> ask OpenOriginalView 6 手机号 1 11 1
answer 返回
> say 取消输入
slide up
answer {"result":1,"nickname":""}
> say 不可以输入为空
slide up
answer {"result":1,"nickname":"13812345678"}
> say 手机号，13812345678

# The number has no account yet. The new one is remembered, and the role that plays stays who he is.
pick 发送验证码
> send c2s_acc_wechat_bind_phone_apply {"phone":"13812345678"}
recv s2c_error {"code":10063}
> ask OpenOriginalView 1  1 1 1
answer {"action":"wechat","openid":"x"}
!> http
slide up
recv s2c_error {"code":10063}
answer {"action":"register","username":"13812345678"}
> say 参数有误,登录/注册
slide up
recv s2c_error {"code":10063}
answer {"action":"register","username":"13812345678","password":"123456"}
> http GET http://login.test/game/Register?id=1&bundleid=com.qorvane.zhuolan&account=13812345678&password=e10adc3949ba59abbe56e057f20f883e&mac=
tap
> say 正在注册，请稍后...
http {"code":false,"msg":"号码已注册"}
> say 号码已注册
!> save
slide up *2
recv s2c_error {"code":10063}
answer {"action":"login","username":"13812345678","password":"123456"}
> http GET http://login.test/game/Login?
http {"code":true,"data":{"account_id":9,"account_token":"new","role_id":90,"ip":"game.test","port":"9000"}}
> save last_accounts {"accounts":"13812345678","time":$now}
> log ac_id:9，role_id:1
> say 注册成功请继续绑定

slide up
recv s2c_error {"code":10062}
> say 验证码发送成功
pick 验证码，上滑输入
answer {"result":1,"nickname":"6688"}
> say 手机号，13812345678
go 验证码，6688
pick 确认绑定
> send c2s_acc_wechat_bind_phone {"phone":"13812345678","smscode":"6688"}
tap
> say 正在加载数据，请稍后...
recv s2c_error {"code":10065}
> say 绑定失败
slide up
recv s2c_error {"code":10064}
> say 绑定成功
)");
}

} // namespace
