#include "client/src/plaza/views/Campaigns/ChapterLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Campaigns/CheckpointLayer.h"

void ChapterLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowList(static_cast<int>(Chapters().size()), [this] { return Chapters(); });
    PlayMusic("sound/bmg/ChapterAndStageBg.mp3");
}

Menu ChapterLayer::Chapters()
{
    Menu menu;
    for (const ChapterRecord& chapter : game.DataCoreHandle.Battles.Chapters(list)) {
        const std::string text =
            FormatText("第%s章，%s%s", menu.size() + 1, chapter.ChapterName, chapter.IsAllPass ? ",已通关" : "");
        const auto open = [this, id = chapter.ID] { OpenChosen<CheckpointLayer>(id); };
        const auto describe = [this, story = chapter.ChapterDescription] { showToast(game, story, 5); };
        menu.push_back(When(chapter.IsVisible, {text, open, chapter.ID, describe}));
    }
    return menu;
}
