#include "platform/desktop/Painter.h"

#include <SDL.h>
#include <SDL_ttf.h>
#include <fontconfig/fontconfig.h>

#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

namespace platform {

namespace {

using Texture = std::unique_ptr<SDL_Texture, decltype(&SDL_DestroyTexture)>;
using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// The desktop's own Chinese font. Each size takes some megabytes, so there are but two: one to measure with, since the
// proportions are the same at every size, and one to write with.
class Fonts {
public:
    Fonts()
    {
        TTF_Init();
        FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>("sans-serif:lang=zh-cn"));
        FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
        FcDefaultSubstitute(wanted);
        FcResult result = FcResultNoMatch;
        if (FcPattern* match = FcFontMatch(nullptr, wanted, &result)) {
            FcChar8* file = nullptr;
            int face = 0;
            FcPatternGetInteger(match, FC_INDEX, 0, &face);
            if (FcPatternGetString(match, FC_FILE, 0, &file) == FcResultMatch) {
                measured = open(reinterpret_cast<const char*>(file), face);
                written = open(reinterpret_cast<const char*>(file), face);
            }
            FcPatternDestroy(match);
        }
        FcPatternDestroy(wanted);
    }

    ~Fonts()
    {
        for (TTF_Font* font : {measured, written})
            if (font != nullptr)
                TTF_CloseFont(font);
        TTF_Quit();
    }

    Fonts(const Fonts&) = delete;
    Fonts& operator=(const Fonts&) = delete;

    explicit operator bool() const { return measured != nullptr && written != nullptr; }

    // The font to write with, for as long as no other size is wanted.
    TTF_Font* get(int pixels)
    {
        if (std::exchange(size, pixels) != pixels)
            TTF_SetFontSize(written, pixels);
        return written;
    }

    int lineSkip(int pixels) const { return (TTF_FontLineSkip(measured) * pixels + measuredSize - 1) / measuredSize; }
    // The first lines of a text, as many as are wanted.
    std::vector<std::string> wrap(std::string_view text, int width, int pixels, std::size_t most) const;

private:
    static constexpr int measuredSize = 100;

    static TTF_Font* open(const char* file, int face)
    {
        TTF_Font* font = TTF_OpenFontIndex(file, measuredSize, face & 0xFFFF);
        if (font != nullptr)
            TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL); // else each size has widths of its own
        return font;
    }

    TTF_Font* measured = nullptr;
    TTF_Font* written = nullptr;
    int size = measuredSize;
};

bool isInsideWord(std::string_view text, std::size_t at)
{
    const auto isLatin = [](char character) { return character > ' '; }; // bytes of Chinese characters are negative
    return at > 0 && at < text.size() && isLatin(text[at - 1]) && isLatin(text[at]);
}

// Chinese breaks anywhere, a Latin word only when it fills a line alone.
std::vector<std::string> Fonts::wrap(std::string_view text, int width, int pixels, std::size_t most) const
{
    const std::size_t longest = std::size_t(width) * 4; // bytes: no character is narrower than a pixel
    std::vector<std::string> lines;
    while (!text.empty() && lines.size() < most) {
        std::string line(text.substr(0, longest));
        line.resize(std::min(line.size(), line.find('\n')));
        int extent = 0, characters = 0;
        TTF_MeasureUTF8(measured, line.c_str(), width * measuredSize / pixels, &extent, &characters);
        std::size_t end = 0;
        for (int count = 0; end < line.size() && (count < std::max(characters, 1) || (line[end] & 0xC0) == 0x80); ++end)
            count += (line[end] & 0xC0) != 0x80 ? 1 : 0;
        std::size_t earlier = end;
        while (isInsideWord(line, earlier))
            --earlier;
        line.resize(earlier > 0 ? earlier : end);
        text.remove_prefix(line.size());
        if (text.starts_with('\n') || text.starts_with(' '))
            text.remove_prefix(1);
        lines.push_back(std::move(line));
    }
    return lines;
}

class Brush {
public:
    Brush(SDL_Surface* surface, const Viewport& viewport, Fonts& fonts)
        : renderer(SDL_CreateSoftwareRenderer(surface)), viewport(viewport), fonts(fonts)
    {
        SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
    }
    ~Brush() { SDL_DestroyRenderer(renderer); }
    Brush(const Brush&) = delete;
    Brush& operator=(const Brush&) = delete;

    void paint(const Picture::Item& item)
    {
        const SDL_Rect area = pixels(item.area);
        if (item.text.empty()) {
            SDL_SetRenderDrawColor(renderer, item.color.red, item.color.green, item.color.blue, item.color.alpha);
            SDL_RenderFillRect(renderer, &area);
            return;
        }
        if (area.w <= 0 || area.h <= 0 || !fonts)
            return;
        const auto room = [&](int size) { return std::size_t(area.h / fonts.lineSkip(size)); };
        const auto fits = [&](int size) {
            return fonts.wrap(item.text, area.w, size, room(size) + 1).size() <= room(size);
        };
        constexpr int smallest = 10; // pixels
        int size = smallest, tooLarge = std::max(smallest, int(item.size * viewport.scale)) + 1;
        while (tooLarge - size > 1) {
            const int middle = (size + tooLarge) / 2;
            (fits(middle) ? size : tooLarge) = middle;
        }
        const auto lines = fonts.wrap(item.text, area.w, size, room(size) + 1);
        SDL_RenderSetClipRect(renderer, &area);
        const int skip = fonts.lineSkip(size);
        const int spare = area.h - skip * int(lines.size());
        int y = area.y + (item.align == TextAlign::Center ? std::max(0, spare / 2) : spare);
        for (const std::string& line : lines) {
            write(fonts.get(size), line, item, area, y);
            y += skip;
        }
        SDL_RenderSetClipRect(renderer, nullptr);
    }

private:
    void write(TTF_Font* font, const std::string& line, const Picture::Item& item, const SDL_Rect& area, int y)
    {
        const SDL_Color color{item.color.red, item.color.green, item.color.blue, item.color.alpha};
        const Surface glyphs(TTF_RenderUTF8_Blended(font, line.c_str(), color), SDL_FreeSurface);
        if (!glyphs)
            return;
        const Texture texture(SDL_CreateTextureFromSurface(renderer, glyphs.get()), SDL_DestroyTexture);
        const int spare = area.w - glyphs->w;
        const SDL_Rect place{area.x + (item.align == TextAlign::Center ? spare / 2 : spare), y, glyphs->w, glyphs->h};
        SDL_RenderCopy(renderer, texture.get(), nullptr, &place);
    }

    SDL_Rect pixels(const Rectangle& area) const
    {
        const auto x = [&](double value) { return int(std::lround(viewport.left + value * viewport.scale)); };
        const auto y = [&](double value) {
            return int(std::lround(viewport.top + (viewport.design.height - value) * viewport.scale));
        };
        const int left = x(area.x), top = y(area.y + area.height);
        return {left, top, x(area.x + area.width) - left, y(area.y) - top};
    }

    SDL_Renderer* renderer;
    const Viewport& viewport;
    Fonts& fonts;
};

} // namespace

void Picture::fill(const Rectangle& area, Color color)
{
    items.push_back({area, color, {}});
}

void Picture::text(const Rectangle& area, std::string_view text, double size, Color color, TextAlign align)
{
    if (!text.empty())
        items.push_back({area, color, std::string(text), size, align});
}

Painter::Painter() : thread([this](const std::stop_token& stop) { work(stop); }) {}

Painter::~Painter()
{
    thread.request_stop();
    thread.join();
    SDL_FreeSurface(surface);
}

bool Painter::isBusy() const
{
    const std::lock_guard lock(mutex);
    return isPainting;
}

void Painter::paint(Picture picture, const Viewport& viewport)
{
    const std::lock_guard lock(mutex);
    job = Job{std::move(picture), viewport};
    isPainting = true;
    wake.notify_one();
}

SDL_Surface* Painter::painted() const
{
    const std::lock_guard lock(mutex);
    return isPainting ? nullptr : surface;
}

void Painter::work(const std::stop_token& stop)
{
    Fonts fonts;
    std::unique_lock lock(mutex);
    while (wake.wait(lock, stop, [this] { return job.has_value(); })) {
        const Job current = std::move(*job);
        job.reset();
        lock.unlock();
        const Viewport& viewport = current.viewport;
        if (surface == nullptr || surface->w != viewport.width || surface->h != viewport.height) {
            SDL_FreeSurface(surface);
            surface = SDL_CreateRGBSurfaceWithFormat(0, viewport.width, viewport.height, 32, SDL_PIXELFORMAT_RGB888);
        }
        if (surface != nullptr) {
            SDL_SetClipRect(surface, nullptr); // that of the last text painted before
            SDL_FillRect(surface, nullptr, 0);
            Brush brush(surface, viewport, fonts);
            for (const Picture::Item& item : current.picture.contents())
                brush.paint(item);
        }
        lock.lock();
        isPainting = false;
    }
}

} // namespace platform
