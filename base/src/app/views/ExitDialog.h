#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "platform/Audio.h"

#include <optional>

// Gives its root view the Back key: it asks, by a looping sound alone, whether to end the program.
class ExitDialog final : public Node {
public:
    using Node::Node;

    void open();

protected:
    void onCleanup() override;

private:
    enum class Answer { Open, Leave, Stay };

    void close(Answer given);
    void askBySound();
    void restoreSounds();

    std::optional<platform::AudioId> alertTipExit; // the looping sound, while a slide up ends the program
    Answer answer = Answer::Open;
    ViewBase* dialog = nullptr;
};

void regbackKey(ViewBase& view);
