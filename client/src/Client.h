#pragma once

#include "platform/App.h"
#include "platform/Platform.h"

// The whole client: everything that changes while it runs belongs to one of these.
class Client final : public platform::App {
public:
    explicit Client(platform::Platform& platform);
    ~Client() override;

    void touch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override;
    void keyReleased(platform::Key key) override;
    void textTyped(std::string_view text) override;
    void background() override;
    void foreground() override;
    void call(std::string_view name, std::string_view text) override;
    void step() override;
    void draw(platform::Canvas& canvas) override;
};
