#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The base of the lists of chapters and of checkpoints. The player begins with the entry that he chose last, or else
// with the newest, and hears it again when he comes back from there.
class CampaignViewBase : public PlazaViewBase {
public:
    // The id of the campaign or of the chapter whose list this is.
    CampaignViewBase(Game& game, std::int32_t list) : PlazaViewBase(game), list(list) {}

protected:
    void ShowList(int rows, std::function<Menu()> entries);
    template <class View>
    void OpenChosen(std::int32_t id)
    {
        choose(id, Open<View>(id));
    }

    const std::int32_t list;

private:
    void choose(std::int32_t id, ViewBase& chosen);
};
