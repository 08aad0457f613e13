#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Speaks a short message at once and lets it float up the screen. It takes no input.
void showToast(Game& game, std::string_view message, double delaytime = 2);

enum class QueryType {
    Notice,   // a slide up goes on
    Question, // up confirms, down cancels, and the player is told so
    OwnWords  // a question whose message says itself what up and down do
};

struct ShowDialogOptions {
    QueryType queryType = QueryType::Notice;
    int confirmAfter = 0; // seconds for which a slide up is refused: a risky answer is not given in passing
};

using DialogAnswer = std::function<void(bool confirmed)>;

// A spoken question or notice over a view. The answer comes once, after the dialog has gone.
void ShowDialog(ViewBase& context, const std::string& message, DialogAnswer callback = {},
                const ShowDialogOptions& options = {});
// Over everything, when there is no view to ask from.
void ShowDialog(Game& game, const std::string& message, DialogAnswer callback = {},
                const ShowDialogOptions& options = {});
// With a view of its own class, such as one that also takes typed text.
void ShowDialog(Node& parent, std::unique_ptr<ViewBase> dialog, const std::string& message, DialogAnswer callback,
                const ShowDialogOptions& options);

inline constexpr std::string_view confirmPrompt = "上滑确认，下滑取消";

// An open question that something was said over is heard again.
void repeatQuestion(Game& game);

// The view of a spoken dialog. The tutorial judges its gestures if a step has asked the player to open it.
std::unique_ptr<ViewBase> makeDialogView(Game& game);

// The texts of a dialog, one below the other, for those who see a little.
class DialogPanel final : public Node {
public:
    using Node::Node;

    void draw(platform::Canvas& canvas) const override;

    std::vector<std::string> texts;
};
