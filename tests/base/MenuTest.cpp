#include "client/src/Client.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "platform/scripted/Platform.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

// Named 1, 2, 3 and so on, but for those without a name.
std::vector<MenuEntry> entriesOf(int count, int nameless = 0)
{
    std::vector<MenuEntry> entries;
    for (int number = 1; number <= count; ++number)
        entries.push_back(number == nameless ? MenuEntry{} : MenuEntry{std::to_string(number)});
    return entries;
}

TEST(Menu, LaysEntriesOutInAGrid)
{
    scripted::Platform platform;
    Client client(platform);
    struct Case {
        std::vector<MenuEntry> entries;
        BindOptions grid;
        const char* cells; // how many, then one of them: its number, name, place and size
        const char* onListScreen;
    };
    std::vector<MenuEntry> ownPlace = entriesOf(2);
    ownPlace[0].attr = CellArea{.x = 100, .y = 200, .w = 300, .h = 50};
    std::vector<MenuEntry> leftOut = entriesOf(3);
    leftOut[0] = When(false, leftOut[0]);
    for (const auto& [entries, grid, cells, onListScreen] : std::initializer_list<Case>{
             {entriesOf(7), {.Num_H = 7}, "7: 1 is 1 at 5,1151 740x181", "7: 1 is 1 at 5,1148.43 740x180.571"},
             {entriesOf(9, 5),
              {.Num_W = 3, .Num_H = 3},
              "8: 5 is 6 at 505,450 240x435",
              "8: 5 is 6 at 505,449.667 240x434.667"},
             {entriesOf(12), {.Num_H = 10}, "10: 1 is 1 at 5,1211 740x124", "10: 1 is 1 at 5,1205.6 740x123.4"},
             {ownPlace, {.Num_H = 2}, "2: 1 is 1 at 100,200 290x40", "2: 1 is 1 at 100,200 290x40"},
             {leftOut, {}, "2: 1 is 2 at 5,672 740x657", "2: 1 is 2 at 5,672 740x657"},
         }) {
        ViewBase view(client.game());
        PlazaViewBase listScreen(client.game());
        for (ViewBase* screen : {&view, static_cast<ViewBase*>(&listScreen)}) {
            screen->BindShouShi(entries, grid);
            const bool isMiddle = grid.Num_W == 3;
            const MenuCell& cell = *screen->GetItemSelByID(isMiddle ? 5 : 1);
            EXPECT_EQ(fmt::format("{}: {} is {} at {:g},{:g} {:g}x{:g}", screen->item_data->Num(), cell.id, cell.name,
                                  cell.x, cell.y, cell.w, cell.h),
                      screen == &view ? cells : onListScreen);
        }
    }
}

TEST(Menu, SpeaksWhatItIsAskedTo)
{
    scripted::Platform platform;
    Client client(platform);
    ViewBase view(client.game());
    const auto heard = [&](const std::vector<MenuEntry>& entries, const BindOptions& options) {
        const std::size_t before = platform.journal().events().size();
        view.BindShouShi(entries, options);
        std::string lines;
        for (std::size_t event = before; event < platform.journal().events().size(); ++event)
            lines += platform.journal().events()[event].lines.front().word + " ";
        return lines;
    };
    EXPECT_EQ(heard(entriesOf(2), {}), "say ");
    EXPECT_EQ(heard(entriesOf(2), {.Is_Speek = Speak::Append}), "add ");
    EXPECT_EQ(heard(entriesOf(2), {.Is_Speek = Speak::Silent}), "");
    EXPECT_EQ(heard({{}, {}}, {}), ""); // nothing to select, and nothing to say
    EXPECT_TRUE(view.GetItemSelByID()->isPlaceholder);
}

} // namespace
