#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/external/TextField.h"
#include "client/src/logon/LoginService.h"
#include "client/src/logon/RandomNames.h"

#include <optional>
#include <random>
#include <string>

// A new player names his role and says whether it is a man or a woman. Heaven gives him a name if he has none in mind.
class ServerScene final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override;

    void draw(platform::Canvas& canvas) const override;

    bool ownsKeyboard() const override { return isTyping; }
    void onTextTyped(std::string_view text) override;
    void onKeyReleased(platform::Key key) override;

protected:
    void onCleanup() override;

private:
    void ShowLayer();
    void ShuRuNiCheng();
    void startTyping();
    void stopTyping();
    void submitTyped();
    void chooseName(const std::string& name);
    void ShangTianCiMing();
    void refreshNames();
    void XingBieXuanZe();
    void chooseSex(const std::string& sex);
    void QueRenXuanZe();
    void CreateRole();
    void onCreated(const std::optional<ServiceReply>& reply);
    void CreateRoleFinish();

    std::string SelName;
    std::string SelSex;                 // 男 or 女
    TextField nickname{.name = "昵称"}; // for where the phone's dialog is missing
    bool isTyping = false;
    std::optional<RandomNames> names; // read when heaven is first asked
    std::mt19937 random;
    LoginService service{game};
};
