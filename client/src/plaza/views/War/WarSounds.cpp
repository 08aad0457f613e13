#include "client/src/plaza/views/War/WarSounds.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"

WarSounds::WarSounds(PlazaViewBase& map)
    : map(map), game(map.game), random(static_cast<unsigned>(game.DataCoreHandle.time().now))
{
}

void WarSounds::Change(WarNews::Bed next)
{
    if (next == WarNews::Bed::AsBefore)
        return;
    bed = next;
    if (!isInBattle)
        Renew();
}

void WarSounds::Renew()
{
    game.SoundEngine.stopEffects(SendMarkId);
    hush.reset();
    if (bed == WarNews::Bed::Music)
        return map.PlayMusic("sound/WanXian/WanXian.ogg");
    SendMarkId = game.SoundEngine.playEffect("sound/WanXian/LiuHunFan/SendMark.ogg", Loop::Yes);
    hush = game.SoundEngine.hushMusic();
}

// Once it has ended the music is heard again, also below the banner's warning.
void WarSounds::PlayCue(const std::string& path)
{
    game.SoundEngine.stopEffects(MarkXiaBoId);
    isCuePlaying = true;
    const auto end = map.whileHere([this] {
        isCuePlaying = false;
        hush.reset();
    });
    game.SoundEngine.playToEnd(path, [end, own = game.SoundEngine.hushMusic()] { end(); });
}

void WarSounds::AwaitBattle()
{
    isInBattle = true;
    game.SoundEngine.stopEffects(SendMarkId);
    hush.reset();
    const auto goOn = [this] {
        isInBattle = false;
        if (bed == WarNews::Bed::Banner)
            Renew();
    };
    WhenClosed(*game.appdf.hearingLayer(), map.whileHere(goOn));
}

void WarSounds::RandomEffect()
{
    constexpr double minute = 60;
    warning = map.every(minute, [this] { Warn(); });
}

// That the banner may come out at any time.
void WarSounds::Warn()
{
    const yl::ServerTime time = game.DataCoreHandle.time();
    if (time.now <= yl::getTodayTimeStamp(time, 21, 50) || time.now >= yl::getTodayTimeStamp(time, 22, 45))
        return game.appdf.scheduler.stop(warning);
    const int drawn = std::uniform_int_distribution(1, 100)(random);
    if (drawn < 35 || drawn > 50 || isCuePlaying || game.DataCoreHandle.WanXianData.Field.AnyBanner())
        return;
    game.SoundEngine.stopEffects(MarkXiaBoId);
    MarkXiaBoId = game.SoundEngine.playEffect("sound/WanXian/LiuHunFan/MarkXiaBo.ogg");
}

void WarSounds::End()
{
    hush.reset();
    game.SoundEngine.stopEffects();
}
