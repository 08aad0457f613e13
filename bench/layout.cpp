// What it costs to build a menu anew, as a screen does once a second and whenever the player moves: a grid, and a long
// list of which one page is shown.
#include "base/src/packages/mvc/ViewBase.h"
#include "bench/Timing.h"
#include "client/src/Client.h"
#include "platform/scripted/Platform.h"

#include <cstdio>

namespace {

void measure(const char* name, int entries, const BindOptions& options)
{
    scripted::Platform platform;
    Client client(platform);
    ViewBase view(client.game());
    view.ShowMenu(options, [&view, entries] {
        Menu menu;
        for (int number = 1; number <= entries; ++number)
            menu.push_back({"第" + std::to_string(number) + "格，上滑进入", [&view] { view.RemoveSelfEx(); }, number});
        return menu;
    });
    std::printf("%s: %.1f us\n", name, median([&view] { view.RenewMenu(); }) * 1000);
}

} // namespace

int main()
{
    measure("a grid of 3 x 11", 33, {.Num_W = 3, .Num_H = 11});
    measure("a page of 1000 players", 1000, {.Num_H = 10});
}
