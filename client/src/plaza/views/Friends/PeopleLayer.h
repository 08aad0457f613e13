#pragma once

#include "client/src/network/PersonCodes.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/FriendDataHandle.h"

#include <algorithm>
#include <memory>

// "张三等级30级,战力：1200", as the player hears of anybody; and the same with ",当前在线".
std::string PersonText(const FriendEntry& person);
std::string PersonAndState(const FriendEntry& person);

class PeopleLayer;

// Entries about one person: what can be done with him.
using PersonMenu = std::function<Menu(PeopleLayer& list, const FriendEntry& person)>;

// One list of players: who is in it, how the player hears of each, and what he can do with one.
struct PeopleKind {
    std::function<People()> people; // in the order in which he hears them
    std::string prompt{};
    std::string whenEmpty{};
    std::function<std::string(const FriendEntry& person)> text = PersonAndState;
    std::function<void(PeopleLayer& list, const FriendEntry& person)> touch{};
    PersonMenu answers{};                          // heard after each of them
    PersonMenu operations{};                       // behind a double tap, if there are any
    std::function<bool(PeopleLayer& list)> more{}; // as in BindOptions
    int Num_H = 10;
    bool opensWithTwoFingers = false; // the operations, where two fingers would copy
};

class PeopleLayer final : public PlazaViewBase {
public:
    PeopleLayer(Game& game, PeopleKind kind) : PlazaViewBase(game), kind(std::move(kind)) {}

    void onEnter() override;

    // Once somebody is about to leave the list: back to it, where the player hears who comes next.
    void GoOnAfter(const FriendEntry& person);

protected:
    bool takesGesture(Gesture event, double x, double y, int fingers) override;

private:
    void ShowPeople(BindOptions options);
    void ShowOperations(const FriendEntry& person);

    const PeopleKind kind;
};

// A row of another message, as one of people. Of a team it is the leader, with the team's id.
template <class Row>
FriendEntry PersonOf(const Row& row)
{
    FriendEntry person;
    if constexpr (requires { row.team_id; })
        person.role_id = row.team_id;
    else
        person.role_id = row.role_id;
    person.nickname = row.nickname;
    person.level = row.level;
    person.power = row.power;
    person.online = row.online;
    return person;
}

// Opens a list that the server gives in pages of ten, the next one as the player goes on. `ask` makes the request for
// a page, of which the first is 0.
template <class Row, class Ask>
void OpenPeoplePages(PlazaViewBase& screen, std::string_view wait, PeopleKind kind, Ask ask)
{
    struct Pages {
        People people;
        std::int32_t next = 0;
        bool isAll = false;
    };
    const auto pages = std::make_shared<Pages>();
    const auto keep = [pages](const Received<Row>& rows) {
        constexpr std::size_t fullPage = 10;
        const std::size_t before = pages->people.size();
        for (const Row& row : rows) {
            const FriendEntry person = PersonOf(row);
            if (person.role_id != nobody && !std::ranges::count(pages->people, person.role_id, &FriendEntry::role_id))
                pages->people.push_back(person);
        }
        // A server that doesn't count pages sends everybody each time.
        pages->isAll = rows.size() != fullPage || pages->people.size() == before;
        ++pages->next;
    };
    kind.people = [pages] { return pages->people; };
    kind.more = [pages, keep, ask](PeopleLayer& list) {
        if (!pages->isAll) {
            list.Request<Row>(ask(pages->next), "正在获取信息，请稍后...", [&list, keep](const Received<Row>& rows) {
                keep(rows);
                list.GoOn();
            });
        }
        return !pages->isAll;
    };
    screen.Request<Row>(ask(pages->next), wait, [&screen, kind, keep](const Received<Row>& rows) {
        keep(rows);
        screen.Open<PeopleLayer>(kind);
    });
}
