#pragma once

#include "base/src/app/MyApp.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/Client.h"
#include "tests/transcript/Script.h"

#include <gtest/gtest.h>

#include <sstream>

// Holds a client that shows nothing but one small screen of the test's own to a transcript.
template <class Screen>
void play(const std::string& transcript)
{
    const auto createClient = [](platform::Platform& platform) {
        auto client = std::make_unique<Client>(platform);
        Node& stage = *client->game().MyApp.children().front();
        stage.removeAllChildren();
        stage.addChild(makeRootView<Screen>(client->game()));
        return client;
    };
    std::istringstream lines(transcript);
    try {
        Script(createClient).run(lines, testing::UnitTest::GetInstance()->current_test_info()->name());
    } catch (const TranscriptFailed& failure) {
        ADD_FAILURE() << failure.what();
    }
}
