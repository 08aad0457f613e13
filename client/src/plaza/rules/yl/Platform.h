#pragma once

#include <cstdint>

namespace yl {

// Codes of the services behind the phone's native layer.
namespace ThirdParty {
inline constexpr std::int32_t WECHAT = 0;
inline constexpr std::int32_t CIRCLE = 1;
inline constexpr std::int32_t ALIPAY = 2;
inline constexpr std::int32_t IAP = 4;
} // namespace ThirdParty

// Whether the entries that lead to payments are listed.
inline constexpr bool IosPayMent = true;

} // namespace yl
