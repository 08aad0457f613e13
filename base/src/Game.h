#pragma once

namespace platform {
class Platform;
}

class BannedWords;
class DataCoreHandle;
class ExploreByTouchHelper;
class GlobalUserItem;
struct GuideHandle;
class MultiPlatform;
class MyApp;
class NetMgr;
class SoundEngine;
class SpeecherEngine;
class Teacher;
class Tutorial;
struct CopyBuffer;
struct appdf;

// The one world that everything lives in. Every view has it as `game`; there is no other way to what changes.
struct Game {
    platform::Platform& platform;
    ::appdf& appdf;
    ::SpeecherEngine& SpeecherEngine;
    ::SoundEngine& SoundEngine;
    ::MyApp& MyApp;
    ::ExploreByTouchHelper& ExploreByTouchHelper;
    ::CopyBuffer& CopyBuffer;
    ::Tutorial& Tutorial;
    ::Teacher& Teacher;
    ::GuideHandle& GuideHandle;
    ::MultiPlatform& MultiPlatform;
    ::NetMgr& NetMgr;
    ::GlobalUserItem& GlobalUserItem;
    ::BannedWords& BannedWords;
    ::DataCoreHandle& DataCoreHandle;
};
