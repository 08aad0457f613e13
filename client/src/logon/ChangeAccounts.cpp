#include "client/src/logon/ChangeAccounts.h"

#include "client/src/common/Format.h"
#include "client/src/logon/ChangeAccounts_1.h"
#include "client/src/plaza/CopyText.h"

namespace {

constexpr const char* explanation = "\n1：交换或转移角色的手机必须注册过账号。"
                                    "2：角色交换或转移需要消耗一封灵魂转移文书，充值活动中的角色转移礼包中可获取文书。"
                                    "3：换绑有两种方式，分别是角色交换和角色转移，"
                                    "交换是两个手机账号下的角色互换，"
                                    "转移是将第一次输入的账号绑定的角色转移至第二个账号，"
                                    "需要注意的是，若第二个账号下有角色，转移成功后，之前的角色会消失，请慎重操作，"
                                    "温馨提示，注意看验证短信中的内容是转移还是交换角色。";

} // namespace

void ChangeAccounts::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        const std::string& server = game.appdf.getServerData(QuFu).name;
        return Menu{CopyEntry(game, "换绑说明：", explanation),
                    {FormatText("%d区，%s。上滑选择其他服务器", QuFu, server), [this] { OnSelectServer(); }},
                    {"角色互换", [this] { OnSelectType(TransSmsCode::Type::Exchange); }},
                    {"角色转移", [this] { OnSelectType(TransSmsCode::Type::Transfer); }},
                    {"取消", [this] { OnSlidedDown(0, 0, 1); }}};
    });
}

void ChangeAccounts::OnSelectServer()
{
    std::vector<MenuEntry> entries;
    for (const ServerListEntry& server : game.appdf.SERVER_LIST)
        entries.push_back({FormatText("%d区，%s。", server.id, server.name), [this, id = server.id] {
                               QuFu = id;
                               TellEntry();
                           }});
    createDlg(entries, {.Num_H = 7, .call_and_cancel = true});
}

void ChangeAccounts::OnSelectType(TransSmsCode::Type ChangeType)
{
    Open<ChangeAccounts_1>(TransSmsCode{.type = ChangeType, .server_id = QuFu});
}
