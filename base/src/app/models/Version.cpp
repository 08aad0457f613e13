#include "base/src/app/models/Version.h"

#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <charconv>

namespace {

constexpr std::string_view file = "version.plist";
constexpr std::string_view key = "<key>res_client</key>";

} // namespace

std::optional<int> Version::getResVersion() const
{
    if (unsaved)
        return unsaved;
    const std::string text = game.platform.files().read(file).value_or("");
    const std::size_t found = text.find(key);
    if (found == std::string::npos)
        return std::nullopt;
    const std::size_t tag = text.find('<', found + key.size()); // <string> or <integer>
    const std::size_t begin = text.find('>', tag);
    if (tag == std::string::npos || begin == std::string::npos)
        return std::nullopt;
    int version = 0;
    if (std::from_chars(text.data() + begin + 1, text.data() + text.size(), version).ec != std::errc{})
        return std::nullopt;
    return version;
}

void Version::setResVersion(int version)
{
    const std::string text = fmt::format(R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
    {}
    <string>{}</string>
</dict>
</plist>
)",
                                         key, version);
    unsaved.reset();
    if (!game.platform.files().write(file, text)) {
        unsaved = version;
        game.platform.log("version.plist cannot be written");
    }
}
