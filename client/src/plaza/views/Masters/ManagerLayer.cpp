/*
 * The menu of the tools: some open a screen of their own, while server orders and commands for one
 * player are sent from submenus here. The submenus open through ShowTool, which adds the sound. A
 * command for a player is gathered number by number in `command`, which the entries read and
 * write. TellSent reports only what send returned, not what the server made of it.
 */
#include "client/src/plaza/views/Masters/ManagerLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Masters.h"
#include "client/src/plaza/views/Masters/BanIMLayer.h"
#include "client/src/plaza/views/Masters/QueryItemLayer.h"
#include "client/src/plaza/views/Masters/RemoveItemLayer.h"
#include "client/src/plaza/views/Masters/SendMailLayer.h"

void PlayToolSound(Game& game)
{
    game.SoundEngine.playEffect("sound/operation/System/Enter.ogg");
}

void ManagerLayer::onEnter()
{
    constexpr int rows = 8;
    PlazaViewBase::onEnter();
    PlayToolSound(game);
    ShowMenu({.Num_H = rows}, [this] {
        Menu menu = Tools();
        menu.push_back({"禁言", [this] { Open<BanIMLayer>(); }});
        // The submenu repeats Tools alone, without the two entries added here, so it doesn't
        // contain itself.
        menu.push_back(When(game.appdf.ISTEST, {"测试用例", [this] { ShowTool(rows, [this] { return Tools(); }); }}));
        return menu;
    });
}

Menu ManagerLayer::Tools()
{
    return {
        {}, // the first row stays empty
        {"发送邮件", [this] { Open<SendMailLayer>(); }},
        {"发送指令", [this] { TouchOrderEvent(); }},
        {"删除物品", [this] { Open<RemoveItemLayer>(); }},
        {"查询物品", [this] { Open<QueryItemLayer>(); }},
        {"人物操作", [this] { TouchOprtEvent(); }},
    };
}

void ManagerLayer::ShowTool(int Num_H, std::function<Menu()> entries)
{
    PlayToolSound(game);
    // The function is handed on and may run after this call, so what it captures by reference must
    // live longer than the caller's locals.
    ShowSubMenu({.Num_H = Num_H}, std::move(entries));
}

void ManagerLayer::TouchOrderEvent()
{
    // Static, so that the function below can use the table without capturing it, even after this
    // method has returned.
    static constexpr std::pair<const char*, std::int32_t> orders[] = {
        {"重载配置", 4}, {"停服通知", 1}, {"关闭服务器", 2}, {"开启服务器", 3}};
    ShowTool(10, [this] {
        // Begins with one empty entry, like the empty first row in Tools.
        Menu menu(1);
        for (const auto& [name, cmd] : orders)
            menu.push_back({name, [this, cmd = cmd] { TellSent(game.NetMgr.send(c2s_adminCammond{cmd})); }});
        return menu;
    });
}

void ManagerLayer::TouchOprtEvent()
{
    static constexpr std::array<std::pair<const char*, const char*>, 3> names{
        {{"ID", "ID:%d"}, {"Type", "type:%d"}, {"Param", "param:%d"}}};
    // Forgets the numbers of the last visit, so that they can't slip into a command for another
    // player. Within one visit they stay, even after sending.
    command = {};
    ShowTool(10, [this] {
        Menu menu(1);
        for (std::size_t place = 0; place < names.size(); ++place) {
            const auto& [name, typed] = names[place];
            // Refers to an element of the member, not to a local, so the callbacks may keep the
            // reference as long as the screen lives. An optional tells a typed 0, shown as "ID:0",
            // from a number not yet typed, shown as "ID".
            std::optional<std::int32_t>& number = command[place];
            menu.push_back({number ? FormatText(typed, *number) : name, [this, &number] {
                                ShowNumberKeyDlg(*this, [this, &number](std::int64_t digits) {
                                    number = static_cast<std::int32_t>(digits);
                                    TellEntry();
                                });
                            }});
        }
        // Numbers that weren't typed are sent as 0: with nothing but the ID 7 the command is 7, 0,
        // 0.
        menu.push_back({"发送", [this] {
                            TellSent(game.NetMgr.send(c2s_admin_user_cammond{
                                command[0].value_or(0), command[1].value_or(0), command[2].value_or(0)}));
                        }});
        return menu;
    });
}

void ManagerLayer::TellSent(bool isSent)
{
    showToast(game, isSent ? "命令发送成功" : "发送失败");
}
