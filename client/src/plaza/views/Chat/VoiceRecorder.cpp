/*
 * Records what a player says while he holds a finger down, and sends it. start checks whether he
 * may speak and plays a cue, record begins after it, and then either end or the time limit leads
 * to stop, which sends the file. `take` exists from start until the attempt is over; the callbacks
 * hold it weakly, so one left over from an earlier press does nothing.
 */
#include "client/src/plaza/views/Chat/VoiceRecorder.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/MultiPlatform.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/SocialDataHandle.h"
#include "client/src/plaza/store/VoiceMessages.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

namespace {

constexpr const char* Filename = "record.mp3";
constexpr const char* silent = "...";

} // namespace

void VoiceRecorder::start()
{
    Game& game = screen.game;
    if (game.DataCoreHandle.SocialData.TellSendDelay())
        return;
    if (game.DataCoreHandle.VoiceMessages.IsSending())
        return showToast(game, "正在发送语音消息，请稍后...");
    if (!game.MultiPlatform.checkRecordPermission())
        return showToast(game, "当前未获得麦克风权限,无法进行语音聊天!");
    status = "正在录音...";
    take = std::make_shared<Take>(
        Take{.room = game.DataCoreHandle.VoiceMessages.MakeRoom(), .began = game.platform.clock().steady()});
    // A finger lifted during the cue resets `take`. The weak pointer then stays expired even if a
    // second press has made a new one, so an old cue can't begin its recording.
    const auto begin = [this, mine = std::weak_ptr(take)] {
        if (!mine.expired())
            record();
    };
    // Not over the screen: what covers it ends the recording.
    game.SoundEngine.playToEnd("sound/YouChangAn.ogg", screen.whileHere(begin));
}

void VoiceRecorder::record()
{
    constexpr double longest = 30;
    Game& game = screen.game;
    if (!game.MultiPlatform.startRecord(game.platform.files().writablePath() + Filename)) {
        take.reset();
        status = silent;
        return showToast(game, "录音失败，请稍后再试！");
    }
    // Counted anew from here, so that the length of the cue doesn't help to reach the shortest
    // length in end.
    take->began = game.platform.clock().steady();
    take->isRecording = true;
    const auto stopAtLast = [this, mine = std::weak_ptr(take)] {
        if (!mine.expired())
            stop();
    };
    screen.after(longest, stopAtLast);
}

void VoiceRecorder::end(HoldArea::Up how)
{
    constexpr std::chrono::seconds tooShort(4);
    Game& game = screen.game;
    if (!take) // he could not speak, or has spoken for as long as he may
        return;
    // A finger lifted during the cue counts as too short, however long that was. Of real
    // recordings, one of 3.9 seconds is dropped and one of 4 is sent.
    const bool isLongEnough = take->isRecording && game.platform.clock().steady() - take->began >= tooShort;
    if (how != HoldArea::Up::Cancelled && isLongEnough)
        return stop();
    if (take->isRecording)
        game.MultiPlatform.cancelRecord();
    take.reset();
    if (how != HoldArea::Up::Cancelled) {
        showToast(game, "录音时间太短");
        status = silent;
    } else {
        game.SoundEngine.playEffect("sound/QuXiaoFaSong.ogg");
        status = "取消录音...";
    }
}

void VoiceRecorder::stop()
{
    Game& game = screen.game;
    // Once this is gone, neither the time limit nor the lifting finger can send the same recording
    // again.
    take.reset();
    game.MultiPlatform.stopRecord();
    status = "结束录音...";
    const auto clear = [this] { status = silent; };
    const std::string chosenByPhone = game.MultiPlatform.getRecordpath();
    game.DataCoreHandle.VoiceMessages.Send(chosenByPhone.empty() ? Filename : chosenByPhone,
                                           game.DataCoreHandle.SocialData.Receiver(), screen.whileHere(clear));
}
