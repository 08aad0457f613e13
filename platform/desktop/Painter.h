#pragma once

#include "platform/Window.h"

#include <condition_variable>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

struct SDL_Surface;

namespace platform {

// Where the design area lies in the window: the scale is pixels for each design unit.
struct Viewport {
    int width = 0, height = 0; // of the window, in pixels
    Size design;
    double scale = 1;
    double left = 0, top = 0;
};

// What the client wants to be seen, noted down at once and painted later.
class Picture final : public Canvas {
public:
    struct Item {
        Rectangle area;
        Color color;
        std::string text; // empty: the area is filled
        double size = 0;
        TextAlign align = TextAlign::Center;
    };

    void fill(const Rectangle& area, Color color) override;
    void text(const Rectangle& area, std::string_view text, double size, Color color, TextAlign align) override;

    const std::vector<Item>& contents() const { return items; }

private:
    std::vector<Item> items;
};

// Paints pictures on a thread of its own, one at a time: glyphs take longer than a step may.
class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    bool isBusy() const;
    void paint(Picture picture, const Viewport& viewport); // only when not busy
    // The last picture, until the next one is begun; null before the first is done, and while one is painted.
    SDL_Surface* painted() const;

private:
    struct Job {
        Picture picture;
        Viewport viewport;
    };

    void work(const std::stop_token& stop);

    mutable std::mutex mutex;
    std::condition_variable_any wake;
    std::optional<Job> job;
    bool isPainting = false;
    SDL_Surface* surface = nullptr;
    std::jthread thread;
};

} // namespace platform
