#include "platform/desktop/DiskFiles.h"
#include "platform/desktop/EspeakSpeecher.h"
#include "platform/desktop/Mixer.h"
#include "platform/desktop/SoundCard.h"
#include "platform/scripted/Files.h"
#include "tests/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <csignal>
#include <thread>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

using namespace std::chrono_literals;
using platform::AudioState;

namespace {

constexpr std::size_t tenth = platform::mixRate / 10;

// A steady tone of full loudness, a tenth of a second long.
class Tone final : public platform::Samples {
public:
    std::size_t read(std::span<platform::Frame> frames) override
    {
        const std::size_t count = std::min(left, frames.size());
        std::ranges::fill(frames.first(count), platform::Frame{0.5F, 0.5F});
        left -= count;
        return count;
    }
    bool atEnd() const override { return left == 0; }
    void rewind() override { left = tenth; }

private:
    std::size_t left = tenth;
};

struct Sounds : testing::Test {
    float loudness(std::size_t frames)
    {
        std::vector<platform::Frame> heard(frames);
        mixer.render(heard);
        return std::abs(heard.back().left);
    }

    TestFolder folder;
    platform::DiskFiles files{scripted::projectFolder(), folder.path};
    std::vector<std::string> logged;
    platform::Mixer mixer{files, [this](std::string_view line) { logged.emplace_back(line); }};
};

} // namespace

TEST_F(Sounds, FollowTheirVolumeAndPause)
{
    const auto id = mixer.play(std::make_unique<Tone>());
    EXPECT_FLOAT_EQ(loudness(10), 0.5F);
    mixer.setVolume(id, 0.2);
    EXPECT_NEAR(loudness(300), 0.1F, 1e-5);
    mixer.pause(id);
    EXPECT_FLOAT_EQ(loudness(300), 0);
    EXPECT_EQ(mixer.state(id), AudioState::Paused);
    EXPECT_FLOAT_EQ(loudness(tenth * 2), 0);
    mixer.resume(id);
    EXPECT_NEAR(loudness(300), 0.1F, 1e-5);
    mixer.stop(id);
    EXPECT_EQ(mixer.state(id), AudioState::Ended);
    EXPECT_FLOAT_EQ(loudness(300), 0);
}

namespace {

// Each frame is louder than the one before by one unit. It begins when it is ready.
class Rise final : public platform::Samples {
public:
    static constexpr float unit = 1e-4F;

    explicit Rise(const bool& isReady) : isReady(isReady) {}

    std::size_t read(std::span<platform::Frame> frames) override
    {
        if (!isReady)
            return 0;
        for (platform::Frame& frame : frames)
            frame.left = unit * float(next++);
        return frames.size();
    }
    bool atEnd() const override { return false; }
    void rewind() override {}

private:
    const bool& isReady;
    int next = 0;
};

} // namespace

// A sound server holds much of the mix, and what has not been heard yet is taken back for the sake of what is new.
TEST_F(Sounds, GoOnWithoutABreakWhenTheyAreTakenBack)
{
    mixer.keep(1000, [] {});
    const auto loudnessAfter = [this](std::size_t back, std::size_t frames) {
        mixer.takeBack(back);
        return loudness(frames) / Rise::unit;
    };
    const bool isReady = true;
    bool isVoiceReady = false;
    const auto music = mixer.play(std::make_unique<Rise>(isReady));
    EXPECT_NEAR(loudnessAfter(0, 1000), 999, 0.1);
    mixer.play(std::make_unique<Rise>(isVoiceReady));
    EXPECT_NEAR(loudnessAfter(400, 400), 999, 0.1);
    EXPECT_TRUE(mixer.isAwaiting());
    EXPECT_FALSE(mixer.hasNews());
    isVoiceReady = true;
    EXPECT_TRUE(mixer.hasNews());
    EXPECT_NEAR(loudnessAfter(300, 300), 999 + 299, 0.1);
    EXPECT_FALSE(mixer.isAwaiting());
    mixer.stop(music);
    EXPECT_NEAR(loudnessAfter(200, 200), 299, 0.1);

    const auto tone = mixer.play(std::make_unique<Tone>());
    loudness(tenth + 900);
    EXPECT_EQ(mixer.state(tone), AudioState::Playing); // its last frames are still to be heard
    loudness(200);
    EXPECT_EQ(mixer.state(tone), AudioState::Ended);
}

TEST_F(Sounds, TellTheirEndOnceAndOnlyOnTheFrameThread)
{
    int ends = 0;
    const auto count = [&](platform::AudioId, const std::string&) { ++ends; };
    const auto first = mixer.play(std::make_unique<Tone>());
    const auto stopped = mixer.play(std::make_unique<Tone>());
    mixer.onFinished(first, count);
    mixer.onFinished(stopped, count);
    mixer.stop(stopped);
    loudness(tenth * 2);
    EXPECT_EQ(mixer.state(first), AudioState::Ended);
    EXPECT_EQ(ends, 0);
    mixer.poll();
    mixer.poll();
    EXPECT_EQ(ends, 1);
}

TEST_F(Sounds, AreFoundInTheResourceFolders)
{
    std::string ended;
    const auto cue = mixer.play({.path = "sounds/ui/SlidedLeft.ogg"});
    mixer.onFinished(cue, [&](platform::AudioId, const std::string& path) { ended = path; });
    const auto wav = mixer.play({.path = "sound/xuanhuandao/pick_up_box.wav"});
    EXPECT_EQ(mixer.state(wav), AudioState::Playing);
    const auto music = mixer.play({.path = "sound/bmg/PlazaBmg.mp3", .loop = true});
    std::vector<platform::Frame> heard(platform::mixRate);
    mixer.render(heard);
    EXPECT_TRUE(std::ranges::any_of(heard, [](const platform::Frame& frame) { return frame.left > 0.1F; }));
    mixer.poll();
    EXPECT_EQ(ended, "sounds/ui/SlidedLeft.ogg");
    for (int second = 0; second < 60; ++second)
        mixer.render(heard);
    EXPECT_EQ(mixer.state(music), AudioState::Playing);
}

TEST_F(Sounds, ThatAreMissingAreLoggedOnce)
{
    ASSERT_TRUE(files.write("broken.ogg", "OggS, but no more"));
    ASSERT_TRUE(files.write("voice.mp3", files.readPackaged("client/res/sound/SoundOver.ogg").value()));
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(mixer.play({.path = "none.ogg"}), platform::noAudio);
        EXPECT_EQ(mixer.play({.path = "broken.ogg"}), platform::noAudio);
        EXPECT_EQ(mixer.play({.path = "voice.mp3"}), platform::noAudio);
    }
    EXPECT_EQ(logged.size(), 3U);
}

// A sound server that hangs, or gives its card to somebody else, keeps the line and takes nothing.
TEST_F(Sounds, EndWhileTheOutputTakesNothing)
{
    const std::string pipe = folder.path / "output";
    mkfifo(pipe.c_str(), 0600);
    const int end = open(pipe.c_str(), O_RDWR | O_NONBLOCK);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    platform::SoundCard card(mixer, [](std::string_view) {});
    const auto pass = [&card](auto length) {
        for (const auto until = std::chrono::steady_clock::now() + length; std::chrono::steady_clock::now() < until;) {
            card.poll();
            std::this_thread::sleep_for(5ms);
        }
    };
    pass(1s); // until its buffers are full
    const auto tone = mixer.play(std::make_unique<Tone>());
    pass(1s);
    EXPECT_EQ(mixer.state(tone), AudioState::Ended);
    std::signal(SIGPIPE, SIG_IGN);
    close(end); // else the card waits for it
}

namespace {

struct Voice : Sounds {
    // Listens until the voice falls silent; gives the seconds of sound, without any wait for the voice in between.
    double listen()
    {
        const auto patience = std::chrono::steady_clock::now() + 20s;
        std::ptrdiff_t loud = 0;
        std::vector<platform::Frame> heard(256);
        while (voice.isSpeaking() && std::chrono::steady_clock::now() < patience) {
            mixer.render(heard);
            loud += std::ranges::count_if(heard, [](const auto& frame) { return std::abs(frame.left) > 0.01F; });
            voice.poll();
            mixer.poll();
            std::this_thread::sleep_for(100us);
        }
        return double(loud) / platform::mixRate;
    }

    platform::EspeakSpeecher voice{mixer, [this](std::string_view line) { logged.emplace_back(line); }};
};

} // namespace

TEST_F(Voice, SpeaksStopsAndAppends)
{
    voice.speak("开始");
    const double once = listen();
    EXPECT_GT(once, 0.2);

    voice.speak("开始");
    voice.speak_append("开始");
    EXPECT_NEAR(listen(), 2 * once, 0.01);

    voice.speak("开始");
    voice.speak_append("开始");
    voice.stop();
    EXPECT_FALSE(voice.isSpeaking());

    voice.set_speed(10);
    voice.speak("开始");
    EXPECT_LT(listen(), once * 0.7);
    EXPECT_THAT(logged, testing::IsEmpty());
}
