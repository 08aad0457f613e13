#pragma once

#include "base/src/Game.h"
#include "base/src/records/Fields.h"
#include "client/src/external/Services.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The dialogs that belong to the phone, where the player types with the keyboard he knows.
enum class OriginalView : std::int32_t {
    Login = 0,
    Register = 1,
    ModifyPassword = 2,
    ResetPassword = 3,
    ChangePhone = 4,
    WeChat = 5,
    FreeText = 6
};

struct OriginalViewOptions {
    std::string title;
    std::int32_t min = 1; // characters
    std::int32_t max = 1;
    std::string account; // already filled in where the dialog is our own
    bool isLine = false; // there a line of prose, which may be empty
};

// What an account dialog answers: `action` says what the player wants, and the others what he typed for it.
struct AccountAnswer {
    std::string action;
    std::optional<std::string> username;
    std::optional<std::string> password;
    std::optional<std::string> account;
    std::optional<std::string> old_pwd;
    std::optional<std::string> new_pwd;
    std::optional<std::string> old_accounts;
    std::optional<std::string> new_account;
    std::optional<std::string> openid;
    FIELDS(action, username, password, account, old_pwd, new_pwd, old_accounts, new_account, openid)
};

// What a free text dialog answers. The player has confirmed if `result` is 1.
struct FreeTextAnswer {
    std::int32_t result = 0;
    std::optional<std::string> nickname;
    FIELDS(result, nickname)
};

// What the real-name check answers: a refusal by its code, or a token.
struct IdCardAnswer {
    std::int32_t code = 0;
    std::optional<std::string> token;
    FIELDS(code, token)
};

// What an operation of the phone came to. One that failed says why.
struct NativeResult {
    bool isDone = true;
    std::string message;

    explicit operator bool() const { return isDone; }
};

// What the game needs of a phone beyond speech and sound. Every operation can be called on every platform: where the
// phone has none, something sensible takes its place.
class MultiPlatform {
public:
    using Answer = std::function<void(std::string)>;

    explicit MultiPlatform(Game& game);

    void init_Config(const yl::SocialShare& share);
    void thirdPartyConfig(const yl::WeChat& configuration);
    void thirdPartyConfig(const yl::AliPay& configuration);
    // Pays an order, given as the JSON text that came from the server. The answer is "pay_true", or what went wrong;
    // none comes when the phone could not be asked.
    NativeResult thirdPartyPay(std::int32_t payType, const std::string& order, Answer answer);
    // The answer is a JSON object, or a message for the player; none comes when the player leaves without a word.
    NativeResult OpenOriginalView(OriginalView view, Answer answer, const OriginalViewOptions& options = {});
    std::string getMachineId();

    NativeResult checkRecordPermission();
    NativeResult startRecord(const std::string& fileName);
    NativeResult stopRecord();
    NativeResult cancelRecord();
    std::string getRecordpath(); // iOS chooses the file itself

    std::int32_t copyToClipboard(const std::string& text); // 1 when it was copied, else 0
    // Asks whether the owner of the account may play by his age.
    NativeResult checIdCard(const std::string& account, Answer answer);

private:
    NativeResult callPhone(std::string_view name, const std::vector<std::string>& arguments = {}, Answer answer = {});
    NativeResult withoutBridge();
    void configure(std::string_view name, const std::vector<std::string>& arguments);
    std::optional<std::string> testAnswer(OriginalView view) const;

    Game& game;
    const platform::Rules rules;
    const bool isPhone;
};
