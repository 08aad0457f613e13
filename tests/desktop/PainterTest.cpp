#include "platform/desktop/Painter.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <thread>

namespace {

TEST(DesktopPainter, LeavesNothingOfAnEarlierPicture)
{
    platform::Painter painter;
    const auto brightPixels = [&painter](const platform::Picture& picture) {
        painter.paint(picture, {.width = 100, .height = 200, .design = {100, 200}});
        while (painter.isBusy())
            std::this_thread::yield();
        const SDL_Surface& painted = *painter.painted();
        const auto* bytes = static_cast<const unsigned char*>(painted.pixels);
        return std::count_if(bytes, bytes + painted.h * painted.pitch, [](unsigned char byte) { return byte > 0; });
    };
    platform::Picture lines;
    lines.text({0, 100, 100, 100}, "签到", 50, {255, 255, 255}, platform::TextAlign::Center);
    lines.text({0, 0, 100, 100}, "邮件", 50, {255, 255, 255}, platform::TextAlign::Center);
    EXPECT_GT(brightPixels(lines), 0);
    EXPECT_EQ(brightPixels({}), 0);

    // As much of a text without end as there is room for.
    std::string text;
    for (int count = 0; count < 1'000'000; ++count)
        text += "山";
    platform::Picture endless;
    endless.text({0, 0, 100, 200}, text, 50, {255, 255, 255}, platform::TextAlign::Center);
    EXPECT_GT(brightPixels(endless), 0);
}

} // namespace
