#include "platform/desktop/Samples.h"

#include <array>
#include <vector>

namespace platform {

namespace {

float between(float before, float from, float to, float after, float part)
{
    const float slopeFrom = (to - before) / 2, slopeTo = (after - from) / 2;
    const float bend = slopeFrom + slopeTo + 2 * (from - to);
    return from + part * (slopeFrom + part * (to - from - slopeFrom - bend + part * bend));
}

class Resampler final : public Samples {
public:
    Resampler(std::unique_ptr<Samples> samples, int rate) : source(std::move(samples)), step(double(rate) / mixRate) {}

    std::size_t read(std::span<Frame> frames) override
    {
        for (std::size_t made = 0; made < frames.size(); ++made) {
            for (; position >= 1; position -= 1) {
                if (next == held.size() && !refill())
                    return made;
                near = {near[1], near[2], near[3], held[next++]};
            }
            const auto part = float(position);
            frames[made] = {between(near[0].left, near[1].left, near[2].left, near[3].left, part),
                            between(near[0].right, near[1].right, near[2].right, near[3].right, part)};
            position += step;
        }
        return frames.size();
    }

    bool atEnd() const override { return next == held.size() && source->atEnd(); }
    void rewind() override { source->rewind(); }

private:
    bool refill()
    {
        held.resize(512);
        held.resize(source->read(held));
        next = 0;
        return !held.empty();
    }

    std::unique_ptr<Samples> source;
    double step;
    double position = 1;
    std::array<Frame, 4> near{};
    std::vector<Frame> held;
    std::size_t next = 0;
};

} // namespace

std::unique_ptr<Samples> atMixRate(std::unique_ptr<Samples> samples, int rate)
{
    if (rate == mixRate)
        return samples;
    return std::make_unique<Resampler>(std::move(samples), rate);
}

} // namespace platform
