#pragma once

#include "base/src/packages/mvc/Slot.h"

#include <map>
#include <string>
#include <string_view>

class Version;

// The one scene of the whole run. It holds a root view, which every other view lies on, and replaces it when the
// client goes from the start to the login, and from there to the game.
class MyApp final : public Node {
public:
    using MakeView = std::unique_ptr<Node> (*)(Game&);

    MyApp(Game& game, std::map<std::string, MakeView, std::less<>> rootViews);
    ~MyApp() override;

    // Removes the root view, with all that lies on it and over the scene.
    void leaveScene();
    // Enters the root view with this module path in its place.
    Node& enterScene(std::string_view sceneName);
    Version& getVersionMgr() { return *version; }
    void showVersion();

    std::string updateUrl;
    Slot<bool> backgroundcallback; // false: the player has left the program, true: he is back

    // Memory of what has left the scene is kept until the step is over.
    void destroyLater(std::unique_ptr<Node> node) { left.push_back(std::move(node)); }
    void finishStep();

    void draw(platform::Canvas& canvas) const override;

private:
    class VersionLabel;

    std::map<std::string, MakeView, std::less<>> rootViews;
    std::unique_ptr<Version> version;
    std::vector<std::unique_ptr<Node>> left;
    Node* baseView = nullptr;
    VersionLabel* versionLabel = nullptr;
};
