#include "base/src/app/MyApp.h"

#include "base/src/app/appdf.h"
#include "base/src/app/models/Version.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <fmt/format.h>

#include <stdexcept>

class MyApp::VersionLabel final : public Node {
public:
    using Node::Node;

    std::string text;

    void draw(platform::Canvas& canvas) const override
    {
        constexpr double margin = 10;
        constexpr double size = 24;
        canvas.text({margin, margin, game.appdf.WIDTH - 2 * margin, size * 2}, text, size, {128, 128, 128},
                    platform::TextAlign::BottomRight);
    }
};

MyApp::MyApp(Game& game, std::map<std::string, MakeView, std::less<>> rootViews)
    : Node(game), rootViews(std::move(rootViews)), version(std::make_unique<Version>(game))
{
    baseView = &addChild(std::make_unique<Node>(game));
    versionLabel = &addChild(std::make_unique<VersionLabel>(game));
    becomeRoot();
    showVersion();
}

MyApp::~MyApp() = default;

void MyApp::leaveScene()
{
    baseView->removeAllChildren();
    for (ViewBase* question : game.appdf.GetAllBaseView()) // what lay over the scene goes with it
        question->removeFromParent();
}

Node& MyApp::enterScene(std::string_view sceneName)
{
    leaveScene();
    const auto found = rootViews.find(sceneName);
    if (found == rootViews.end())
        throw std::logic_error(fmt::format("AppBase:createView() - not found view \"{}\" ", sceneName));
    game.platform.viewEntered(sceneName);
    return baseView->addChild(found->second(game));
}

void MyApp::showVersion()
{
    versionLabel->text = fmt::format("{}{}{}", appdf::BASE_C_VERSION, appdf::RELEASE_TIME,
                                     version->getResVersion().value_or(appdf::BASE_C_RESVERSION));
    game.platform.window().redraw();
}

void MyApp::finishStep()
{
    left.clear();
}

void MyApp::draw(platform::Canvas& canvas) const
{
    canvas.fill({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, {0, 0, 0});
}
