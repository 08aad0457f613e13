// What it costs to lay out a menu of 3 by 11 entries, as a screen does whenever something has changed.
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/Client.h"
#include "platform/scripted/Platform.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>

int main()
{
    scripted::Platform platform;
    Client client(platform);
    ViewBase view(client.game());
    std::array<double, 1001> microseconds{};
    for (double& each : microseconds) {
        const auto start = std::chrono::steady_clock::now();
        std::vector<MenuEntry> entries;
        for (int number = 1; number <= 33; ++number)
            entries.push_back({"第" + std::to_string(number) + "格，上滑进入", [&view] { view.RemoveSelfEx(); }});
        view.BindShouShi(std::move(entries), {.Num_W = 3, .Num_H = 11});
        each = std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
    }
    std::ranges::nth_element(microseconds, microseconds.begin() + 500);
    std::printf("to lay out 3 x 11 entries: %.1f us\n", microseconds[500]);
}
