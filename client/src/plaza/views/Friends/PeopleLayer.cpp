/*
 * Turns a PeopleKind into a menu with one entry for each person, keyed by role_id, followed by the
 * answers if the kind has them. The people are fetched anew each time the entries are built.
 * GoOnAfter relies on the keys to set the player down beside somebody who is leaving.
 */
#include "client/src/plaza/views/Friends/PeopleLayer.h"

#include <algorithm>

std::string PersonText(const FriendEntry& person)
{
    return FormatText("%s等级%d级,战力：%s", person.nickname, person.level, person.power);
}

std::string PersonAndState(const FriendEntry& person)
{
    return PersonText(person) + ",当前" + (person.online == online ? "在线" : "离线");
}

void PeopleLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowPeople({.prompt = kind.people().empty() ? "" : kind.prompt});
}

bool PeopleLayer::takesGesture(Gesture event, double x, double y, int fingers)
{
    // Just a double tap outside a submenu is taken over, and passed on as if made with one finger.
    // Other gestures keep their usual meaning.
    if (!kind.opensWithTwoFingers || event != Gesture::DoubleClick || isInSubMenu())
        return PlazaViewBase::takesGesture(event, x, y, fingers);
    OnDoubleClick(x, y, 1);
    return true;
}

void PeopleLayer::ShowPeople(BindOptions options)
{
    options.Num_H = kind.Num_H;
    options.whenEmpty = kind.whenEmpty;
    if (kind.more)
        options.more = [this] { return kind.more(*this); };
    ShowMenu(options, [this] {
        Menu menu;
        for (const FriendEntry& person : kind.people()) {
            MenuEntry entry{kind.text(person), {}, person.role_id};
            if (kind.touch)
                entry.callback = [this, person] { kind.touch(*this, person); };
            if (kind.operations)
                entry.onDoubleClick = [this, person] { ShowOperations(person); };
            menu.push_back(entry);
            if (!kind.answers)
                continue;
            constexpr std::int64_t beyondIds = std::int64_t{1} << 32;
            for (MenuEntry answer : kind.answers(*this, person)) {
                // Each answer's key is 2^32 above that of the entry before it, out of reach of
                // 32-bit IDs. For role_id 5 the first answer gets 4294967301 and the second
                // 8589934597, so the keys stay distinct.
                answer.key = menu.back().key + beyondIds;
                answer.onDoubleClick = entry.onDoubleClick;
                answer.isPart = true;
                menu.push_back(std::move(answer));
            }
        }
        return menu;
    });
}

void PeopleLayer::ShowOperations(const FriendEntry& person)
{
    // Asked beforehand, so that a person with nothing to do opens no empty submenu.
    if (!kind.operations(*this, person).empty())
        ShowSubMenu({.Num_H = 7}, [this, person] { return kind.operations(*this, person); });
}

void PeopleLayer::GoOnAfter(const FriendEntry& person)
{
    const People people = kind.people();
    const auto leaving = std::ranges::find(people, person.role_id, &FriendEntry::role_id);
    if (people.size() < 2 || leaving == people.end())
        return ReturnToMenu();
    // Of A, B and C, C follows when B leaves, and B when C leaves. The size test above ensures
    // that the last one has somebody before him.
    const auto next = leaving + 1 == people.end() ? leaving - 1 : leaving + 1;
    ShowPeople({.Is_Speek = Speak::Append, .IsSetKey = next->role_id});
}
