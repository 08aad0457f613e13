#pragma once

#include "base/src/Game.h"

#include <string>
#include <string_view>
#include <vector>

// The client's one way to the voice. It remembers the last text spoken with interruption, which the copy gestures copy.
class SpeecherEngine {
public:
    explicit SpeecherEngine(Game& game);

    void speak(std::string_view content);
    void speak_append(std::string_view content);
    void speak_sync(std::string_view content); // ended by stop_sync, once isSpeaking is false or when it is skipped
    void stop();
    void stop_sync();
    bool isSpeaking() const;
    const std::string& GetCurString() const { return CurString; }

    // How the player is spoken to. What he chooses is heard and kept at once.
    void init(); // as he has chosen before
    void change(int SpeecherID);
    void setPitch(int pitch); // 1 to 10, as the speed
    void setSpeed(int speed);
    int getRole() const;
    int getPitch() const;
    int getSpeed() const;
    bool hasChosenSpeed() const; // until then it is the middle one
    std::vector<std::string> getRoles() const;

    // The Chinese reading of a text of digits, such as 100万零1.
    std::string getFormatNumStr(std::string_view num_str) const;
    // Once the login view is there, digit texts this long are ids and stay as they are.
    static constexpr std::size_t longIdLength = 14;
    bool keepsLongIds = false;

private:
    std::string withReadableNumbers(std::string_view content) const;
    int kept(std::string_view key, int otherwise) const;
    void keep(std::string_view key, int value);

    Game& game;
    const bool readsNumbers;
    std::string CurString;
};
