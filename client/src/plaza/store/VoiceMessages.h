#pragma once

#include "client/src/network/messages/Chat.h"
#include "client/src/plaza/store/StoreSubject.h"
#include "platform/Audio.h"

#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>

struct ChatMessage;

// What players say to each other with their own voices. A message is a file that everybody fetches by its id, and keeps
// as long as the message itself.
class VoiceMessages final : public StoreSubject {
public:
    using StoreSubject::StoreSubject;

    // Tells who speaks and plays his message, once those that came before have been heard.
    void autoPlay(const std::string& who, const std::string& id);
    void Stop(); // he leaves the game, and hears no more of them
    // Nobody can record for much longer than half a minute. A file that pretends to go on for hours ends there.
    void endInTime(platform::AudioId sound);
    // Calls back with the path of the file, which is empty if it can't be had.
    void downSoundAsync(const std::string& id, std::function<void(const std::string& path)> callback);
    void Forget(const ChatMessage& message); // if it was spoken

    // Sends a recording, if there is somebody to hear it. `over` comes once the server has it or not.
    void Send(const std::string& file, std::optional<c2s_im_send_message> message, std::function<void()> over);
    bool IsSending() const { return isSending; } // the next one would be recorded into the same file

    // The music pauses, other messages wait, and whatever else sounds is loud, as long as somebody keeps this.
    [[nodiscard]] std::shared_ptr<void> MakeRoom();

private:
    struct Waiting {
        std::string who, id;
    };

    bool isFree() const; // he hears and records nothing himself
    void playNext();
    void play(const std::string& path);
    void finish();
    void onceOver(std::function<bool()> isOver, std::function<void()> then);

    std::deque<Waiting> queue; // the first one is being played
    platform::AudioId playing = platform::noAudio;
    std::shared_ptr<void> room; // while the queue plays
    std::weak_ptr<void> sharedRoom;
    bool isSending = false;
};
