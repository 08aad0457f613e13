#include "practice/src/game/fight/Combatant.h"

#include <algorithm>
#include <utility>

namespace practice::fight {

const Lasting* Combatant::find(std::int32_t state) const
{
    const auto found = std::ranges::find(lasting, state, &Lasting::state);
    return found == lasting.end() ? nullptr : &*found;
}

double Combatant::get(double AttributeSet::*column) const
{
    constexpr double least = 20; // nothing takes away more than four fifths
    double percent = 100;
    for (const Lasting& change : lasting)
        if (change.column == column)
            percent += change.strength;
    const bool isOnFoot = column == &AttributeSet::speed && is(Dismounted);
    return (isOnFoot ? speedOnFoot : attributes.*column) * std::max(percent, least) / 100;
}

void Combatant::endTurn()
{
    for (Lasting& change : lasting)
        change.turns -= std::exchange(change.isNew, false) ? 0 : 1;
    std::erase_if(lasting, [](const Lasting& change) { return change.turns <= 0; });
}

} // namespace practice::fight
