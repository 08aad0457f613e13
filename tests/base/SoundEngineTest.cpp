#include "base/src/app/SoundEngine.h"
#include "client/src/Client.h"
#include "platform/scripted/Platform.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

namespace {

struct Effects : testing::Test {
    Effects() { platform.audio().missing("missing.ogg"); }

    scripted::Platform platform;
    Client client{platform};
    SoundEngine& sounds = client.game().SoundEngine;
};

TEST_F(Effects, AreRememberedByTheirLatestPlay)
{
    const platform::AudioId first = sounds.playEffect("bell.ogg");
    const platform::AudioId second = sounds.playEffect("bell.ogg");
    sounds.setEffectsVolume(10, {}, Save::No);
    EXPECT_EQ(sounds.geteffectVolum(), 100);
    sounds.stopEffects();
    EXPECT_TRUE(sounds.isEffectsPlaying(first));
    EXPECT_FALSE(sounds.isEffectsPlaying(second));
    EXPECT_FALSE(sounds.haveEffectsPlaying());
}

TEST_F(Effects, HushTheMusicUntilTheLastOfThemIsOver)
{
    const auto loudness = [this] { return platform.journal().events().back().lines.front().text; };
    sounds.setMusicVolume(50, Save::No);
    sounds.playMusic("harp.ogg");
    std::shared_ptr<void> first = sounds.hushMusic(), second = sounds.hushMusic();
    EXPECT_EQ(loudness(), "harp.ogg 0.01");
    first.reset();
    sounds.playMusic("flute.ogg");
    sounds.setMusicVolume(60, Save::No);
    EXPECT_EQ(loudness(), "flute.ogg 0.01");
    second.reset();
    EXPECT_EQ(loudness(), "flute.ogg 60");
}

TEST_F(Effects, KeepNobodyWaitingWhoCannotBePlayed)
{
    int ends = 0;
    sounds.SoundFinishCallBack("missing.ogg", [&ends](platform::AudioId, const std::string&) { ++ends; });
    EXPECT_EQ(ends, 1);
    sounds.playEffect("missing.ogg", Loop::No, [&ends] { ++ends; });
    platform.run(client, 2990ms);
    EXPECT_EQ(ends, 1);
    platform.run(client, 10ms);
    EXPECT_EQ(ends, 2);
}

} // namespace
