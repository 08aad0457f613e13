#include "client/src/plaza/store/VoiceMessages.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/records/Json.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/SocialDataHandle.h"
#include "platform/Http.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

constexpr int full = 100;

struct Uploaded {
    std::string filename;
    FIELDS(filename)
};

bool isDone(const platform::HttpReply& reply)
{
    return reply.status >= 200 && reply.status < 300;
}

// Other players choose the id: what is no plain name is no file. That has an empty path.
std::string pathOf(std::string_view id)
{
    const auto isPlain = [](char character) {
        return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z') ||
               (character >= '0' && character <= '9') || character == '.' || character == '-' || character == '_';
    };
    const bool isName = !id.empty() && id.front() != '.' && std::ranges::all_of(id, isPlain);
    return isName ? fmt::format("sound/{}.mp3", id) : "";
}

} // namespace

void VoiceMessages::autoPlay(const std::string& who, const std::string& id)
{
    queue.push_back({who, id});
    if (queue.size() == 1)
        playNext();
}

void VoiceMessages::Stop()
{
    queue.clear();
    room.reset();
    game.SoundEngine.stopEffects(playing);
}

bool VoiceMessages::isFree() const
{
    return sharedRoom.use_count() == (room ? 1 : 0);
}

// What the player hears or records himself comes first.
void VoiceMessages::playNext()
{
    if (!isFree())
        return onceOver([this] { return isFree(); }, [this] { playNext(); });
    game.SpeecherEngine.speak_sync(queue.front().who);
    repeatQuestion(game);
    onceOver([this] { return !game.SpeecherEngine.isSpeaking(); },
             [this] {
                 game.SpeecherEngine.stop_sync();
                 room = MakeRoom();
                 downSoundAsync(queue.front().id, [this, asked = std::weak_ptr(room)](const std::string& path) {
                     if (!asked.expired())
                         play(path);
                 });
             });
}

void VoiceMessages::play(const std::string& path)
{
    if (path.empty())
        return finish();
    if (!isFree()) // he has begun while it was fetched
        return playNext();
    playing = game.SoundEngine.playEffect(path, Loop::No, {}, full);
    endInTime(playing);
    onceOver([this] { return game.platform.audio().state(playing) == platform::AudioState::Ended; },
             [this] { finish(); });
}

void VoiceMessages::endInTime(platform::AudioId sound)
{
    constexpr double longest = 35;
    game.appdf.scheduler.once(longest, [this, sound] { game.SoundEngine.stopEffects(sound); });
}

void VoiceMessages::finish()
{
    queue.pop_front();
    if (!queue.empty())
        return playNext();
    room.reset();
    game.SoundEngine.playEffect("sound/SoundOver.ogg");
}

// Nothing calls back when speech ends, or when somebody stops a sound.
void VoiceMessages::onceOver(std::function<bool()> isOver, std::function<void()> then)
{
    constexpr double pollTime = 0.05;
    game.appdf.scheduler.once(pollTime, [this, isOver = std::move(isOver), then = std::move(then)] {
        if (!queue.empty())
            isOver() ? then() : onceOver(isOver, then);
    });
}

std::shared_ptr<void> VoiceMessages::MakeRoom()
{
    game.SoundEngine.stopEffects(playing);
    if (std::shared_ptr<void> shared = sharedRoom.lock())
        return shared;
    // A battle may begin meanwhile, with music of its own.
    std::shared_ptr<void> hush = game.SoundEngine.hushMusic();
    game.SoundEngine.pauseMusic();
    game.SoundEngine.setEffectsVolume(full, {}, Save::No);
    const std::shared_ptr<SoundEngine> made(&game.SoundEngine, [hush](SoundEngine* sounds) mutable {
        hush.reset();
        sounds->resumeMusic();
        sounds->setEffectsVolume(sounds->geteffectVolum(), {}, Save::No);
    });
    sharedRoom = made;
    return made;
}

void VoiceMessages::downSoundAsync(const std::string& id, std::function<void(const std::string& path)> callback)
{
    const std::string path = pathOf(id);
    if (path.empty() || game.platform.files().exists(path))
        return callback(path);
    const auto take = [this, path, callback = std::move(callback)](const platform::HttpReply& reply) {
        if (!isDone(reply))
            game.platform.log(fmt::format("下载失败 {} {}", reply.status, reply.error));
        callback(isDone(reply) ? path : "");
    };
    const std::string url = fmt::format("{}/download/{}", game.platform.option("http_url_download"), id);
    game.platform.http().start({.url = url, .savePath = path, .largest = 4 << 20}, take);
}

void VoiceMessages::Forget(const ChatMessage& message)
{
    const std::string path = message.type == ChatMessage::voice ? pathOf(message.content) : "";
    if (!path.empty())
        game.platform.files().remove(path);
}

void VoiceMessages::Send(const std::string& file, std::optional<c2s_im_send_message> message,
                         std::function<void()> over)
{
    constexpr const char* failure = "语音消息发送失败，请重新发送";
    if (!message) {
        over();
        return showToast(game, failure);
    }
    isSending = true;
    const auto take = [this, file, message = *message,
                       over = std::move(over)](const platform::HttpReply& reply) mutable {
        constexpr std::size_t shortest = 6;
        over();
        if (isDone(reply))
            game.platform.files().remove(file);
        else
            game.platform.log(fmt::format("上传失败 {} {}", reply.status, reply.error));
        const auto uploaded = isDone(reply) ? records::fromJson<Uploaded>(reply.body) : std::nullopt;
        if (!uploaded || uploaded->filename.size() < shortest) {
            isSending = false;
            return showToast(game, failure);
        }
        message.type = ChatMessage::voice;
        message.content = uploaded->filename;
        game.SoundEngine.playToEnd("sound/SendSuccess.ogg", [this, message] {
            isSending = false;
            game.NetMgr.send(message);
            game.DataCoreHandle.SocialData.HoldSending();
        });
    };
    game.platform.http().start({.method = platform::HttpMethod::Post,
                                .url = game.platform.option("http_url_sound") + "/file/upload",
                                .uploadField = "file",
                                .uploadPath = file},
                               take);
}
