#include "client/src/network/NetMgr.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/views/System/SystemLayer.h"
#include "platform/Platform.h"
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
        BindShouShi({{"系统", [this] { Open<SystemLayer>([this] { game.platform.log("ExitClient"); }); }}});
    }
};

TEST(System, LeadsToEverythingAndBack)
{
    play<Door>(R"(
start
slide up
> sound sound/operation/System/Enter.ogg
> say 声音设置
slide right
> say 游戏帮助
slide right
> say 用户协议
slide right
> say 绑定手机，绑定后微信无法登陆该角色
slide right
> say 切换账号
slide right
> say 退出
slide right
> sound sounds/ui/SlidedBorder.ogg
pick 用户协议
> say 查看协议内容
slide down
> say 声音设置
pick 游戏帮助
slide down
go 用户协议
slide down
> sound sounds/ui/SlidedDown.ogg
slide up
> say 声音设置
pick 切换账号
> log ExitClient
pick 退出
> exit 0
)");
}

TEST(System, ChangesHowTheGameSounds)
{
    play<Door>(R"(
start
slide up *2
> say 背景音乐音量，上滑调整
slide up
> say 当前音量为20
slide right
> sound sounds/ui/SlidedRight.ogg
> save backgroudVolum 30
> say 当前音量为30
slide left *4
> sound sounds/ui/SlidedBorder.ogg
> say 当前音量为0

# Nothing else counts until the value is chosen.
tap
doubletap
!> sound
touch 375 667
wait 0.4
move 375 300
lift
!> sound
!> say
tap 2
> copy 当前音量为0
> sound sound/operation/Rank/Copy.ogg
doubletap 2
> copy 当前音量为0\n当前音量为0
> sound sound/operation/Rank/Copy_1.ogg
slide down
> sound sounds/ui/SlidedDown.ogg
!> say

pick 音库设置
> say 标准女声
slide right 2
> ask change_role 1
> say 标准男声
slide right *6
> sound sounds/ui/SlidedBorder.ogg
> say 童声
slide up
> sound sounds/ui/SlidedUp.ogg
!> say
pick 语速设置
> say 0当前语速试听
slide left
> sound sounds/ui/SlidedBorder.ogg
> say 0当前语速试听
slide right
> save tts_speed 1
> ask set_speed 1
> say 1当前语速试听
slide down
pick 语调设置
> say 5当前音调试听
slide left
> save sound_type 4
> ask change_pitch 4
> say 4当前音调试听
slide down
pick 音效音量
> say 当前音量为100
slide right
> sound sounds/ui/SlidedBorder.ogg
slide left
> save effectVolum 90
> say 当前音量为90
slide down *2
slide up
> say 背景音乐音量，上滑调整
)");
    // Fewer voices than there were.
    play<Door>(R"(
stored tts_voice 5
gives get_roles 甲,乙,丙
start
slide up *2
pick 音库设置
> say 丙
slide left
> ask change_role 1
> say 乙
)");
}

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
