#include "practice/src/game/fight/Action.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

// A step takes a second, and its line is heard between two others. So the fallen come first, what has happened to
// several alike is told once, and so is the damage of all.

namespace practice::fight {

namespace {

// Short to hear: two digits of what is above ten thousand are enough.
std::string amount(double life)
{
    if (life < 10000)
        return fmt::format("{:.0f}", life);
    return life < 100000 ? fmt::format("{:.1f}万", life / 10000) : fmt::format("{:.0f}万", life / 10000);
}

} // namespace

std::string Action::tell(std::string_view deed) const
{
    std::vector<Mark> told = marks;
    std::ranges::stable_partition(told, [](const Mark& mark) { return !mark.who->isAlive(); });
    std::string text = fmt::format("{}{}{}{}", actor.side == own ? "" : "敌方", nameOf(actor), deed, sumUp(told));

    struct Part {
        std::string what;
        std::vector<const Combatant*> whom;
    };
    std::vector<Part> parts;
    for (const Mark& mark : told) {
        std::string what = wordsOf(mark);
        if (what.empty())
            continue;
        const auto same = std::ranges::find_if(
            parts, [&](const Part& part) { return part.what == what && part.whom.front()->side == mark.who->side; });
        Part& part = same == parts.end() ? parts.emplace_back(Part{.what = std::move(what)}) : *same;
        part.whom.push_back(mark.who);
    }
    bool areEnemiesNamed = false;
    for (const auto& [what, whom] : parts) {
        text += fmt::format("，{}{}", namesOf(whom, areEnemiesNamed), what);
        areEnemiesNamed = whom.front()->side != own;
    }
    return text;
}

// The damage or the relief of several, and what else has come over all of them.
std::string Action::sumUp(std::vector<Mark>& told) const
{
    std::vector<Mark*> struck, healed;
    double lost = 0, gained = 0;
    for (Mark& mark : told) {
        if (mark.lost > 0 && mark.who != &actor) {
            struck.push_back(&mark);
            lost += mark.lost;
        } else if (mark.gained >= 1) {
            healed.push_back(&mark);
            gained += mark.gained;
        }
    }
    std::string text;
    if (healed.size() > 1) {
        text += fmt::format("，共恢复{}", amount(gained));
        for (Mark* mark : healed)
            mark->gained = 0;
    }
    if (struck.size() < 2)
        return text;
    text += fmt::format("，共伤{}", amount(lost));
    const std::vector<std::string> common = struck.front()->words;
    const bool isCommon = std::ranges::all_of(struck, [&](const Mark* mark) { return mark->words == common; });
    for (Mark* mark : struck) {
        mark->isSummedUp = true;
        if (isCommon)
            mark->words.clear();
    }
    if (isCommon && !common.empty())
        text += fmt::format("，{}", fmt::join(common, "，"));
    return text;
}

std::string Action::wordsOf(const Mark& mark)
{
    if (!mark.who->isAlive())
        return "阵亡";
    std::vector<std::string> words = mark.words;
    if (mark.lost > 0 && !mark.isSummedUp)
        words.push_back(fmt::format("受伤{}", amount(mark.lost)));
    if (mark.gained >= 1)
        words.push_back(fmt::format("恢复{}", amount(mark.gained)));
    if (mark.lost > 0 || mark.gained >= 1)
        words.push_back(fmt::format("剩余{:.0f}%", std::ceil(100 * mark.who->life / mark.who->attributes.hp)));
    return fmt::format("{}", fmt::join(words, "，"));
}

std::string Action::namesOf(const std::vector<const Combatant*>& whom, bool areEnemiesNamed) const
{
    if (whom.size() == 1 && whom.front() == &actor)
        return "自身";
    const Side side = whom.front()->side;
    const auto standsThere = [side](const Combatant& each) { return each.side == side && each.isAlive(); };
    const auto areAll = whom.size() > 2 && std::ranges::all_of(whom, &Combatant::isAlive) &&
                        std::ranges::count_if(present, standsThere) == static_cast<std::ptrdiff_t>(whom.size());
    if (areAll)
        return side == own ? "我方全体" : "敌方全体";
    std::vector<std::string> names;
    for (const Combatant* each : whom)
        names.push_back(nameOf(*each));
    return fmt::format("{}{}", side == own || areEnemiesNamed ? "" : "敌方", fmt::join(names, "、"));
}

// Two of a name are told apart by where they stand.
std::string Action::nameOf(const Combatant& fighter) const
{
    constexpr std::string_view positions[] = {"前排左", "前排中", "前排右", "后排左", "后排中", "后排右"};
    const auto isSame = [&fighter](const Combatant& other) {
        return other.side == fighter.side && other.name == fighter.name;
    };
    const bool isAlone = std::ranges::count_if(present, isSame) == 1;
    return std::string(isAlone ? "" : positions[fighter.position]) + fighter.name;
}

} // namespace practice::fight
