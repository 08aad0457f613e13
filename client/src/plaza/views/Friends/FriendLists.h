#pragma once

#include "client/src/plaza/views/Friends/PeopleLayer.h"

// The lists of players that have to do with friends. A slide up tells more of somebody, a double tap what can be done
// with him.
namespace FriendLists {

PeopleKind Friends(Game& game);
PeopleKind Applicants(Game& game);     // who ask to become his friends
PeopleKind SectApplicants(Game& game); // who ask to join his sect
PeopleKind Blocked(Game& game);
PeopleKind Found(Game& game);
PeopleKind Recommended(Game& game);

// The player's friends, for another screen that lets him choose one. Who works in his own mine is not among them.
using Choose = std::function<void(PeopleLayer& list, const FriendEntry& chosen)>;
PeopleKind Picker(Game& game, Choose choose);
PeopleKind HomelandPicker(Game& game, std::string prompt, Choose choose); // whether he is online or not

} // namespace FriendLists
