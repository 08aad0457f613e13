#pragma once

#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/PlazaViewBase.h"

// Sects, all of them or those of a name. The player hears more of one, or asks to join it.
class XianMenListLayer final : public PlazaViewBase {
public:
    XianMenListLayer(Game& game, const Received<s2c_club_list>& first, std::string nickname)
        : PlazaViewBase(game), sects(first.begin(), first.end()), nickname(std::move(nickname))
    {
    }

    void onEnter() override;
    void OnSlidedLeft(double focusX, double focusY, int fingers) override;

private:
    bool AskForMore();
    void ShowSect(const SectListEntry& sect);
    void TouchApply(std::int32_t club_id);

    std::vector<SectListEntry> sects; // as far as they have come
    const std::string nickname;       // that the player searches for; empty: he hears all
    bool isPulled = false;            // two fingers ask for the next page
};

// Asks for the sects, and opens their list.
void OpenSects(PlazaViewBase& screen, const std::string& nickname = {});
