#include "client/src/plaza/views/Battle/BattleSound.h"

#include <algorithm>

namespace {

constexpr BattleSoundRow rows[] = {
#include "client/src/plaza/views/Battle/BattleSounds.inc" // tools/sounds/build.py measures the files
};
static_assert(std::ranges::is_sorted(rows, {}, &BattleSoundRow::file));

} // namespace

const BattleSoundRow* BattleSound(std::string_view file)
{
    const auto* row = std::ranges::lower_bound(rows, file, {}, &BattleSoundRow::file);
    return row != std::end(rows) && row->file == file ? row : nullptr;
}
