#pragma once

#include "practice/src/LoginService.h"
#include "tests/practice/Evening.h"
#include "tests/transcript/Script.h"

#include <array>
#include <filesystem>
#include <map>
#include <random>
#include <string>

class Layer;
struct Game;

// A player who knows nothing. He slides, taps and types at random, against a practice server at the end of a bad line:
// messages get lost, are damaged, or come twice. Whatever happens is a line of a transcript.
class Wanderer {
public:
    // What he does is written to the transcript as it happens.
    Wanderer(unsigned seed, const std::filesystem::path& folder, std::ostream& transcript);

    // These throw when something breaks.
    void wander(int gestures);
    // Whether he gets back to the main menu or the login by sliding down, or on in the tutorial by doing as he is told.
    bool findsHome();

private:
    void play(const std::string& line);
    void serve(); // answers what the client has asked since
    void answerHttp(std::string_view request);
    bool isTroubled(); // the line, for the next frame
    std::string damaged(std::string frame);
    void hear(std::string frame);
    std::string gesture();
    std::string typed();
    std::string answered(); // by a dialog of the phone's
    std::string heard();    // what was said last
    Game& game();
    Layer* hearing(); // the view that hears him
    bool isTaught();  // by the tutorial
    bool isAtHome();
    bool isConnected();
    int upTo(int most) { return std::uniform_int_distribution(0, most)(random); }
    template <class Value, std::size_t Count>
    Value oneOf(const std::array<Value, Count>& values)
    {
        return values[static_cast<std::size_t>(upTo(Count - 1))];
    }

    std::mt19937 random;
    Script script;
    practice::Evening evening;
    practice::LoginService loginService;
    std::unique_ptr<practice::ClientEnd> line; // to the game server
    std::ostream& transcript;
    std::string late; // a frame that comes another time
    std::map<std::string, int> tried;
    std::size_t served = 0;
    int troubles = 0; // of a hundred frames
};
