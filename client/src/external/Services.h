#pragma once

#include "base/src/records/Fields.h"
#include "platform/Platform.h"

#include <cstdint>
#include <string>

// The services around the game, and what the phone's own layer has to know of them. Their addresses and identifiers
// are settings of the deployment.
namespace yl {

// Their codes.
namespace ThirdParty {
inline constexpr std::int32_t WECHAT = 0;
inline constexpr std::int32_t CIRCLE = 1;
inline constexpr std::int32_t ALIPAY = 2;
inline constexpr std::int32_t IAP = 4;
} // namespace ThirdParty

// Whether the entries that lead to payments are listed.
inline constexpr bool IosPayMent = true;

struct SocialShare {
    explicit SocialShare(const platform::Platform& platform)
        : url(platform.option("HTTP_URL")), sendUrl(platform.option("URL_LOGIN") + "/SmsCode?mobile=")
    {
    }

    std::string title = "游戏大厅";
    std::string content = "来自游戏大厅的分享";
    std::string url;
    std::string sendUrl; // asks for an SMS code once the phone number is appended
};

struct WeChat {
    explicit WeChat(const platform::Platform& platform)
        : AppID(platform.option("AppID")), AppSecret(platform.option("AppSecret")), URL(platform.option("HTTP_URL"))
    {
    }

    std::string AppID;
    std::string AppSecret;
    std::string PartnerID;
    std::string PayKey;
    std::string URL;
    FIELDS(AppID, AppSecret, PartnerID, PayKey, URL)
};

struct AliPay {
    explicit AliPay(const platform::Platform& platform)
        : AliSchemes(platform.option("AliSchemes")), NotifyURL(platform.option("HTTP_URL") + "/Pay/ZFB/notify_url.aspx")
    {
    }

    std::string AliSchemes; // the word by which the payment app comes back to this one
    std::string PartnerID = " ";
    std::string SellerID = " ";
    std::string RsaKey = " ";
    std::string NotifyURL;
    FIELDS(AliSchemes, PartnerID, SellerID, RsaKey, NotifyURL)
};

} // namespace yl
