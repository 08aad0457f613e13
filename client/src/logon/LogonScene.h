#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/logon/AccountLogin.h"
#include "client/src/logon/SavedAccounts.h"

#include <string>

// Where a player says who he is and where he plays: with one gesture when he has been here before, else through the
// account dialogs. A login leads to the game, or to the naming of a role.
class LogonScene final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onCreate() override;
    void onEnterTransitionFinish() override;
    void draw(platform::Canvas& canvas) const override;

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    // The main menu and what it leads to.
    void readTesters();
    void askServerList();
    void checkServerFinish();
    void ShowLayer();
    std::vector<MenuEntry> mainMenu();
    std::string serverText() const;
    void OnSelectServer();
    void OnViewUserProtocol();

    // Accounts that have been here before.
    void OnAutoLogin(const std::string& account);
    void loginAgain(const std::string& account);
    void OnOtherAccountsLogin(Speak IsSpeek = Speak::Now);
    void forgetAccount(const std::string& account);
    void forgetAllAccounts();

    // The account dialogs.
    void OnSelectLoginMode();
    void openDialog(OriginalView view, const OriginalViewOptions& options = {});
    void onDialogAnswer(const std::string& text);
    void enterWeChat(const std::string& openid);
    void modifyPassword(const AccountAnswer& typed);
    void resetPassword(const AccountAnswer& typed);
    void changePhone(const AccountAnswer& typed);
    LoginService::Answer speakOutcome();

    // What a login leads to.
    Entered entersGame();
    void SaveAssounts(const std::string& account, const std::string& digest, const LoginReply& reply);
    void checkAge(const std::string& account, const LoginReply& reply);
    void enterGame(const LoginReply& reply);

    LoginService service{game};
    SavedAccounts accounts{game};
    std::string Text_Tips; // empty once the server list has arrived
    enum class Menu {
        Main,
        Other,
        UserProto
    } which = Menu::Main; // the last one that the player left the main menu for
};
