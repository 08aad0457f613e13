#pragma once

#include "base/src/Game.h"
#include "platform/App.h"
#include "platform/Platform.h"

#include <memory>

// The whole client. It owns everything that a Game refers to, so two of them can run side by side.
class Client final : public platform::App {
public:
    explicit Client(platform::Platform& platform);
    ~Client() override;

    Game& game();

    void touch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override;
    void keyReleased(platform::Key key) override;
    void textTyped(std::string_view text) override;
    void background() override;
    void foreground() override;
    void call(std::string_view name, std::string_view text) override;
    void step() override;
    void draw(platform::Canvas& canvas) override;

private:
    struct World;
    std::unique_ptr<World> world;
};
