#include "platform/desktop/Samples.h"

#include <SDL.h>
#include <mpg123.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <vector>

namespace platform {

namespace {

// A file in memory, as both decoders like to read it.
class MemoryFile {
public:
    explicit MemoryFile(std::string text) : bytes(std::move(text)) {}

    std::size_t read(void* to, std::size_t wanted)
    {
        const std::size_t count = std::min(wanted, bytes.size() - position);
        std::memcpy(to, bytes.data() + position, count);
        position += count;
        return count;
    }

    bool seek(std::int64_t offset, int from)
    {
        const std::size_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? position : bytes.size();
        const std::int64_t target = std::int64_t(start) + offset;
        if (target < 0 || target > std::int64_t(bytes.size()))
            return false;
        position = std::size_t(target);
        return true;
    }

    std::size_t tell() const { return position; }

private:
    std::string bytes;
    std::size_t position = 0;
};

MemoryFile& memory(void* file)
{
    return *static_cast<MemoryFile*>(file);
}

class OggSamples final : public Samples {
public:
    explicit OggSamples(std::string bytes) : file(std::move(bytes))
    {
        const ov_callbacks callbacks{
            [](void* to, std::size_t size, std::size_t count, void* from) {
                return size == 0 ? 0 : memory(from).read(to, size * count) / size;
            },
            [](void* from, ogg_int64_t offset, int whence) { return memory(from).seek(offset, whence) ? 0 : -1; },
            nullptr, [](void* from) { return long(memory(from).tell()); }};
        ended = ov_open_callbacks(&file, &decoder, nullptr, 0, callbacks) != 0;
    }
    ~OggSamples() override { ov_clear(&decoder); }

    int rate() { return ended ? 0 : int(ov_info(&decoder, -1)->rate); }

    std::size_t read(std::span<Frame> frames) override
    {
        std::size_t made = 0;
        while (made < frames.size() && !ended) {
            float** channels = nullptr;
            int part = 0;
            const long count = ov_read_float(&decoder, &channels, int(frames.size() - made), &part);
            if (count == OV_HOLE)
                continue; // a damaged page: the rest can still be heard
            if (count <= 0) {
                ended = true;
                break;
            }
            const float* left = channels[0];
            const float* right = ov_info(&decoder, -1)->channels > 1 ? channels[1] : left;
            for (long index = 0; index < count; ++index)
                frames[made++] = {left[index], right[index]};
        }
        return made;
    }

    bool atEnd() const override { return ended; }
    void rewind() override { ended = ov_pcm_seek(&decoder, 0) != 0; }

private:
    MemoryFile file;
    OggVorbis_File decoder{};
    bool ended;
};

class Mp3Samples final : public Samples {
public:
    explicit Mp3Samples(std::string bytes) : file(std::move(bytes)), decoder(mpg123_new(nullptr, nullptr))
    {
        int channels = 0, encoding = 0;
        mpg123_param(decoder, MPG123_ADD_FLAGS, MPG123_FORCE_FLOAT | MPG123_FORCE_STEREO | MPG123_QUIET, 0);
        mpg123_param(decoder, MPG123_RESYNC_LIMIT, 4096, 0); // what isn't sound at all is found out at once
        mpg123_replace_reader_handle(
            decoder, [](void* from, void* to, std::size_t count) { return ssize_t(memory(from).read(to, count)); },
            [](void* from, off_t offset, int whence) {
                return memory(from).seek(offset, whence) ? off_t(memory(from).tell()) : off_t(-1);
            },
            nullptr);
        ended = mpg123_open_handle(decoder, &file) != MPG123_OK ||
                mpg123_getformat(decoder, &hertz, &channels, &encoding) != MPG123_OK;
    }
    ~Mp3Samples() override { mpg123_delete(decoder); }

    int rate() const { return ended ? 0 : int(hertz); }

    std::size_t read(std::span<Frame> frames) override
    {
        std::size_t made = 0;
        while (made < frames.size() && !ended) {
            std::size_t bytes = 0;
            const int result =
                mpg123_read(decoder, frames.data() + made, (frames.size() - made) * sizeof(Frame), &bytes);
            made += bytes / sizeof(Frame);
            ended = result != MPG123_OK && result != MPG123_NEW_FORMAT;
        }
        return made;
    }

    bool atEnd() const override { return ended; }
    void rewind() override { ended = mpg123_seek(decoder, 0, SEEK_SET) < 0; }

private:
    MemoryFile file;
    mpg123_handle* decoder;
    long hertz = 0;
    bool ended;
};

// Short and not compressed: converted at once.
class WavSamples final : public Samples {
public:
    explicit WavSamples(const std::string& bytes)
    {
        SDL_AudioSpec spec{};
        Uint8* data = nullptr;
        Uint32 size = 0;
        if (SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1, &spec, &data, &size) == nullptr)
            return;
        SDL_AudioStream* stream = SDL_NewAudioStream(spec.format, spec.channels, spec.freq, AUDIO_F32SYS, 2, spec.freq);
        if (stream != nullptr && SDL_AudioStreamPut(stream, data, int(size)) == 0 &&
            SDL_AudioStreamFlush(stream) == 0) {
            frames.resize(std::size_t(SDL_AudioStreamAvailable(stream)) / sizeof(Frame));
            SDL_AudioStreamGet(stream, frames.data(), int(frames.size() * sizeof(Frame)));
            hertz = spec.freq;
        }
        SDL_FreeAudioStream(stream);
        SDL_FreeWAV(data);
    }

    int rate() const { return frames.empty() ? 0 : hertz; }

    std::size_t read(std::span<Frame> to) override
    {
        const std::size_t count = std::min(to.size(), frames.size() - next);
        std::copy_n(frames.begin() + std::ptrdiff_t(next), count, to.begin());
        next += count;
        return count;
    }

    bool atEnd() const override { return next == frames.size(); }
    void rewind() override { next = 0; }

private:
    std::vector<Frame> frames;
    std::size_t next = 0;
    int hertz = 0;
};

template <class Kind>
std::unique_ptr<Samples> open(std::string bytes)
{
    auto samples = std::make_unique<Kind>(std::move(bytes));
    const int rate = samples->rate();
    return rate > 0 ? atMixRate(std::move(samples), rate) : nullptr;
}

} // namespace

std::unique_ptr<Samples> openSound(std::string_view path, std::string file)
{
    if (path.ends_with(".ogg"))
        return open<OggSamples>(std::move(file));
    if (path.ends_with(".wav"))
        return open<WavSamples>(std::move(file));
    return path.ends_with(".mp3") ? open<Mp3Samples>(std::move(file)) : nullptr;
}

} // namespace platform
