#include "client/src/common/Util.h"

#include "client/src/common/Math.h"
#include "client/src/common/Utf8.h"

#include <algorithm>
#include <array>

namespace Util {
namespace {

bool isNamePart(std::string_view character)
{
    static constexpr std::array<std::string_view, 15> marks{"‘",  "’",  "“",  "”",  "、", "。", "《", "》",
                                                            "【", "】", "！", "（", "）", "？", "…"};
    if (character.size() > 1)
        return std::ranges::find(marks, character) == marks.end();
    const char byte = character.front();
    const bool printable = byte > ' ' && byte < 0x7F;
    const bool letter = (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z') || (byte >= '0' && byte <= '9');
    const bool space = byte == ' ' || (byte >= '\t' && byte <= '\r');
    return printable ? letter : !space;
}

} // namespace

std::string checkNickName(std::string_view name)
{
    std::string cleaned;
    for (const std::string_view character : Characters(name)) {
        if (isNamePart(character))
            cleaned += character;
    }
    return cleaned;
}

bool IsZero(std::int64_t server_time)
{
    return math::mod(server_time + 8 * 3600, 86400) == 0;
}

} // namespace Util
