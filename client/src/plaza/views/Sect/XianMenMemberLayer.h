#pragma once

#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/PlazaViewBase.h"

// The members of the player's sect. A double tap offers what he may do with one by his rank.
class XianMenMemberLayer final : public PlazaViewBase {
public:
    using Members = std::vector<s2c_club_member>;

    // Who opens the list to have a member chosen hears of him in `choose`; else a slide up tells more of him.
    XianMenMemberLayer(Game& game, Members members, std::function<void(const s2c_club_member&)> choose = {})
        : PlazaViewBase(game), members(std::move(members)), choose(std::move(choose))
    {
    }

    void onEnter() override;

private:
    void TellMore(const s2c_club_member& member);
    const FriendEntry* FindFriend(const s2c_club_member& member) const; // null if he isn't one
    Menu Operations(const s2c_club_member& member);
    void Befriend(const s2c_club_member& member);
    void SetRank(const s2c_club_member& member, std::int32_t power);
    void HandOver(const s2c_club_member& member);
    void Expel(const s2c_club_member& member);
    void GoOnWith(const std::string& result);

    Members members; // in the server's order
    const std::function<void(const s2c_club_member&)> choose;
};
